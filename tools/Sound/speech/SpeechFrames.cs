namespace Zorla.Sound;

/// <summary>Speech as a speaker's throat makes it: every 5 ms the colour of the sound and the pitch.</summary>
/// <param name="Colour">Mel-cepstrum per frame.</param>
/// <param name="Pitch">Hertz per frame, 0 where nothing is sung but air flows.</param>
public sealed record SpeechFrames(float[][] Colour, double[] Pitch)
{
    public const double Seconds = 0.005;

    /// <summary>The highest frequency that the colour knows of.</summary>
    public const double Band = 16000;

    const double Warp = 0.45;

    public int Count => Pitch.Length;

    /// <summary>Natural logarithm of the strength, and the phase, of one frequency.</summary>
    public static (double Strength, double Phase) At(float[] colour, double hertz)
    {
        var w = Math.PI * Math.Min(hertz, Band) / Band;
        var warped = w + 2 * Math.Atan2(Warp * Math.Sin(w), 1 - Warp * Math.Cos(w));

        // cos(m x) and sin(m x) by turning, which is much faster than asking for each.
        var (stepSin, stepCos) = Math.SinCos(warped);
        double cos = 1, sin = 0, strength = 0, phase = 0;
        foreach (var c in colour)
        {
            strength += c * cos;
            phase -= c * sin;
            (cos, sin) = (cos * stepCos - sin * stepSin, sin * stepCos + cos * stepSin);
        }
        return (hertz > Band ? -30 : strength, phase);
    }
}
