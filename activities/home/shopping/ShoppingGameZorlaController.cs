using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Zorla, who is glad about everything that the child finds and packs.</summary>
public sealed class ShoppingGameZorlaController : ShoppingFigure
{
    const string celebrationAnimationAlt = "JumpLaugh";
    const string idleAlt = "Idle2";

    readonly Variety<string> celebrations = new(celebrationAnimation, celebrationAnimationAlt);

    bool isInBaggingPhase;

    protected override string WaitingAnimation => isInBaggingPhase ? idleAlt : idleAnimation;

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

    /// <summary>Jumps for joy, and once more.</summary>
    public void PlayCelebration()
    {
        SetCurrentAnimation(celebrationAnimationAlt, isLooping: false);
        SetCurrentAnimation(celebrationAnimationAlt, isLooping: false, delayTimer: 1);
    }

    void WalkToBasket()
    {
        isInBaggingPhase = true;
        Walk();
    }

    void Celebrate() => React(celebrations.Next()!);
}
