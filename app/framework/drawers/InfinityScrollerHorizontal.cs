using Engine;

namespace QUIB.Framework;

/// <summary>
/// A strip that scrolls to both sides without end: <c>strip.With(new InfinityScrollerHorizontal { grid = pieces })</c>.
/// </summary>
public sealed class InfinityScrollerHorizontal() : EndlessScroller(axis: 0, MAX_VELOCITY)
{
    public const float MAX_VELOCITY = 1024;

    const float LongestStep = 2048;

    public required Grid grid { get; init; }

    /// <summary>How much speed is lost in a second.</summary>
    public float deceleration = 128;

    /// <summary>Its speed when it is first seen, which tells that there is more: below 0 to the left.</summary>
    public float RollsIn { init => Velocity = value; }

    protected override Grid Items => grid;

    protected override float Brake => deceleration;

    protected override float Fling(float lastStep, float seconds) => Math.Clamp(lastStep, -LongestStep, LongestStep) / seconds;
}
