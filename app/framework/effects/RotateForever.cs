using Engine;

namespace QUIB.Framework;

/// <summary>Turns its object all the time.</summary>
public sealed class RotateForever : Component
{
    /// <summary>Degrees per second, against the clock.</summary>
    public float RotateAmount = 10;

    protected override void OnFrame() => Transform.LocalAngle += RotateAmount * Game.StepSeconds;
}
