namespace Zorla.Art;

/// <summary>Where the project keeps its picture sources, its fonts and the textures made of them.</summary>
public sealed record ProjectFolders(string Root)
{
    public string Sources { get; } = Path.Combine(Root, "content", "pictures");
    public string Fonts { get; } = Path.Combine(Root, "content", "fonts");
    public string Textures { get; } = Path.Combine(Root, "build", "pictures");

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
}
