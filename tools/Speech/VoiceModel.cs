using System.Runtime.InteropServices;
using Microsoft.ML.OnnxRuntime;
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>
/// The speech model, in two halves: one reads, which gives each sound its length and its pitch, the other one speaks, at
/// whatever pitch it is given.
/// </summary>
sealed class VoiceModel : IDisposable
{
    /// <summary>Samples per second.</summary>
    public const int Rate = 24000;

    /// <summary>Samples per frame. Lengths are counted in frames; there are two pitches in each.</summary>
    public const int Frame = 600;

    const int StyleSize = 256, LongestText = 510;

    readonly string folder;
    readonly InferenceSession reading, speaking;
    readonly Dictionary<char, long> symbols;
    readonly Dictionary<string, float[]> speakers = [];

    VoiceModel(string folder)
    {
        this.folder = folder;
        symbols = File.ReadLines(Path.Combine(folder, "symbols.txt")).ToDictionary(row => row[0], row => long.Parse(row[2..]));
        var options = new SessionOptions { IntraOpNumThreads = 1, InterOpNumThreads = 1 };
        reading = new(Path.Combine(folder, "read.onnx"), options);
        speaking = new(Path.Combine(folder, "speak.onnx"), options);
    }

    /// <summary>How 178,000 English words are said.</summary>
    public IEnumerable<string> Dictionary => DictionaryIn(folder);

    public static IEnumerable<string> DictionaryIn(string folder) => File.ReadLines(Path.Combine(folder, "words.txt"));

    public static VoiceModel Open(string project)
    {
        var folder = Path.Combine(project, "build", "voice");
        return File.Exists(Path.Combine(folder, "speak.onnx")) ? new(folder)
            : throw new SoundException("build/voice", "the speech model is missing; tools/Speech/fetch brings it");
    }

    public bool Knows(char symbol) => symbols.ContainsKey(symbol);

    public string? MissingSpeaker(string speaker) => speaker.Split('+').FirstOrDefault(one => !File.Exists(FileOf(one)));

    /// <summary>A text that has been read but not yet spoken.</summary>
    /// <param name="Pitch">Hertz, two for each frame, 0 where only breath flows.</param>
    /// <param name="Starts">The frame in which each sound begins.</param>
    public sealed record Melody(float[] Sounds, float[] Pitch, float[] Strength, int[] Starts, float[] Style)
    {
        public int FrameAt(int sound) => Starts[sound];

        public int SampleAt(int sound) => Starts[sound] * Frame;
    }

    public Melody Read(string sounds, string speaker, double speed)
    {
        long[] tokens = [0, .. sounds.Select(symbol => symbols[symbol]), 0];
        var style = StyleOf(speaker, sounds.Length);
        using var options = new RunOptions();
        using var text = OrtValue.CreateTensorValueFromMemory(tokens, [1, tokens.Length]);
        using var manner = OrtValue.CreateTensorValueFromMemory(style, [1, StyleSize]);
        using var pace = OrtValue.CreateTensorValueFromMemory([(float)speed], [1]);
        using var read = reading.Run(options, ["tokens", "style", "speed"], [text, manner, pace],
            ["sounds", "pitch", "strength", "lengths"]);
        float[] Values(int i) => read[i].GetTensorDataAsSpan<float>().ToArray();
        // A little silence comes before the first sound.
        var (frame, starts) = (0, new List<int>());
        foreach (var length in Values(3))
            starts.Add(frame += (int)length);
        return new(Values(0), Values(1), Values(2), [.. starts], style);
    }

    public float[] Speak(Melody melody)
    {
        var frames = melody.Pitch.Length / 2;
        using var options = new RunOptions();
        using var sounds = OrtValue.CreateTensorValueFromMemory(melody.Sounds, [1, melody.Sounds.Length / frames, frames]);
        using var pitch = OrtValue.CreateTensorValueFromMemory(melody.Pitch, [1, melody.Pitch.Length]);
        using var strength = OrtValue.CreateTensorValueFromMemory(melody.Strength, [1, melody.Strength.Length]);
        using var manner = OrtValue.CreateTensorValueFromMemory(melody.Style, [1, StyleSize]);
        using var spoken = speaking.Run(options, ["sounds", "pitch", "strength", "style"],
            [sounds, pitch, strength, manner], ["audio"]);
        return spoken[0].GetTensorDataAsSpan<float>().ToArray();
    }

    public void Dispose()
    {
        reading.Dispose();
        speaking.Dispose();
    }

    /// <summary>A speaker's manner for a text of so many sounds; several speakers are mixed.</summary>
    float[] StyleOf(string speaker, int sounds)
    {
        var start = (Math.Min(sounds, LongestText) - 1) * StyleSize;
        var all = speaker.Split('+').Select(StylesOf).ToArray();
        return [.. Enumerable.Range(start, StyleSize).Select(i => all.Average(one => one[i]))];
    }

    float[] StylesOf(string speaker)
    {
        lock (speakers)
        {
            if (!speakers.TryGetValue(speaker, out var styles))
                speakers[speaker] = styles = MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(FileOf(speaker))).ToArray();
            return styles;
        }
    }

    string FileOf(string speaker) => Path.Combine(folder, "speakers", speaker + ".bin");
}
