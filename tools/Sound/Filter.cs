namespace Zorla.Sound;

/// <summary>The usual filter of second order, given by how much it lets through below, at and above one frequency.</summary>
static class Filter
{
    public static double[] Run(double[] samples, double hertz, double q, double low, double middle, double high)
    {
        var k = Math.Tan(Math.PI * hertz / Clip.Rate);
        var a0 = 1 + k / q + k * k;
        var (b0, b1, b2) = ((high + middle * k / q + low * k * k) / a0, 2 * (low * k * k - high) / a0,
            (high - middle * k / q + low * k * k) / a0);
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

    /// <summary>Takes off the hiss above a frequency.</summary>
    /// <param name="loops">The end leads into the beginning, and is heard there.</param>
    public static Clip Soften(Clip clip, double hertz, bool loops)
    {
        var before = loops ? Math.Min(clip.Length, Clip.Rate / 10) : 0;
        return new([.. clip.Channels.Select(channel =>
        {
            double[] samples = [.. channel[^before..].Concat(channel).Select(sample => (double)sample)];
            for (var round = 0; round < 2; round++)
                samples = Run(samples, hertz, 0.7071, low: 1, middle: 0, high: 0);
            return samples.Skip(before).Select(sample => (float)sample).ToArray();
        })]);
    }
}
