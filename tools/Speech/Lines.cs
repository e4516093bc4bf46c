/*
 * Brings the sound files in line with the line book: it finds the lines that are due, checks them
 * all, makes them on a few threads and then deletes spoken files that no line asks for. Any
 * problem, in the book or in a due line, ends the run before a file is written or deleted. The
 * result is the exit code of the program, 0 or 1.
 */
using System.Diagnostics;
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>Keeps the spoken files of content/sounds as their texts say.</summary>
static class Lines
{
    /// <summary>Others may work on the same machine.</summary>
    const int Threads = 2;

    /// <summary>Says what has changed, once it is certain that all of it can be said.</summary>
    /// <param name="folder">The only folder to look at, or "" for all.</param>
    public static int Make(string folder)
    {
        var clock = Stopwatch.StartNew();
        var sounds = SoundFolder.Find();
        var book = LineBook.Read(sounds);
        // The name is compared as plain text, so folder has to end in a slash, or "cat" would take
        // "cats/" too.
        var lines = book.Lines.Where(line => line.Name.StartsWith(folder))
            .ToDictionary(line => SoundFolder.FileOf(line.Recipe(sounds), sounds));
        var due = lines.Where(line => SoundFolder.IsDue(line.Value.Recipe(sounds), line.Key)).ToArray();
        string[] problems = [.. book.Problems.Select(problem => problem.Message)];
        if (due.Length > 0)
        {
            // Opened only when something is due, so a run without changes needs no model.
            using var model = VoiceModel.Open(Path.Combine(sounds, "../.."));
            var telling = new Telling(model, book.OwnWords);
            problems = [.. problems, .. due.Select(line => telling.ProblemWith(line.Value)).OfType<string>()];
            if (problems.Length == 0)
                Parallel.ForEach(due, new() { MaxDegreeOfParallelism = Threads },
                    line => Make(line.Value.Recipe(sounds), telling.Say(line.Value), line.Key));
        }
        if (problems.Length > 0)
        {
            Console.Error.WriteLine(string.Join('\n', problems));
            Console.Error.WriteLine("No line has been made.");
            return 1;
        }

        // Lines and files are both narrowed to the same folder, so files of other folders are not
        // taken for leftovers. Sounds that IsLine does not recognise stay.
        foreach (var file in Directory.GetFiles(Path.Combine(sounds, folder), "*.ogg", SearchOption.AllDirectories))
            if (!lines.ContainsKey(Path.GetFullPath(file)) && Vorbis.IsLine(file))
                File.Delete(file);
        Console.WriteLine($"{due.Length} of {lines.Count} lines made in {clock.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    /// <summary>
    /// Runs on several threads at once, each call with a file of its own.
    /// </summary>
    static void Make(Recipe recipe, (Clip Clip, double[] Words) said, string file)
    {
        var clip = Mastering.Finish(said.Clip, recipe);
        Vorbis.Write(clip, RecipeBook.MarkOf(recipe), file, said.Words);
        Console.WriteLine($"{recipe.Name}  {clip.Seconds:0.0} s");
    }
}
