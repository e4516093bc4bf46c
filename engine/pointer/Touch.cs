using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>A finger on the screen in this step, whatever lies under it. The mouse button is finger 0.</summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    /// <summary>
    /// Every place that the finger reached since the last step, in order, the last one too: a brush that follows them all draws a
    /// fast circle round. Empty while the finger rests.
    /// </summary>
    public IReadOnlyList<Vector2> Way => Places;

    internal List<Vector2> Places { get; init; } = [];
}
