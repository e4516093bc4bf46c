using System.Diagnostics.CodeAnalysis;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Where the app keeps what belongs to the user of this computer.</summary>
public static class AppFolders
{
    static string? root;
    static bool isPassing;

    static AppFolders()
    {
        Game.WasReset += DeletePassing;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => DeletePassing();
    }

    /// <summary>
    /// Everything lies below it. A run that begins without a window, such as a test or a trial of one scene, has an empty
    /// folder that goes with it, unless it is given one. Set to none, the folder is chosen anew.
    /// </summary>
    [AllowNull]
    public static string Root
    {
        get => root ??= Choose();
        set
        {
            DeletePassing();
            root = value;
        }
    }

    /// <summary>Downloaded content only: a parent may delete all of it.</summary>
    public static string Content => Path.Combine(Root, "content");

    public static string PreferencesFile => Path.Combine(Root, "preferences.json");

    /// <summary>
    /// Where the user of this computer keeps pictures, for all programs to find. A run without a window, such as a test, leaves
    /// that folder alone.
    /// </summary>
    public static string Pictures => Game.IsRealTime
        ? FolderOf(Environment.SpecialFolder.MyPictures)
        : Path.Combine(Root, "pictures");

    /// <summary>A folder for what the child makes, such as "drawings"; made when something is written there.</summary>
    public static string For(string kind) => Path.Combine(Root, kind);

    static string Choose()
    {
        isPassing = !Game.IsRealTime;
        if (isPassing)
            return Directory.CreateTempSubdirectory("Zorla-").FullName;
        return LastingFolder.Find(
            Path.Combine(FolderOf(Environment.SpecialFolder.LocalApplicationData), "Zorla"),
            elsewhere: FolderOf(Environment.SpecialFolder.ApplicationData));
    }

    static string FolderOf(Environment.SpecialFolder kind) =>
        Environment.GetFolderPath(kind, Environment.SpecialFolderOption.DoNotVerify);

    static void DeletePassing()
    {
        Preferences.Close();
        if (!isPassing)
            return;
        Directory.Delete(root!, recursive: true);
        root = null;
        isPassing = false;
    }
}
