/*
 * Walks a character in from where it stands and plays its arrival animation once the walk is
 * complete.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public sealed class GuineaPigIntroCharacter : Component
{
    public float walkInDistance = 400;
    public float walkInDuration = 2;

    /// <summary>What it does once it is there.</summary>
    public string arrivalAnimationName = "wave";

    /// <summary>
    /// The goal is relative: from -640 with a way of 590 it ends at -50, and a second call would go
    /// on from there.
    /// </summary>
    public void WalkIn() =>
        Get<Walker>()!.To(new(Transform.AnchoredX + walkInDistance, Transform.AnchoredY), walkInDuration).OnComplete(Greet);

    void Greet() => Get<SkeletonGraphic>()!.AnimationState!.PlayOnce(arrivalAnimationName, "idle");
}
