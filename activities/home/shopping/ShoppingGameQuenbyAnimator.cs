using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Quenby, who laughs about every right number.</summary>
public sealed class ShoppingGameQuenbyAnimator : SkeletalAnimationController
{
    const string celabrationAnimation = "Laugh";
    const string walkoutAnimation = "WalkCycle";

    bool isAtRegister;

    /// <summary>Comes after every two steps.</summary>
    public static event Action? OnWalkOutComplete;

    protected override void StartListening()
    {
        base.StartListening();
        ShoppingCountPhase.CharacterEnter += Walk;
        ShoppingCountPhase.CharacterDoneWalking += Arrive;
        ShoppingCountPhase.CharacterStartsLeaving += Walk;
        ShoppingGameController.OnCorrectRegisterEntry += Laugh;
    }

    protected override void StopListening()
    {
        base.StopListening();
        ShoppingCountPhase.CharacterEnter -= Walk;
        ShoppingCountPhase.CharacterDoneWalking -= Arrive;
        ShoppingCountPhase.CharacterStartsLeaving -= Walk;
        ShoppingGameController.OnCorrectRegisterEntry -= Laugh;
    }

    protected override void AnimationState_Complete(AnimationState state, int trackIndex, int loopCount)
    {
        if (GetCurrentAnimationName() == celabrationAnimation)
            Wait();
        else if (GetCurrentAnimationName() == walkoutAnimation)
            OnWalkOutComplete.Raise();
    }

    void Walk()
    {
        isAtRegister = false;
        SetCurrentAnimation(walkAnimation, isLooping: true);
    }

    void Arrive()
    {
        isAtRegister = true;
        Wait();
    }

    void Wait() => SetCurrentAnimation(idleAnimation, isLooping: true);

    void Laugh()
    {
        if (isAtRegister)
            SetCurrentAnimation(celabrationAnimation, isLooping: false);
    }
}
