using System.Numerics;
using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>A block that fingers can take, and that knocks where it hits something.</summary>
public sealed class StackingBlocksBlock : Component, IImpact
{
    const float HopSeconds = 0.22f;
    const float HopSize = 0.09f;

    /// <summary>Chooses what it says when it is taken.</summary>
    public string SpecificSoundName = "";

    /// <summary>Carries the squared speed with which the two met.</summary>
    public static Signal<float> blockCollision = new();

    /// <summary>Shows that a finger has it.</summary>
    public void Hop() =>
        Tween.Value(Object, 0, 1, HopSeconds, part => Transform.Squeeze = new(1 + HopSize * MathF.Sin(part * MathF.PI)));

    public void OnImpact(Body other, Vector2 velocity) => blockCollision.Raise(velocity.LengthSquared());
}
