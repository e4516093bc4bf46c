using System.Numerics;

namespace QUIB.Framework;

/// <summary>Measures turns from one direction to another.</summary>
public static class Turns
{
    /// <summary>
    /// By how many degrees one direction has to turn to become the other, the shorter way; against the clock is positive.
    /// </summary>
    public static float DegreesTo(this Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)));
}
