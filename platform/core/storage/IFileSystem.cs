namespace KVT.VornPlatform.Core;

/// <summary>The disk, as far as the file store needs it.</summary>
public interface IFileSystem
{
    bool FileExists(string path);
    string ReadAllText(string path);
    NewFile CreateFile(string path);
    void DeleteFile(string path);
    DirectoryInfo GetDirectory(string path);
}
