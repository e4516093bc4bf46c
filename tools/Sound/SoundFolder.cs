namespace Zorla.Sound;

/// <summary>The folder content/sounds, where recipes and finished sounds lie side by side.</summary>
public static class SoundFolder
{
    /// <summary>Looks upwards from the current folder, then from the program.</summary>
    public static string Find()
    {
        foreach (var start in new[] { Environment.CurrentDirectory, AppContext.BaseDirectory })
            for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
                if (Path.Combine(folder.FullName, "content", "sounds") is var sounds && Directory.Exists(sounds))
                    return sounds;
        throw new SoundException("content/sounds", "not found here or in any folder above");
    }

    public static string FileOf(Recipe recipe, string folder) => Path.GetFullPath(Path.Combine(folder, recipe.Name + ".ogg"));

    /// <summary>
    /// Makes what has changed and removes what no recipe makes any more. Recordings stay as they are, and tools/Speech says the
    /// lines.
    /// </summary>
    /// <param name="bank">A folder of sounds to which this is limited, or "" for all.</param>
    public static int Make(RecipeBook book, string folder, string bank)
    {
        var wanted = book.Sounds(bank).ToDictionary(recipe => FileOf(recipe, folder));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, bank), "*.ogg", SearchOption.AllDirectories))
            if (!wanted.ContainsKey(file) && Vorbis.RecipeOf(file) != null)
                File.Delete(file);

        var changed = wanted.Where(pair => pair.Value.Words == null && IsDue(pair.Value, pair.Key)).ToArray();
        Parallel.ForEach(changed, new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, pair =>
        {
            var clip = Mastering.Finish(pair.Value.Make(), pair.Value);
            Vorbis.Write(clip, RecipeBook.MarkOf(pair.Value), pair.Key);
            Console.WriteLine($"{pair.Value.Name}  {clip.Seconds:0.0} s");
        });
        return changed.Length;
    }

    public static bool IsDue(Recipe recipe, string file) =>
        !File.Exists(file) || Vorbis.RecipeOf(file) is { } mark && mark != RecipeBook.MarkOf(recipe);

    public static void List(RecipeBook book, string folder, string bank)
    {
        foreach (var recipe in book.Sounds(bank).OrderBy(recipe => recipe.Name, StringComparer.Ordinal))
        {
            if (!File.Exists(FileOf(recipe, folder)))
            {
                Console.WriteLine($"{recipe.Name,-34} not made yet");
                continue;
            }
            var clip = Vorbis.Read(FileOf(recipe, folder));
            Console.WriteLine($"{recipe.Name,-34} {clip.Seconds,5:0.0} s  {(recipe.Loops ? "loop" : "    ")}  "
                + $"{Loudness.Typical(clip),6:0.0} LUFS  greatest {Loudness.Greatest(clip),6:0.0}  peak {20 * Math.Log10(clip.Peak),6:0.0} dB");
        }
    }
}
