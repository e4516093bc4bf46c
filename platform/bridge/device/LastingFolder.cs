using System.Runtime.InteropServices;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Finds a folder that keeps what a family makes. The usual one may have come back from a backup with somebody else's rights,
/// or lie on a disk that can only be read or is not there today.
/// </summary>
public static class LastingFolder
{
    const int ReadWriteEnter = 7;

    /// <summary>Only films are larger. They would fill the disk.</summary>
    const long LargestFile = 16 << 20;

    /// <summary>What the app writes into. Whatever else lies there is none of its business.</summary>
    static readonly string[] Used = ["drawings", "content"];

    /// <summary>What cannot be had again.</summary>
    static readonly (string Folder, string Files)[] Belongings = [("", "preferences.json*"), ("drawings", "*")];

    /// <param name="folder">The usual one.</param>
    /// <param name="elsewhere">Another folder of the same user, for what has to take its place.</param>
    public static string Find(string folder, string elsewhere)
    {
        // A whole copy with which all goes on: from then on it alone counts, and takes the folder's name as soon as it can.
        var successor = Path.Combine(elsewhere, "Zorla copy");
        var unfinished = successor + NewFile.UnfinishedSuffix;
        // For a time without anything to copy. Afterwards the fuller one goes on, and the other is only kept.
        var refuge = Path.Combine(elsewhere, "Zorla refuge");

        if (Directory.Exists(unfinished))
            Try(() => Directory.Delete(unfinished, recursive: true));
        if (!Directory.Exists(successor))
        {
            if (!IsUsable(folder))
            {
                Log.Warning($"Nothing can be written to {folder}.");
                if (!TryCopy(folder, unfinished) || !TryMove(unfinished, successor))
                    return FindRefuge(folder, refuge, unfinished);
            }
            else if (CountBelongings(refuge) <= CountBelongings(folder) || !TryMove(refuge, successor))
            {
                TryMove(refuge, Dated(refuge));
                return folder;
            }
        }
        return TrySucceed(successor, folder, unfinished) ? folder : successor;
    }

    static bool IsUsable(string folder) =>
        MayWrite(folder) && Used.Select(name => Path.Combine(folder, name)).Where(Path.Exists).All(MayWrite);

    static bool TrySucceed(string successor, string folder, string retired)
    {
        if ((!Path.Exists(folder) || TryMove(folder, Dated(folder))) && TryMove(successor, folder))
            return true;
        // Nothing can be moved to or from a disk of its own, but it may have become writable.
        return IsUsable(folder) && TryCopy(successor, folder) && TryMove(successor, retired);
    }

    static string FindRefuge(string folder, string refuge, string copied)
    {
        if (!Path.Exists(refuge))
            TryMove(copied, refuge);
        if (!MayWrite(refuge))
        {
            refuge = Directory.CreateTempSubdirectory("Zorla-").FullName;
            TryCopy(folder, refuge);
        }
        Log.Error($"Until {folder} is put right, all that is made lies in {refuge}.");
        return refuge;
    }

    /// <summary>None where they cannot be read.</summary>
    static int CountBelongings(string folder)
    {
        var count = 0;
        Try(() => count = Belongings
            .Where(kind => Path.Exists(Path.Combine(folder, kind.Folder)))
            .Sum(kind => Directory.GetFiles(Path.Combine(folder, kind.Folder), kind.Files).Length));
        return count;
    }

    /// <summary>
    /// False when something could not be copied, or there was nothing: a disk that is away today leaves an empty folder behind.
    /// </summary>
    static bool TryCopy(string from, string to)
    {
        if (!MayWrite(to))
            return false;
        var isComplete = true;
        foreach (var (inner, files) in Belongings)
            isComplete &= TryCopyFiles(from, to, inner, files);
        // The preferences count on games that were fetched, but these can be had again.
        TryCopyFiles(from, to, "content", "*", SearchOption.AllDirectories);
        return isComplete && CountBelongings(from) > 0;
    }

    static bool TryCopyFiles(
        string from, string to, string inner, string files, SearchOption depth = SearchOption.TopDirectoryOnly)
    {
        if (!Path.Exists(Path.Combine(from, inner)))
            return true;
        FileInfo[] all = [];
        var isComplete = Try(() => all = new DirectoryInfo(Path.Combine(from, inner)).GetFiles(files, depth));
        // The order of some drawings shows only in their dates.
        foreach (var file in all.OrderBy(file => file.LastWriteTimeUtc))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file.FullName));
            isComplete &= file.Length <= LargestFile
                && Try(() => NewFile.Write(copy, File.ReadAllBytes(file.FullName), isPrivate: true));
        }
        return isComplete;
    }

    static bool TryMove(string from, string to) => Path.Exists(from) && Try(() =>
    {
        Directory.Move(from, to);
        Log.Warning($"{from} is now called {to}.");
    });

    static string Dated(string folder) => $"{folder} {DateTime.Now:yyyy-MM-dd HH-mm-ss}";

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
