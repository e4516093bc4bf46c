/*
 * Turns the collecting phase's signals for the parent into walking and waiting, and names the
 * animation that she plays while she waits.
 */
namespace QUIB.Activities.Shopping;

/// <summary>Zorla's mother, who pushes the cart.</summary>
public sealed class ShoppingGameOdreyAnimator : ShoppingFigure
{
    protected override string WaitingAnimation => "mind-cart";

    protected override void StartListening()
    {
        base.StartListening();
        ShoppingCollectPhase.ParentStartsWalking += Walk;
        ShoppingCollectPhase.ParentCharacterDoneWalking += Wait;
    }
}
