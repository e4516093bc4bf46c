using System.Text;

namespace KVT.VornPlatform.Core;

/// <summary>
/// A file that takes its name only when it is complete. Until then it grows under another name, so whatever ends the
/// program or fills the disk meanwhile leaves the earlier file as it was, or none.
/// </summary>
public sealed class NewFile : IDisposable
{
    public const string UnfinishedSuffix = ".part";

    readonly string path;
    readonly string unfinishedPath;
    readonly FileStream content;
    bool isComplete;

    public NewFile(string path)
    {
        this.path = path;
        unfinishedPath = path + UnfinishedSuffix;
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        content = new FileStream(unfinishedPath, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
    }

    public Stream Content => content;

    public void Complete()
    {
        content.Flush(flushToDisk: true);
        content.Dispose();
        File.Move(unfinishedPath, path, overwrite: true);
        isComplete = true;
    }

    public void Dispose()
    {
        content.Dispose();
        if (!isComplete)
            File.Delete(unfinishedPath);
    }

    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = new NewFile(path);
        file.Content.Write(bytes);
        file.Complete();
    }

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));
}
