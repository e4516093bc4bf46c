namespace Engine;

/// <summary>One number over the time of a clip: smooth keys, plus sine waves that run through the whole clip.</summary>
public sealed class KeyedCurve
{
    readonly record struct Key(float Time, float Value, float SlopeIn, float SlopeOut, bool Hold);
    readonly record struct Wave(float Amplitude, float Cycles, float Phase);

    readonly List<Wave> waves = [];
    Key[] keys = [];

    /// <summary>It goes somewhere instead of only swaying.</summary>
    public bool HasKeys => keys.Length > 0;

    /// <summary>
    /// A key before its slopes are known. A corner keeps the speed it arrives with, as a ball that hits the ground does; a held
    /// key stays until the next one.
    /// </summary>
    public readonly record struct Mark(float Time, float Value, bool Corner = false, bool Hold = false);

    /// <summary>Adds a sine of so many whole swings per clip; the phase counts in swings.</summary>
    public void AddWave(float amplitude, float cycles, float phase) => waves.Add(new(amplitude, cycles, phase));

    /// <summary>
    /// Lays a smooth line through the marks. It rests at every high and low point and never swings past one. A loop whose last
    /// mark repeats the first flows over its seam.
    /// </summary>
    public void SetKeys(IReadOnlyList<Mark> marks, float length, bool loop)
    {
        var last = marks.Count - 1;
        var seamless = loop && last > 1 && marks[0].Time == 0 && marks[last].Time >= length
            && marks[0].Value == marks[last].Value && !marks[0].Corner && !marks[last].Corner;
        keys = new Key[marks.Count];
        for (var i = 0; i <= last; i++)
        {
            float? before = i > 0 ? Steepness(marks[i - 1], marks[i]) : seamless ? Steepness(marks[last - 1], marks[last]) : null;
            float? after = i < last ? Steepness(marks[i], marks[i + 1]) : seamless ? Steepness(marks[0], marks[1]) : null;
            var slope = before is { } a && after is { } b && a * b > 0 ? 2 * a * b / (a + b) : 0;
            keys[i] = new(marks[i].Time, marks[i].Value, slope, slope, marks[i].Hold);
        }

        for (var i = 0; i <= last; i++)
        {
            if (!marks[i].Corner)
                continue;
            // The slopes that make a parabola of the way to a smooth neighbour, and a straight line of that to another corner.
            var into = i > 0 ? Steepness(marks[i - 1], marks[i]) : 0;
            var outOf = i < last ? Steepness(marks[i], marks[i + 1]) : 0;
            keys[i] = keys[i] with
            {
                SlopeIn = i > 0 && !marks[i - 1].Corner ? 2 * into - keys[i - 1].SlopeOut : into,
                SlopeOut = i < last && !marks[i + 1].Corner ? 2 * outOf - keys[i + 1].SlopeIn : outOf,
            };
        }
    }

    static float Steepness(Mark from, Mark to) => (to.Value - from.Value) / MathF.Max(to.Time - from.Time, 1e-5f);

    public float At(float time, float length)
    {
        var value = KeyedAt(time);
        foreach (var wave in waves)
            value += wave.Amplitude * MathF.Sin(MathF.Tau * (wave.Cycles * time / length + wave.Phase));
        return value;
    }

    float KeyedAt(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        var i = 1;
        while (keys[i].Time <= time)
            i++;
        ref readonly var a = ref keys[i - 1];
        ref readonly var b = ref keys[i];
        if (a.Hold)
            return a.Value;
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var t2 = t * t;
        var t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.SlopeOut
            + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.SlopeIn;
    }
}
