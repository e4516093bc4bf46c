using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Zorla, who is glad about everything that the child finds and packs.</summary>
public sealed class ShoppingGameZorlaController : ShoppingFigure
{
    const string celebrationAnimationAlt = "JumpLaugh";
    const string idleAlt = "Idle2";

    /// <summary>Behind the counter she stays on her feet, or they would show above it.</summary>
    const string celebrationAtCounter = "cheer-seated";

    readonly Variety<string> celebrations = new(celebrationAnimation, celebrationAnimationAlt);

    bool isInBaggingPhase;

    protected override string WaitingAnimation => isInBaggingPhase ? idleAlt : idleAnimation;

    string Jump => isInBaggingPhase ? celebrationAtCounter : celebrationAnimationAlt;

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
        SetCurrentAnimation(Jump, isLooping: false);
        SetCurrentAnimation(Jump, isLooping: false, delayTimer: 1);
    }

    void WalkToBasket()
    {
        isInBaggingPhase = true;
        Walk();
    }

    void Celebrate() => React(celebrations.Next() == celebrationAnimation ? celebrationAnimation : Jump);
}
