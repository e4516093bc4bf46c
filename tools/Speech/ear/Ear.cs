using System.Text.RegularExpressions;
using Whisper.net;
using Whisper.net.Ggml;
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>A listener who writes down what they understand.</summary>
sealed partial class Ear : IDisposable
{
    const int Rate = 16000;

    /// <summary>What the listener takes in at a glance, in fiftieths of a second, and how long a line may be for it.</summary>
    const int Glance = 768;
    const double GlanceSeconds = 12;

    /// <summary>More than any line has. Laughter would be written down without an end.</summary>
    const int MostTokens = 120;

    readonly WhisperFactory listener;
    readonly WhisperProcessor quick, careful;

    /// <param name="model">A file from <see cref="Fetch"/>.</param>
    /// <param name="names">Words that listeners know already, since nobody could spell them by ear.</param>
    public Ear(string model, IEnumerable<string> names)
    {
        listener = WhisperFactory.FromPath(model);
        // One thread: several would wait for each other most of the time.
        WhisperProcessorBuilder Listener() => listener.CreateBuilder().WithLanguage("en").WithThreads(1)
            .WithNoContext().WithTemperatureInc(0).WithMaxTokensPerSegment(MostTokens).WithPrompt(string.Join(", ", names) + ".");
        careful = Listener().Build();
        quick = Listener().WithAudioContextSize(Glance).Build();
    }

    /// <summary>The speech recogniser's file, brought from the network the first time.</summary>
    public static async Task<string> Fetch(string folder)
    {
        var file = Path.Combine(folder, "ear.bin");
        if (!File.Exists(file))
        {
            Console.WriteLine("Fetching the speech recogniser, 44 MB");
            Directory.CreateDirectory(folder);
            using (var source = await WhisperGgmlDownloader.Default.GetGgmlModelAsync(GgmlType.TinyEn, QuantizationType.Q8_0))
            using (var target = File.Create(file + ".part"))
                await source.CopyToAsync(target);
            File.Move(file + ".part", file);
        }
        return file;
    }

    /// <param name="carefully">Takes twice as long and hears a little better.</param>
    public async Task<string> Hear(Clip clip, bool carefully)
    {
        var sound = clip.Middle().Faster((double)Clip.Rate / Rate).Channels[0];
        var words = "";
        await foreach (var part in (carefully || clip.Seconds > GlanceSeconds ? careful : quick).ProcessAsync(sound))
            words += part.Text;
        return Remarks().Replace(words, "").Trim();
    }

    public void Dispose()
    {
        quick.Dispose();
        careful.Dispose();
        listener.Dispose();
    }

    /// <summary>Sounds that are described, as in [laughs] and (laughs), or written down again and again.</summary>
    [GeneratedRegex(@"\[[^]]*\]|\([^)]*\)|\*[^*]*\*|♪|\b([\w-]+)(\W+\1\b){3,}\W*")]
    private static partial Regex Remarks();
}
