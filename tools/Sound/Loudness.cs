namespace Zorla.Sound;

/// <summary>Loudness as ears judge it (ITU-R BS.1770), in LUFS. A single channel counts twice, since both speakers play it.</summary>
public static class Loudness
{
    const double BlockSeconds = 0.4;
    const double Silence = -70;

    /// <summary>How loud a long sound is on the whole, pauses left out.</summary>
    public static double Typical(Clip clip)
    {
        var blocks = Blocks(clip).Where(power => Level(power) > Silence).ToArray();
        if (blocks.Length == 0)
            return Silence;
        var floor = Level(blocks.Average()) - 10;
        return Level(blocks.Where(power => Level(power) > floor).Average());
    }

    /// <summary>How loud a sound is where it is loudest.</summary>
    public static double Greatest(Clip clip) => Math.Max(Silence, Level(Blocks(clip).Max()));

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>The power of each stretch of 0.4 s; they overlap by three quarters.</summary>
    static IEnumerable<double> Blocks(Clip clip)
    {
        var quarter = Clip.Samples(BlockSeconds / 4);
        var powers = new double[Math.Max(4, clip.Length / quarter + 1)];
        foreach (var channel in clip.Channels)
        {
            var heard = HearingFilter(channel);
            for (var i = 0; i < heard.Length; i++)
                powers[i / quarter] += heard[i] * heard[i] / quarter / 4 * (clip.Channels.Length == 1 ? 2 : 1);
        }
        for (var i = 0; i + 4 <= powers.Length; i++)
            yield return powers[i] + powers[i + 1] + powers[i + 2] + powers[i + 3];
    }

    /// <summary>The head strengthens high sounds, and ears hardly notice very low ones.</summary>
    static double[] HearingFilter(float[] samples)
    {
        var head = Math.Tan(Math.PI * 1681.97 / Clip.Rate);
        var (top, middle) = (Math.Pow(10, 4 / 20.0), Math.Pow(10, 2 / 20.0));
        var heard = Filter([.. samples.Select(s => (double)s)], head, 0.7072, top, middle, 1);
        return Filter(heard, Math.Tan(Math.PI * 38.135 / Clip.Rate), 0.5003, 1, 0, 0);
    }

    /// <summary>A second-order filter, given by its gain for high, middle and low sounds.</summary>
    static double[] Filter(double[] samples, double k, double q, double high, double middle, double low)
    {
        var a0 = 1 + k / q + k * k;
        var (b0, b1, b2) = ((high + middle * k / q + low * k * k) / a0, 2 * (low * k * k - high) / a0, (high - middle * k / q + low * k * k) / a0);
        var (a1, a2) = (2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        var filtered = new double[samples.Length];
        for (var i = 0; i < samples.Length; i++)
        {
            var y = b0 * samples[i] + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, samples[i], y1, y);
            filtered[i] = y;
        }
        return filtered;
    }
}
