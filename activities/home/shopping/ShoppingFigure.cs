using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>
/// Somebody in the shop: walks, waits, feels with the child, and laughs when touched, or waves while somebody speaks.
/// </summary>
public abstract class ShoppingFigure : SkeletalAnimationController, IPointerClick
{
    protected const string celebrationAnimation = "Laugh";

    /// <summary>Heard after a touch.</summary>
    public required AudioSource laugh;

    /// <summary>Heard with a wave.</summary>
    AudioSource? pop;

    protected virtual string WaitingAnimation => idleAnimation;

    bool IsWalking => GetCurrentAnimationName() == walkAnimation;

    protected void Walk() => SetCurrentAnimation(walkAnimation, isLooping: true);

    protected void Wait() => SetCurrentAnimation(WaitingAnimation, isLooping: true);

    /// <summary>Acts once, then waits again. Nobody stops on the way for it.</summary>
    protected void React(string animation)
    {
        if (!IsWalking)
            SetCurrentAnimation(animation, isLooping: false);
    }

    protected override void AnimationState_Complete(AnimationState state, int trackIndex, int loopCount)
    {
        if (!IsWalking && GetCurrentAnimationName() != WaitingAnimation)
            Wait();
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        var listens = Scenes.Find<ShoppingGameSoundBank>()!.IsSpeaking;
        Burst.At(Object, pointer.World, Burst.Touch);
        React(listens ? "Wave" : celebrationAnimation);
        (listens ? pop ??= Object.Sound("games/pop3") : laugh).Play();
    }
}
