namespace KVT.VornPlatform.Core;

/// <summary>Decides whether an id from outside may become the name of a file or folder.</summary>
static class FileNames
{
    static readonly char[] Forbidden = ['/', '\\', ':', '\0'];

    /// <summary>Refuses whatever could lead out of the folder that the name is meant for.</summary>
    public static bool IsSafe(string name) => name.IndexOfAny(Forbidden) < 0 && !name.Contains("..") && name != ".";
}
