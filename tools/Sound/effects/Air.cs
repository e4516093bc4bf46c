namespace Zorla.Sound;

/// <summary>Moving air: noise around one frequency, from a puff to the wind in the trees.</summary>
static class Air
{
    /// <param name="width">Octaves that are let through.</param>
    /// <param name="attack">Share of the time until it blows strongest.</param>
    /// <param name="steady">Blows all the time and meets its own beginning at the end.</param>
    /// <param name="swell">How far steady air comes and goes, 0 to 1.</param>
    public static Clip Blow(double[] hertz, double seconds, double width, double attack, bool steady, double swell, Random random)
    {
        var sound = new Clip(1, Clip.Samples(seconds));
        var samples = sound.Channels[0];
        var noise = samples.Select(_ => random.NextDouble() * 2 - 1).ToArray();
        double low1 = 0, band1 = 0, low2 = 0, band2 = 0;
        for (var round = steady ? -1 : 0; round < 1; round++)
            for (var i = 0; i < samples.Length; i++)
            {
                var t = (double)i / samples.Length;
                var pull = Math.Tan(Math.PI * Math.Min(Tone.Glide(hertz, t), 16000) / Clip.Rate);
                var once = Band(noise[i], pull, width, ref low1, ref band1);
                samples[i] = (float)(Band(once, pull, width, ref low2, ref band2) * (steady ? Swell(t, swell) : Puff(t, attack)));
            }
        return sound;
    }

    /// <summary>Lets through what lies around one frequency.</summary>
    static double Band(double input, double pull, double width, ref double low, ref double band)
    {
        var high = (input - (width + pull) * band - low) / (1 + pull * (pull + width));
        var middle = pull * high + band;
        band = pull * high + middle;
        var bottom = pull * middle + low;
        low = pull * middle + bottom;
        return middle * width;
    }

    static double Puff(double t, double attack)
    {
        var x = t < attack ? t / attack : (1 - t) / (1 - attack);
        return x * x * (3 - 2 * x);
    }

    /// <summary>Two slow waves that fit the loop whole times.</summary>
    static double Swell(double t, double swell) =>
        1 - swell * (0.5 + 0.3 * Math.Sin(2 * Math.PI * 2 * t) + 0.2 * Math.Sin(2 * Math.PI * 5 * t + 1));
}
