namespace Engine;

/// <summary>What ships with the app, by path without extension: "library/fruit/apple".</summary>
public static class Resources
{
    static readonly string[] PictureEndings = [".png", ".jpg", ".webp"];
    static readonly Dictionary<string, Blueprint> Blueprints = [];

    /// <summary>The folder that holds all content: the program's own, or the nearest above it.</summary>
    public static string Home { get; } = FindHome();

    /// <summary>Folders that are searched, in order.</summary>
    public static List<string> Folders { get; } = [Path.Combine(Home, "build/pictures"), Path.Combine(Home, "content/sounds")];

    /// <summary>A handle of the caller's own on a picture; null with one log line when there is none.</summary>
    public static Texture? Texture(string path)
    {
        foreach (var ending in PictureEndings)
        {
            if (FindFile(path + ending) is { } file)
                return Textures.FromFile(file);
        }
        Log.Error($"There is no picture \"{path}\".");
        return null;
    }

    public static Sprite? Sprite(string path) => Texture(path) is { } texture ? new(texture) : null;

    /// <summary>A sound, shared by all who ask for it; null with one log line when there is none.</summary>
    public static SoundClip? Sound(string path)
    {
        if (FindFile(path + ".ogg") is { } file)
            return SoundClip.FromFile(file);
        Log.Error($"There is no sound \"{path}\".");
        return null;
    }

    /// <summary>Makes a blueprint known by its path.</summary>
    public static void Register(string path, Blueprint blueprint) => Blueprints[path] = blueprint;

    public static Blueprint? Blueprint(string path)
    {
        if (Blueprints.TryGetValue(path, out var blueprint))
            return blueprint;
        Log.Error($"There is no blueprint \"{path}\".");
        return null;
    }

    public static bool HasTexture(string path) => Array.Exists(PictureEndings, ending => FindFile(path + ending) != null);

    public static bool HasSound(string path) => FindFile(path + ".ogg") != null;

    /// <summary>The file of that path, ending included, in the first folder that has it.</summary>
    public static string? FindFile(string path)
    {
        foreach (var folder in Folders)
        {
            var file = Path.Combine(folder, path);
            if (File.Exists(file))
                return file;
        }
        return null;
    }

    static string FindHome()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (Directory.Exists(Path.Combine(folder.FullName, "content/fonts")))
                return folder.FullName;
        }
        return AppContext.BaseDirectory;
    }
}
