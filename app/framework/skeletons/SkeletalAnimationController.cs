/*
 * Subscribes to a skeleton's Start and Complete events while enabled, and hands them to two empty
 * handlers that subclasses override. The skeleton is looked up once, on creation, so one added
 * later goes unnoticed. A subclass that widens StartListening must undo the same in StopListening,
 * or its handlers pile up with each enabling.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>The base of figures that act in a game: they hear when an animation starts and ends.</summary>
public class SkeletalAnimationController : Component
{
    protected const string idleAnimation = "Idle";

    public string walkAnimation = "WalkCycle";

    protected SkeletonGraphic? skeletalObject;

    protected override void OnCreate()
    {
        skeletalObject = Get<SkeletonGraphic>();
        // Comes before the first StartListening, which needs an AnimationState to subscribe to.
        skeletalObject?.Initialise();
    }

    protected override void OnEnable() => StartListening();

    protected override void OnDisable() => StopListening();

    protected virtual void StartListening()
    {
        // Without a skeleton or state nothing is subscribed, and nothing tries again until the
        // next enabling.
        if (skeletalObject?.AnimationState is not { } state)
            return;
        state.Complete += AnimationState_Complete;
        state.Start += AnimationState_Start;
    }

    protected virtual void StopListening()
    {
        if (skeletalObject?.AnimationState is not { } state)
            return;
        state.Complete -= AnimationState_Complete;
        state.Start -= AnimationState_Start;
    }

    protected virtual void AnimationState_Start(AnimationState state, int trackIndex) { }

    protected virtual void AnimationState_Complete(AnimationState state, int trackIndex, int loopCount) { }

    public string GetCurrentAnimationName() => skeletalObject?.AnimationName ?? "";

    /// <summary>Plays an animation at once, or so many seconds after the present one began.</summary>
    public void SetCurrentAnimation(string animationName, bool isLooping, float delayTimer = 0)
    {
        // Only exactly 0 replaces what plays; 0.5, or even a negative delay, goes to the queue of
        // track 0.
        if (delayTimer == 0)
            skeletalObject?.AnimationState?.SetAnimation(0, animationName, isLooping);
        else
            skeletalObject?.AnimationState?.AddAnimation(0, animationName, isLooping, delayTimer);
    }
}
