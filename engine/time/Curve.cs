namespace Engine;

/// <summary>A drawn easing or response: smooth through its keys, evaluated at any place, never clamped to 0..1.</summary>
public sealed class Curve
{
    readonly (float At, float Value, float Slope)[] keys;

    /// <summary>Keys in rising order, with slopes that make the way smooth.</summary>
    public Curve(params (float At, float Value)[] points)
    {
        keys = new (float, float, float)[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var before = points[Math.Max(0, i - 1)];
            var after = points[Math.Min(points.Length - 1, i + 1)];
            var span = after.At - before.At;
            keys[i] = (points[i].At, points[i].Value, span == 0 ? 0 : (after.Value - before.Value) / span);
        }
    }

    public float At(float place)
    {
        if (keys.Length == 0)
            return 0;
        if (place <= keys[0].At)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (place > keys[i].At)
                continue;
            var (from, to) = (keys[i - 1], keys[i]);
            var span = to.At - from.At;
            var t = (place - from.At) / span;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * span * from.Slope
                + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * span * to.Slope;
        }
        return keys[^1].Value;
    }
}
