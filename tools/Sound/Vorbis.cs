using System.Security.Cryptography;
using System.Text;
using NVorbis;

namespace Zorla.Sound;

/// <summary>
/// The finished files. Each carries the mark of its recipe; a file without one is a recording that this tool leaves alone.
/// </summary>
public static class Vorbis
{
    const string Mark = "RECIPE";
    const string Words = "WORDS";
    const string Quality = "3";

    /// <summary>The file gets its name only when it is whole.</summary>
    /// <param name="words">When each word of a line begins, in seconds; the app's clips tell it.</param>
    public static void Write(Clip clip, string recipe, string file, IEnumerable<double>? words = null)
    {
        var sounds = SoundFolder.Find();
        var unfinished = Directory.CreateDirectory(Path.Combine(sounds, "../../build/unfinished")).FullName;
        var work = Path.Combine(unfinished, Path.GetRelativePath(sounds, file).Replace(Path.DirectorySeparatorChar, '-'));
        using (var writer = new BinaryWriter(File.Create(work + ".raw")))
            for (var i = 0; i < clip.Length; i++)
                foreach (var channel in clip.Channels)
                    writer.Write((short)Math.Clamp(Math.Round(channel[i] * 32767.0), short.MinValue, short.MaxValue));
        string[] times = words == null
            ? []
            : ["--comment", $"{Words}={string.Join(' ', words.Select(at => Math.Round(at * 1000)))}"];
        Shell.Run("oggenc",
        [
            "--quiet", "--raw", "--raw-rate", Clip.Rate.ToString(), "--raw-chan", clip.Channels.Length.ToString(),
            "--quality", Quality, "--serial", "1", "--comment", $"{Mark}={recipe}", .. times,
            "--output", work + ".ogg", work + ".raw",
        ]);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.Move(work + ".ogg", file, overwrite: true);
        File.Delete(work + ".raw");
    }

    public static Clip Read(string file)
    {
        using var reader = new VorbisReader(file);
        var channels = Enumerable.Range(0, reader.Channels).Select(_ => new List<float>((int)reader.TotalSamples)).ToArray();
        var buffer = new float[4096 * reader.Channels];
        while (reader.ReadSamples(buffer, 0, buffer.Length) is var count and > 0)
            for (var i = 0; i < count; i++)
                channels[i % channels.Length].Add(buffer[i]);
        return new([.. channels.Select(channel => channel.ToArray())]);
    }

    /// <summary>Tells whether a file is still the same.</summary>
    public static string MarkOf(string file) => RecipeOf(file) ?? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file)));

    /// <summary>The recipe that a file was made from, or none.</summary>
    public static string? RecipeOf(string file)
    {
        var text = Comments(file);
        var start = text.IndexOf(Mark + "=", StringComparison.Ordinal) + Mark.Length + 1;
        return start > Mark.Length ? text.Substring(start, RecipeBook.MarkLength) : null;
    }

    /// <summary>Whether a file was made from a spoken line.</summary>
    public static bool IsLine(string file) => Comments(file).Contains(Words + "=");

    static string Comments(string file)
    {
        using var stream = File.OpenRead(file);
        var head = new byte[512];
        return Encoding.Latin1.GetString(head, 0, stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false));
    }
}
