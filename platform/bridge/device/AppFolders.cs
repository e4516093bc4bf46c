using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Where the app keeps what belongs to the user of this computer.</summary>
public static class AppFolders
{
    static string? root;
    static string? passing;

    static AppFolders()
    {
        Game.WasReset += DeletePassing;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => DeletePassing();
    }

    /// <summary>
    /// Everything lies below it. A run without a window, such as a test or a trial of one scene, begins with an empty
    /// folder that goes with it, unless it is given one.
    /// </summary>
    public static string Root
    {
        get => root ?? (Game.IsRealTime ? root = OfUser() : passing ??= Directory.CreateTempSubdirectory("Zorla-").FullName);
        set => root = value;
    }

    /// <summary>Downloaded content only: a parent may delete all of it.</summary>
    public static string Content => Path.Combine(Root, "content");

    public static string PreferencesFile => Path.Combine(Root, "preferences.json");

    /// <summary>A folder for what the child makes, such as "drawings"; made when it is asked for.</summary>
    public static string For(string kind) => Directory.CreateDirectory(Path.Combine(Root, kind)).FullName;

    static string OfUser() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Zorla");

    static void DeletePassing()
    {
        Preferences.Close();
        if (passing is not null && Directory.Exists(passing))
            Directory.Delete(passing, recursive: true);
        passing = null;
    }
}
