using System.Text;

namespace KVT.VornPlatform.Core;

/// <summary>
/// A file that takes its name only when it is complete. Until then it grows under another name, so whatever ends the
/// program or fills the disk meanwhile leaves the earlier file as it was, or none.
/// </summary>
public sealed class NewFile : IDisposable
{
    public const string UnfinishedSuffix = ".part";

    const int MostWriters = 9;

    readonly string path;
    readonly string unfinishedPath;
    readonly FileStream content;
    bool isComplete;

    /// <param name="isPrivate">Nobody but the user of this computer can read the file.</param>
    public NewFile(string path, bool isPrivate = false)
    {
        this.path = path;
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        content = Open(path, isPrivate, out unfinishedPath);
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

    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isPrivate = false)
    {
        using var file = new NewFile(path, isPrivate);
        file.Content.Write(bytes);
        file.Complete();
    }

    public static void Write(string path, string text, bool isPrivate = false) =>
        Write(path, Encoding.UTF8.GetBytes(text), isPrivate);

    /// <summary>A file that somebody is still writing, such as a transfer being cancelled, is left to them.</summary>
    static FileStream Open(string path, bool isPrivate, out string unfinishedPath)
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None,
            BufferSize = 0
        };
        if (isPrivate && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        for (int writer = 1; ; writer++)
        {
            unfinishedPath = path + (writer == 1 ? "" : "." + writer) + UnfinishedSuffix;
            try
            {
                return new FileStream(unfinishedPath, options);
            }
            catch (IOException) when (writer < MostWriters && File.Exists(unfinishedPath))
            {
            }
        }
    }
}
