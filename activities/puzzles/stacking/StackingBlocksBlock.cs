using System.Numerics;
using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>A block that fingers can take, and that knocks where it hits something.</summary>
public sealed class StackingBlocksBlock : Component, IImpact
{
    /// <summary>Chooses what it says when it is taken.</summary>
    public string SpecificSoundName = "";

    /// <summary>Carries the squared speed with which the two met.</summary>
    public static event Action<float>? blockCollision;

    public void OnImpact(Body other, Vector2 velocity) => blockCollision.Raise(velocity.LengthSquared());
}
