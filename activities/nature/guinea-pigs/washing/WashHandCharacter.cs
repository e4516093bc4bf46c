/*
 * Takes one washer through ClosingIn, FinishedWashingHands and ExitScene, which the phase calls in
 * that order, with IsWashing true only from the arrival at the sink until the washing is over.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Comes to the sink, washes, and goes out.</summary>
public sealed class WashHandCharacter : Component
{
    public required DirtyHand dirtyHands;

    /// <summary>Where it stands at the sink.</summary>
    public required Vector2 washHandPlace;

    /// <summary>How far it walks on its way out.</summary>
    public float exitOffset = 1000;

    public float closeInDuration = 2;
    public float exitDuration = 1.8f;

    public bool IsWashing { get; private set; }

    public void ClosingIn() =>
        Get<Walker>()!.To(washHandPlace, closeInDuration).Ease(Ease.InOutSine).OnComplete(Wash);

    public void FinishedWashingHands()
    {
        IsWashing = false;
        dirtyHands.ClearBubbles();
        Get<SkeletonGraphic>()!.AnimationState!.PlayOnce("cheer", "idle");
    }

    /// <summary>
    /// The walk starts at once, whether or not anybody waits for the result: the phase lets Zorla
    /// go and yields only on Kelto's.
    /// </summary>
    public Wait ExitScene()
    {
        var walk = Get<Walker>()!.To(Transform.Anchored + new Vector2(exitOffset, 0), exitDuration).Ease(Ease.InSine);
        return Wait.Until(() => walk.IsDone);
    }

    void Wash()
    {
        IsWashing = true;
        Get<SkeletonGraphic>()!.AnimationName = "wash-aside";
    }
}
