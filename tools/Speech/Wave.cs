/*
 * Works on the first channel of a spoken clip, with loudness measured by Power over short windows.
 * LastQuiet finds a place where a cut will not hurt, and Rest uses it to lengthen the pause
 * between two moments. Level changes the samples of the clip it is given, while Rest returns a new
 * clip if it has to add silence.
 */
using Zorla.Sound;

namespace Zorla.Speech;

/// <summary>Cuts, stretches and joins what has been spoken.</summary>
static class Wave
{
    const int Step = 120, Window = 240;

    /// <summary>The last quiet moment between two samples.</summary>
    public static int LastQuiet(float[] samples, int from, int to)
    {
        // From 1000 to 1300 it tries 1000, 1120 and 1240. There must be at least one place, so to
        // has to lie after from.
        int[] places = [.. Enumerable.Range(0, (to - from + Step - 1) / Step).Select(i => from + i * Step)];
        double[] powers = [.. places.Select(place => Power(samples, place))];
        // Up to four times the lowest power, about 6 dB, still counts as quiet, and the quietest
        // place itself passes, so one is found.
        return places[Array.FindLastIndex(powers, power => power <= 4 * powers.Min() + 1e-9)];
    }

    /// <summary>How many samples pass before anything is heard.</summary>
    public static int SilenceBefore(Clip clip)
    {
        const float heard = 0.01f;
        var first = Array.FindIndex(clip.Channels[0], sample => MathF.Abs(sample) > heard * clip.Peak);
        // Keeps a little lead before the first sound. In a silent clip first is -1 and the result
        // 0.
        return Math.Max(0, first - Step);
    }

    /// <summary>Makes the silence between two moments last at least so long; tells how many seconds that added.</summary>
    public static (Clip Clip, double Added) Rest(Clip clip, double from, double to, double seconds)
    {
        var samples = clip.Channels[0];
        // Power goes with the square, so this is one hundredth of the peak's amplitude.
        var quiet = 1e-4 * clip.Peak * clip.Peak;
        var middle = LastQuiet(samples, Clip.Samples(from), Math.Min(Clip.Samples(to), clip.Length));
        var (start, end) = (middle, middle);
        while (start > Step && Power(samples, start - Step) < quiet)
            start -= Step;
        while (end < clip.Length - Step && Power(samples, end) < quiet)
            end += Step;
        // If 0.3 s are quiet and 0.5 are wanted, 0.2 are added. A longer pause is never shortened.
        var missing = seconds - (double)(end - start) / Clip.Rate;
        if (missing <= 0)
            return (clip, 0);
        var (before, after) = (clip.Cut(0, middle), clip.Cut(middle, clip.Length - middle));
        // Fading both sides of the cut keeps the new silence from clicking.
        before.FadeOut(0.01);
        after.FadeIn(0.01);
        return (before.Then(after, missing), missing);
    }

    /// <summary>Brings loud and soft words of a line closer together, as somebody does who speaks to be understood.</summary>
    public static void Level(Clip clip)
    {
        const int step = Clip.Rate / 100, around = 6;
        const double turnsDown = 0.6, liftsUp = 0.4, mostLift = 6, floor = 20;
        var samples = clip.Channels[0];
        // Power is averaged over 13 places, 60 ms to either side, before it becomes decibels; the
        // 1e-9 keeps the logarithm of silence finite.
        double[] loud = [.. Enumerable.Range(0, samples.Length / step + 1).Select(i =>
            10 * Math.Log10(Around(i, around, k => k * step < samples.Length ? Power(samples, k * step) : 0) + 1e-9))];
        var usual = 10 * Math.Log10(loud.Select(level => Math.Pow(10, level / 10)).Where(power => power > 1e-9).DefaultIfEmpty(1)
            .Average());
        // With a usual level of -20 dB, -10 is lowered by 6 and -30 lifted by 4; -38 would get 7.2
        // but stops at 6. From -40 down nothing changes, so silence and faint noise are not pulled
        // up.
        double[] gain = [.. loud.Select(level => level > usual ? (usual - level) * turnsDown
            : level > usual - floor ? Math.Min(mostLift, (usual - level) * liftsUp) : 0)];
        // The gains are smoothed and then blended from step to step, so the volume glides instead
        // of jumping.
        double[] smooth = [.. gain.Select((_, i) => Around(i, around, k => gain[Math.Min(k, gain.Length - 1)]))];
        for (var i = 0; i < samples.Length; i++)
        {
            var (place, part) = (i / step, (double)(i % step) / step);
            var next = smooth[Math.Min(place + 1, smooth.Length - 1)];
            samples[i] *= Clip.Gain(smooth[place] + (next - smooth[place]) * part);
        }
    }

    /// <summary>
    /// Places before the start count as place 0; the upper end is for value to guard.
    /// </summary>
    static double Around(int middle, int reach, Func<int, double> value) =>
        Enumerable.Range(middle - reach, 2 * reach + 1).Average(i => value(Math.Max(0, i)));

    static double Power(float[] samples, int place)
    {
        var sum = 0.0;
        for (var i = Math.Max(0, place); i < Math.Min(place + Window, samples.Length); i++)
            sum += samples[i] * samples[i];
        // Divides by the full window even where the clip ends inside it, so missing samples count
        // as silence.
        return sum / Window;
    }
}
