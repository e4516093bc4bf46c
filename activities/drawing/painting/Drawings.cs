using System.Globalization;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Keeps what children have drawn. Each save has a file of its own with the next number, and the one before it stays, so there
/// is always one that nobody touches; a newer one that turns out damaged gives way to it. What cannot be written yet waits in
/// memory.
/// </summary>
public static class Drawings
{
    /// <summary>Numbers 1 and 2 were once written in turn: only their dates tell which is the newer.</summary>
    const int FirstNumber = 3;

    /// <summary>A file takes whole blocks of the disk: one that is a little larger may fit into the room of another.</summary>
    const int BlockSize = 4096;

    const int FilesKept = 2;
    const int SecondsToNextTry = 3;
    const int MostSecondsToFinish = 5;

    static readonly Dictionary<string, Texture> Waiting = [];
    static (string File, Texture Drawing)? underWay;
    static Task writing = Task.CompletedTask;
    static volatile bool isEnding;

    static Drawings()
    {
        Game.WasReset += Finish;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();
    }

    /// <summary>Writes the page as it is now, beside the game. Of several that wait, only the last one counts.</summary>
    public static void Save(string id, Texture page)
    {
        var file = FileOf(id);
        lock (Waiting)
        {
            if (Waiting.Remove(file, out var older))
                older.Destroy();
            Waiting[file] = page.Share();
            if (writing.IsCompleted)
                writing = Task.Run(Write);
        }
        if (!Game.IsRealTime)
            writing.Wait();
    }

    /// <summary>The drawing as it was left; null when there is none.</summary>
    public static Texture? Load(string id)
    {
        var file = FileOf(id);
        lock (Waiting)
        {
            if (Waiting.TryGetValue(file, out var unwritten))
                return unwritten.Share();
            if (underWay?.File == file)
                return underWay.Value.Drawing.Share();
        }
        try
        {
            return FindSaved(file).Select(saved => Read(saved.Path)).FirstOrDefault(drawing => drawing != null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The drawing {file} cannot be looked for", error);
            return null;
        }
    }

    /// <summary>Writes what still waits, for a moment after which there may be no other.</summary>
    public static void Finish()
    {
        isEnding = true;
        writing.Wait(TimeSpan.FromSeconds(MostSecondsToFinish));
        isEnding = false;
    }

    static void Write()
    {
        while (TakeNext() is var (file, drawing))
        {
            var isWritten = TryWrite(file, drawing);
            lock (Waiting)
            {
                underWay = null;
                if (isWritten || !Waiting.TryAdd(file, drawing))
                    drawing.Destroy();
            }
            if (isWritten)
                continue;
            // The next one that is saved takes it along.
            if (isEnding || !Game.IsRealTime)
                return;
            Thread.Sleep(TimeSpan.FromSeconds(SecondsToNextTry));
        }
    }

    static (string File, Texture Drawing)? TakeNext()
    {
        lock (Waiting)
        {
            if (Waiting.Count == 0)
            {
                // From here on a new one needs a new task.
                writing = Task.CompletedTask;
                return null;
            }
            var (file, drawing) = Waiting.First();
            Waiting.Remove(file);
            return underWay = (file, drawing);
        }
    }

    static bool TryWrite(string file, Texture drawing)
    {
        var png = drawing.ToPng();
        for (var hasFailed = false; ; hasFailed = true)
        {
            try
            {
                var saved = FindSaved(file);
                if (hasFailed && saved.Count > 1)
                    MakeRoom(png.Length, saved[^1].Path);
                NewFile.Write($"{file}.{Math.Max(FirstNumber, saved.FirstOrDefault().Number + 1)}.png", png);
                foreach (var (old, _) in saved.Skip(FilesKept - 1))
                    TryDelete(old);
                return true;
            }
            catch (IOException) when (!hasFailed)
            {
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"The drawing {file} cannot be saved yet", error);
                return false;
            }
        }
    }

    /// <summary>On a full disk the oldest file gives way to the new one, if that is enough.</summary>
    static void MakeRoom(long bytes, string oldest)
    {
        var free = new DriveInfo(oldest).AvailableFreeSpace;
        var taken = (new FileInfo(oldest).Length + BlockSize - 1) / BlockSize * BlockSize;
        if (free < bytes && free + taken >= bytes)
            TryDelete(oldest);
    }

    /// <summary>What somebody else has open just now goes with the next save.</summary>
    static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} stays for now: {error.Message}");
        }
    }

    /// <summary>The files of a drawing, the newest first.</summary>
    static List<(string Path, int Number)> FindSaved(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        var beginning = Path.GetFileName(file) + ".";
        return !Directory.Exists(folder) ? [] : [.. Directory.GetFiles(folder, beginning + "*.png")
            .Select(path => (Path: path, Number: NumberOf(Path.GetFileNameWithoutExtension(path)[beginning.Length..])))
            .Where(saved => saved.Number > 0)
            .OrderByDescending(saved => saved.Number >= FirstNumber ? saved.Number : 0)
            .ThenByDescending(saved => File.GetLastWriteTimeUtc(saved.Path))];
    }

    static int NumberOf(string text) => int.TryParse(text, NumberStyles.None, null, out var number) ? number : 0;

    static string FileOf(string id) => Path.Combine(AppFolders.For("drawings"), Uri.EscapeDataString(id));

    static Texture? Read(string file)
    {
        try
        {
            if (Texture.Decode(File.ReadAllBytes(file)) is { } drawing)
                return drawing;
            Log.Warning($"The drawing {file} is damaged; the one before it comes back.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} cannot be read: {error.Message}");
        }
        PutAside(file);
        return null;
    }

    /// <summary>It would count as the newest, and go with the next ones. Somebody may still be able to mend it.</summary>
    static void PutAside(string file)
    {
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} stays where it is: {error.Message}");
        }
    }
}
