using Engine;

namespace QUIB.Framework;

/// <summary>Swings about its pivot, as a flower does in the wind.</summary>
public sealed class MapSway : Component
{
    /// <summary>Degrees to either side.</summary>
    public float Angle = 4;

    /// <summary>For a whole swing there and back.</summary>
    public float Seconds = 3;

    // Neighbours do not swing in step.
    readonly float offset = MinMax.Between(0, 1);

    protected override void OnFrame() =>
        Transform.LocalAngle = Angle * MathF.Sin(((float)Game.Time / Seconds + offset) * MathF.Tau);
}
