namespace Zorla.Sound;

/// <summary>A round, bell-like tone that glides and fades.</summary>
static class Tone
{
    /// <param name="hertz">Where the glide passes through, evenly in time.</param>
    /// <param name="colour">Strength of the overtones, 0 to 1.</param>
    public static Clip Sing(double[] hertz, double seconds, double attack, double colour)
    {
        var sound = new Clip(1, Clip.Samples(seconds));
        var samples = sound.Channels[0];
        var turn = 0.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var t = (double)i / samples.Length;
            turn += 2 * Math.PI * Glide(hertz, t) / Clip.Rate;
            var fade = Math.Exp(-4 * t) * Math.Min(1, (1 - t) * 8);
            var overtones = colour * (Math.Sin(2 * turn) * fade + 0.4 * Math.Sin(3 * turn) * fade * fade);
            samples[i] = (float)((Math.Sin(turn) + overtones) * fade * 0.5);
        }
        sound.FadeIn(attack);
        return sound;
    }

    public static double Glide(double[] hertz, double t)
    {
        var place = t * (hertz.Length - 1);
        var i = Math.Min((int)place, hertz.Length - 2);
        return i < 0 ? hertz[0] : hertz[i] * Math.Pow(hertz[i + 1] / hertz[i], place - i);
    }
}
