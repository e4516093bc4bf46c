using System.Runtime.InteropServices;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Finds a folder that keeps what a family makes. The usual one may have come back from a backup with somebody else's rights,
/// or lie on a disk that can only be read or is not there today. It is left as it is: nothing in it is moved or replaced.
/// </summary>
public static class LastingFolder
{
    const int ReadWriteEnter = 7;

    /// <summary>Only films are larger. They would fill the disk.</summary>
    const long LargestFile = 16 << 20;

    const string Drawings = "drawings";

    /// <summary>Can be had again.</summary>
    const string Content = "content";

    /// <param name="folder">The usual one.</param>
    /// <param name="elsewhere">Another folder of the same user, for what has to take its place.</param>
    public static string Find(string folder, string elsewhere)
    {
        // A whole copy, with which all goes on for good.
        var successor = Path.Combine(elsewhere, "Zorla copy");
        // For as long as there is nothing whole to copy.
        var refuge = Path.Combine(elsewhere, "Zorla refuge");

        if (Directory.Exists(successor))
        {
            folder = successor;
            // No other is needed any more: some were cut off.
            Try(() => Array.ForEach(
                Directory.GetDirectories(elsewhere, $"{Path.GetFileName(successor)} *{NewFile.UnfinishedSuffix}"),
                unfinished => Directory.Delete(unfinished, recursive: true)));
        }
        if (IsUsable(folder))
            return Choose(folder, refuge);

        Log.Warning($"Nothing can be written to {folder}.");
        // Whoever grows impatient and starts the app again makes a copy of his own. The first that is whole counts.
        var copy = $"{successor} {Environment.ProcessId}{NewFile.UnfinishedSuffix}";
        if (TryCopy(folder, copy) && TryMove(copy, successor) || folder != successor && Directory.Exists(successor))
            folder = Choose(successor, refuge);
        else
            folder = FindRefuge(folder, refuge, copy);
        if (Directory.Exists(copy))
            Try(() => Directory.Delete(copy, recursive: true));
        return folder;
    }

    /// <summary>The folder, unless only the refuge has drawings, or anything at all.</summary>
    static string Choose(string folder, string refuge)
    {
        var (chosen, other) = Weigh(folder) >= Weigh(refuge) || !IsUsable(refuge) ? (folder, refuge) : (refuge, folder);
        if (Weigh(other) > 0)
            Log.Warning($"{chosen} is used. What was made at another time lies in {other}.");
        return chosen;
    }

    static string FindRefuge(string folder, string refuge, string copied)
    {
        TryMove(copied, refuge);
        if (!MayWrite(refuge))
        {
            refuge = Directory.CreateTempSubdirectory("Zorla-").FullName;
            TryCopy(folder, refuge);
        }
        Log.Error($"Until {folder} is put right, all that is made lies in {refuge}.");
        return refuge;
    }

    /// <summary>Whatever else lies there is none of the app's business.</summary>
    static bool IsUsable(string folder) => MayWrite(folder)
        && new[] { Drawings, Content }.Select(name => Path.Combine(folder, name)).Where(Path.Exists).All(MayWrite);

    /// <summary>0 for nothing, 1 for settings alone, 2 for drawings.</summary>
    static int Weigh(string folder) =>
        CountFiles(Path.Combine(folder, Drawings)) > 0 ? 2 : Math.Min(CountFiles(folder, "preferences.json*"), 1);

    /// <summary>None where they cannot be read.</summary>
    static int CountFiles(string folder, string names = "*")
    {
        var count = 0;
        if (Path.Exists(folder))
            Try(() => count = Directory.GetFiles(folder, names).Length);
        return count;
    }

    /// <summary>False when something could not be copied, or seems to lie on a disk that is away.</summary>
    static bool TryCopy(string from, string to)
    {
        if (!MayWrite(to))
            return false;
        var isWhole = TryCopyFiles(from, to, "", "preferences.json*") & TryCopyFiles(from, to, Drawings, "*");
        // The preferences count on games that were fetched.
        TryCopyFiles(from, to, Content, "*", SearchOption.AllDirectories);
        return isWhole && Weigh(from) > 0 && !IsAway(Path.Combine(from, Drawings));
    }

    /// <summary>The app makes this folder together with the first drawing. Only a disk leaves an empty one behind.</summary>
    static bool IsAway(string drawings) => Path.Exists(drawings) && CountFiles(drawings) == 0;

    static bool TryCopyFiles(
        string from, string to, string inner, string names, SearchOption depth = SearchOption.TopDirectoryOnly)
    {
        if (!Path.Exists(Path.Combine(from, inner)))
            return true;
        FileInfo[] all = [];
        var isWhole = Try(() => all = new DirectoryInfo(Path.Combine(from, inner)).GetFiles(names, depth));
        // The order of some drawings shows only in their dates.
        foreach (var file in all.OrderBy(file => file.LastWriteTimeUtc))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file.FullName));
            isWhole &= file.Length <= LargestFile
                && Try(() => NewFile.Write(copy, File.ReadAllBytes(file.FullName), isPrivate: true));
        }
        return isWhole;
    }

    static bool TryMove(string from, string to) => Directory.Exists(from) && !Path.Exists(to) && Try(() =>
    {
        Directory.Move(from, to);
        Log.Warning($"From now on {to} is used.");
    });

    /// <summary>Makes the folder if need be. True also on a full disk: there the oldest drawings make room.</summary>
    static bool MayWrite(string folder)
    {
        Try(() =>
        {
            Directory.CreateDirectory(folder);
            // What lies there tells about a family, so nobody else may look into it.
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        });
        return OperatingSystem.IsWindows() ? Directory.Exists(folder) : Access(folder, ReadWriteEnter) == 0;
    }

    [DllImport("libc", EntryPoint = "access")]
    static extern int Access(string path, int mode);

    static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
            return false;
        }
    }
}
