/*
 * Transcribes the finished lines and prints those whose sounds differ from their text. Hear fills
 * a queue, and parallel workers empty it, each with an Ear of its own but sharing one
 * Understanding. Listen scores each line, and the answers gather in a bag until the workers are
 * done, then are sorted with the worst first.
 */
using System.Collections.Concurrent;
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>Lets somebody listen to the finished lines and tells which of them were misheard.</summary>
static class Hearing
{
    const int Listeners = 2;

    readonly record struct Answer(Line Line, string Heard, double Misheard);

    /// <param name="folder">The only folder to listen to, or "" for all.</param>
    public static async Task<int> Hear(string folder)
    {
        var sounds = SoundFolder.Find();
        var voice = Path.Combine(sounds, "../../build/voice");
        var book = LineBook.Read(sounds);
        var understanding = new Understanding(new([.. VoiceModel.DictionaryIn(voice), .. book.OwnWords]));
        var waiting = new ConcurrentQueue<Line>(book.Lines.Where(line => line.Name.StartsWith(folder, StringComparison.Ordinal)));
        var answers = new ConcurrentBag<Answer>();
        // Awaited before the workers start, so they find the model in place and don't all download
        // to the same partial file.
        var model = await Ear.Fetch(voice);

        await Task.WhenAll(Enumerable.Range(0, Listeners).Select(_ => Task.Run(async () =>
        {
            // Only the text before the first tab of a row goes into the prompt.
            using var ear = new Ear(model, book.OwnWords.Select(row => row.Split('\t')[0]));
            while (waiting.TryDequeue(out var line))
                answers.Add(await Listen(ear, line, line.Recipe(sounds).Make(), understanding));
        })));

        var misheard = answers.Where(answer => answer.Misheard > 0).OrderByDescending(answer => answer.Misheard).ToArray();
        foreach (var answer in misheard)
            Console.WriteLine(
                $"{answer.Misheard,4:0%}  {answer.Line.Name} ({answer.Line.Voice.Name})\n      said   {answer.Line.Text}\n      heard  {answer.Heard}");
        Console.WriteLine($"{misheard.Length} of {answers.Count} lines misheard");
        return 0;
    }

    /// <summary>Whoever mishears a line listens again, with more care.</summary>
    static async Task<Answer> Listen(Ear ear, Line line, Clip clip, Understanding understanding)
    {
        // The default answer has a null Line, which marks that nothing was heard yet.
        var answer = new Answer();
        foreach (var carefully in new[] { false, true })
        {
            var heard = await ear.Hear(clip, carefully);
            var misheard = understanding.Misheard(line.Text, heard);
            // A tie keeps the first attempt: 0.25 then 0.4 or 0.25 stays with the first.
            if (answer.Line == null || misheard < answer.Misheard)
                answer = new(line, heard, misheard);
            if (answer.Misheard == 0)
                break;
        }
        return answer;
    }
}
