using System.Diagnostics;

namespace Zorla.Art;

/// <summary>
/// Tells whoever waits what is being done and how far it is. Work that is over in a moment, as nearly always, passes in silence.
/// </summary>
public sealed class Progress(string work, int steps)
{
    static readonly TimeSpan Moment = TimeSpan.FromSeconds(2);

    readonly long began = Stopwatch.GetTimestamp();
    readonly Lock turn = new();
    int done;
    int told = -1;

    public void Advance()
    {
        lock (turn)
        {
            // In a file each line stays, so a few are enough.
            var parts = Console.IsOutputRedirected ? 4 : 100;
            var part = ++done * parts / steps;
            if (part == told || Stopwatch.GetElapsedTime(began) < Moment)
                return;
            told = part;
            var text = $"{work}: {part * 100 / parts} %";
            if (Console.IsOutputRedirected)
                Console.WriteLine(text);
            else
                Console.Write(done < steps ? $"\r{text}" : $"\r{text}\n");
        }
    }
}
