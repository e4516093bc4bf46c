using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Where the app keeps what belongs to the user of this computer.</summary>
public static class AppFolders
{
    const int ReadWriteEnter = 7;

    /// <summary>Films stay behind: each start makes another copy, and it may lie in memory.</summary>
    const long LargestInRefuge = 16 << 20;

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
        ? Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify)
        : Path.Combine(Root, "pictures");

    /// <summary>A folder for what the child makes, such as "drawings"; made when something is written there.</summary>
    public static string For(string kind) => Path.Combine(Root, kind);

    static string Choose()
    {
        isPassing = !Game.IsRealTime;
        if (isPassing)
            return Directory.CreateTempSubdirectory("Zorla-").FullName;
        var folder = Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Zorla");
        if (IsUsable(folder) || TryRenew(folder))
            return folder;
        // It stays when the app ends: a drawing may lie in it.
        var refuge = Directory.CreateTempSubdirectory("Zorla-").FullName;
        CopyAll(folder, refuge, LargestInRefuge);
        Log.Error($"There is no place for the app's files; for now they lie in {refuge}.");
        return refuge;
    }

    static bool IsUsable(string folder)
    {
        KeepPrivate(folder);
        if (!MayWrite(folder))
            return false;
        var inner = Directory.GetDirectories(folder);
        Array.ForEach(inner, KeepPrivate);
        return Array.TrueForAll(inner, MayWrite);
    }

    /// <summary>
    /// A copy that somebody with more rights has put back can only be read. It stays beside a new folder, in which all goes on.
    /// </summary>
    static bool TryRenew(string folder)
    {
        // It takes the name only when it is complete, whatever ends the app meanwhile.
        var copy = folder + NewFile.UnfinishedSuffix;
        KeepPrivate(copy);
        if (!MayWrite(copy))
            return false;
        CopyAll(folder, copy);
        var old = $"{folder} {DateTime.Now:yyyy-MM-dd HH-mm-ss}";
        try
        {
            Directory.Move(folder, old);
            Directory.Move(copy, folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
        Log.Warning($"Nothing could be written to {folder}. It is now called {old}, and what can be read there was copied.");
        return true;
    }

    static void CopyAll(string from, string to, long largest = long.MaxValue)
    {
        if (!Directory.Exists(from))
            return;
        var files = new DirectoryInfo(from).EnumerateFiles("*", new EnumerationOptions { RecurseSubdirectories = true });
        // Drawings before films, which may fill the disk.
        foreach (var file in files.Where(file => file.Length <= largest).OrderBy(file => file.Length))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file.FullName));
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                file.CopyTo(copy, overwrite: true);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{file} could not be copied: {error.Message}");
            }
        }
    }

    /// <summary>True also on a full disk: there the oldest drawings make room.</summary>
    static bool MayWrite(string folder) =>
        OperatingSystem.IsWindows() ? Directory.Exists(folder) : Access(folder, ReadWriteEnter) == 0;

    [DllImport("libc", EntryPoint = "access")]
    static extern int Access(string path, int mode);

    /// <summary>What lies there tells about a family, so nobody else may look into it.</summary>
    static void KeepPrivate(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The folder {folder} cannot be kept private: {error.Message}");
        }
    }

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
