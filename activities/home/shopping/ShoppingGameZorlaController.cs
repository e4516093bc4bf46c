using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Zorla, who is glad about everything that the child finds and packs.</summary>
public sealed class ShoppingGameZorlaController : SkeletalAnimationController
{
    const string celebrationAnimation = "Laugh";
    const string celebrationAnimationAlt = "JumpLaugh";
    const string idleAlt = "Idle2";

    readonly Variety<string> celebrations = new(celebrationAnimation, celebrationAnimationAlt);

    bool isInBaggingPhase;

    protected override void StartListening()
    {
        base.StartListening();
        ShoppingCollectPhase.ChildStartsWalking += Walk;
        ShoppingCollectPhase.ChildCharacterDoneWalking += Wait;
        ShoppingBagPhase.CharacterStartsWalking += WalkToBasket;
        ShoppingBagPhase.CharacterStopsWalking += Wait;
        ShoppingBagPhase.ItemsPlacedInBag += Celebrate;
        ShoppingBagPhase.OnAllItemsBagged += PlayCelebration;
        ShoppingGameController.CorrectAction += Celebrate;
    }

    protected override void StopListening()
    {
        base.StopListening();
        ShoppingCollectPhase.ChildStartsWalking -= Walk;
        ShoppingCollectPhase.ChildCharacterDoneWalking -= Wait;
        ShoppingBagPhase.CharacterStartsWalking -= WalkToBasket;
        ShoppingBagPhase.CharacterStopsWalking -= Wait;
        ShoppingBagPhase.ItemsPlacedInBag -= Celebrate;
        ShoppingBagPhase.OnAllItemsBagged -= PlayCelebration;
        ShoppingGameController.CorrectAction -= Celebrate;
    }

    protected override void AnimationState_Complete(AnimationState state, int trackIndex, int loopCount)
    {
        if (GetCurrentAnimationName() is celebrationAnimation or celebrationAnimationAlt)
            Wait();
    }

    /// <summary>Jumps, and jumps again if she is not done by then.</summary>
    public void PlayCelebration()
    {
        SetCurrentAnimation(celebrationAnimationAlt, isLooping: false);
        SetCurrentAnimation(celebrationAnimationAlt, isLooping: false, delayTimer: 1);
    }

    void Walk() => SetCurrentAnimation(walkAnimation, isLooping: true);

    void WalkToBasket()
    {
        isInBaggingPhase = true;
        Walk();
    }

    void Wait() => SetCurrentAnimation(isInBaggingPhase ? idleAlt : idleAnimation, isLooping: true);

    void Celebrate() => SetCurrentAnimation(celebrations.Next()!, isLooping: false);
}
