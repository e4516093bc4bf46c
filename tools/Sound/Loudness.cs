namespace Zorla.Sound;

/// <summary>
/// Loudness as ears judge it (ITU-R BS.1770), in LUFS. A single channel counts twice, since both speakers play it.
/// </summary>
public static class Loudness
{
    /// <summary>What the layers and players of one sound are brought to before they are mixed by their levels.</summary>
    public const double OfLayers = -24;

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
        var heard = Filter.Run([.. samples.Select(s => (double)s)], 1681.97, 0.7072, low: 1, middle: Math.Pow(10, 2 / 20.0),
            high: Math.Pow(10, 4 / 20.0));
        return Filter.Run(heard, 38.135, 0.5003, low: 0, middle: 0, high: 1);
    }
}
