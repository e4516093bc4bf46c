namespace Zorla.Sound;

/// <summary>A stretch of sound: one or two channels of samples at 44.1 kHz, where full scale is 1.</summary>
public sealed class Clip
{
    public const int Rate = 44100;

    public Clip(int channels, int length) =>
        Channels = [.. Enumerable.Range(0, channels).Select(_ => new float[length])];

    public Clip(params float[][] channels) => Channels = channels;

    public float[][] Channels { get; }

    public int Length => Channels[0].Length;

    public double Seconds => (double)Length / Rate;

    public float Peak => Channels.Max(channel => channel.Length == 0 ? 0 : channel.Max(MathF.Abs));

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static float Gain(double decibels) => (float)Math.Pow(10, decibels / 20);

    public Clip Cut(int start, int length) => new([.. Channels.Select(channel => channel.AsSpan(start, length).ToArray())]);

    /// <summary>Both channels as one.</summary>
    public Clip Middle() => new([.. Channels[0].Zip(Channels[^1], (left, right) => (left + right) / 2)]);

    /// <summary>One channel as heard from a side: -1 is left, 1 is right.</summary>
    public Clip From(double side, int channels) => channels == 1 ? this : new(
        [.. Channels[0].Select(sample => sample * (float)Math.Sqrt(1 - side))],
        [.. Channels[0].Select(sample => sample * (float)Math.Sqrt(1 + side))]);

    public void Amplify(double gain)
    {
        foreach (var channel in Channels)
            for (var i = 0; i < channel.Length; i++)
                channel[i] *= (float)gain;
    }

    /// <summary>This clip with another one behind it, after a pause.</summary>
    public Clip Then(Clip next, double pause) =>
        new([.. Channels.Zip(next.Channels, (first, second) => (float[])[.. first, .. new float[Samples(pause)], .. second])]);

    /// <summary>
    /// Adds another clip from a moment on. What reaches past the end is left out, or goes on at the start if it wraps.
    /// </summary>
    public void Mix(Clip other, double at, double gain, bool wrap = false)
    {
        var start = Samples(at);
        for (var c = 0; c < Channels.Length; c++)
        {
            var from = other.Channels[Math.Min(c, other.Channels.Length - 1)];
            var to = Channels[c];
            for (var i = 0; i < from.Length && (wrap || start + i < to.Length); i++)
                to[wrap ? (start + i) % to.Length : start + i] += (float)(from[i] * gain);
        }
    }

    /// <summary>
    /// The same wave played so many times as fast, and thus higher. Nothing is left above what the new speed can hold.
    /// </summary>
    public Clip Faster(double times)
    {
        const int reach = 16;
        var band = Math.Min(1, 1 / times);
        var faster = new Clip(Channels.Length, (int)(Length / times));
        for (var i = 0; i < faster.Length; i++)
        {
            var middle = (int)(i * times);
            for (var near = Math.Max(0, middle - reach + 1); near <= Math.Min(Length - 1, middle + reach); near++)
            {
                var away = i * times - near;
                var wave = away == 0 ? 1 : Math.Sin(Math.PI * band * away) / (Math.PI * band * away);
                var weight = (float)(band * wave * Math.Pow(Math.Cos(Math.PI * away / 2 / (reach + 1)), 2));
                for (var c = 0; c < Channels.Length; c++)
                    faster.Channels[c][i] += weight * Channels[c][near];
            }
        }
        return faster;
    }

    public void FadeIn(double seconds) => Fade(seconds, i => i);

    public void FadeOut(double seconds) => Fade(seconds, i => Length - 1 - i);

    void Fade(double seconds, Func<int, int> place)
    {
        var steps = Math.Min(Samples(seconds), Length);
        for (var i = 0; i < steps; i++)
        {
            var gain = 0.5f - 0.5f * MathF.Cos(MathF.PI * i / steps);
            foreach (var channel in Channels)
                channel[place(i)] *= gain;
        }
    }

    /// <summary>
    /// Drops silence at the end, and at the beginning too if asked; what is quieter than the limit counts as silence.
    /// </summary>
    public Clip Trim(double decibels, double breath, bool bothEnds = false)
    {
        var limit = Gain(decibels) * Peak;
        bool Heard(int i) => Channels.Any(channel => MathF.Abs(channel[i]) > limit);
        var first = 0;
        while (bothEnds && first < Length && !Heard(first))
            first++;
        var last = Length - 1;
        while (last > first && !Heard(last))
            last--;
        first = Math.Max(0, first - Samples(breath / 4));
        return Cut(first, Math.Min(Length, last + Samples(breath)) - first);
    }
}
