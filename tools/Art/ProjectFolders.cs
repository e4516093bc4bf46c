using System.Security.Cryptography;

namespace Zorla.Art;

/// <summary>Where the project keeps its picture sources, its fonts and the textures made of them.</summary>
public sealed record ProjectFolders(string Root)
{
    public string Sources { get; } = Path.Combine(Root, "content", "pictures");
    public string Fonts { get; } = Path.Combine(Root, "content", "fonts");
    public string Textures { get; } = Path.Combine(Root, "build", "pictures");

    /// <summary>Tells what draws the pictures: after a change there all are due, and after no other change of code.</summary>
    public string Painters { get; } = FingerprintOf(Path.Combine(Root, "tools/Art"), Path.Combine(Root, "tools/Art/cast"),
        Path.Combine(Root, "engine/skeletons"));

    /// <summary>Looks for the project upward from the working folder, then from the tool itself.</summary>
    public static ProjectFolders Find()
    {
        foreach (var start in new[] { Environment.CurrentDirectory, AppContext.BaseDirectory })
            for (var folder = new DirectoryInfo(start); folder is not null; folder = folder.Parent)
                if (Directory.Exists(Path.Combine(folder.FullName, "content", "pictures")))
                    return new ProjectFolders(folder.FullName);
        throw new PictureException("content/pictures", "not found above the working folder");
    }

    /// <summary>The name by which sources refer to each other: "library/fruit/apple.svg".</summary>
    public string NameOf(string sourceFile) => Path.GetRelativePath(Sources, sourceFile).Replace('\\', '/');

    static string FingerprintOf(params string[] folders)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var folder in folders.Where(Directory.Exists))
            foreach (var file in Directory.GetFiles(folder, "*.cs").Order(StringComparer.Ordinal))
                hash.AppendData(File.ReadAllBytes(file));
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
