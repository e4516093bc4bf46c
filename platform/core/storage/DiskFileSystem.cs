namespace KVT.VornPlatform.Core;

public sealed class DiskFileSystem : IFileSystem
{
    /// <summary>An empty file is what a power cut can leave of a new one, so it counts as missing.</summary>
    public bool FileExists(string path) => new FileInfo(path) is { Exists: true, Length: > 0 };

    public string ReadAllText(string path) => File.ReadAllText(path);
    public NewFile CreateFile(string path) => new(path);
    public void DeleteFile(string path) => File.Delete(path);
    public DirectoryInfo GetDirectory(string path) => new(path);
}
