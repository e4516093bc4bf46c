/*
 * Takes a touch on one hidden thing, straight from a finger or handed on by the helicopter in
 * front of it; both end in Touch. That asks the phase whether this thing is next, plays the
 * reaction, and then reports the find or has the objective recalled. What and Phase are set by the
 * hiding spot that makes the copy.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>A thing in its hiding place. It comes out when a finger touches it.</summary>
public sealed class GrandCanyonHiddenObject : Component, IPointerDown
{
    const float RiseHeight = 50;
    const float RiseSeconds = 0.8f;
    const float ShrinkSeconds = 0.2f;

    AudioSource pop = null!;

    /// <summary>What a friend does who has been found, and goes on to do. All others leave.</summary>
    public string collectAnimationName = "";

    public GrandCanyonThing What { get; set; } = null!;

    public GrandCanyonFlyPhase Phase { get; set; } = null!;

    public bool Collected { get; private set; }

    protected override void OnCreate() => pop = Object.Sound("games/pop3");

    public void OnPointerDown(PointerData pointer) => Touch();

    public void Touch()
    {
        // What is already leaving ignores further touches; a friend stays and reacts to each, but
        // can count as found only at the first.
        if (Collected && collectAnimationName == "")
            return;
        // Asked before Collected is set, or no touch would ever count as a find.
        var isNext = !Collected && Phase.CheckIfObjectIsNextObjective(this);
        Collected = true;
        AnimateCollect();
        if (isNext)
            Phase.CollectHiddenObject(this);
        else
            Phase.RemindOfObjective();
    }

    public void AnimateCollect()
    {
        Burst.At(Object, Burst.Click);
        pop.Play();
        if (collectAnimationName != "")
        {
            Get<SkeletonGraphic>()!.AnimationState!.PlayOnce(collectAnimationName, "Idle Happy");
            return;
        }
        // Shrinking starts at 0.6 s and ends with the rise at 0.8 s, when the object is destroyed.
        Tween.Scale(Object, 0, ShrinkSeconds).After(RiseSeconds - ShrinkSeconds);
        Tween.LocalY(Object, Transform.LocalY + RiseHeight, RiseSeconds).Ease(Ease.InOutBack).OnComplete(Object.Destroy);
    }
}
