using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>Zorla's mother, who pushes the cart.</summary>
public sealed class ShoppingGameOdreyAnimator : SkeletalAnimationController
{
    protected override void StartListening()
    {
        base.StartListening();
        ShoppingCollectPhase.ParentStartsWalking += Walk;
        ShoppingCollectPhase.ParentCharacterDoneWalking += Wait;
    }

    protected override void StopListening()
    {
        base.StopListening();
        ShoppingCollectPhase.ParentStartsWalking -= Walk;
        ShoppingCollectPhase.ParentCharacterDoneWalking -= Wait;
    }

    void Walk() => SetCurrentAnimation(walkAnimation, isLooping: true);

    void Wait() => SetCurrentAnimation(idleAnimation, isLooping: true);
}
