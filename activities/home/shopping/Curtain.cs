/*
 * Turns a cloth opaque at once and then fades it out, as the characters leave the collecting phase
 * and as the basket phase begins. Both static signals end in Open, and PhaseStarted passes over
 * the other phases.
 */
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>Softens the way from one room of the shop to the next.</summary>
public sealed class Curtain : Component
{
    const float Seconds = 0.6f;

    public required Image cloth;

    protected override void OnCreate()
    {
        cloth.Alpha = 0;
        ShoppingCollectPhase.CharactersLeft += Open;
        ShoppingGameController.OnPhaseTransition += PhaseStarted;
    }

    void PhaseStarted(ShoppingPhaseType phase)
    {
        if (phase == ShoppingPhaseType.Basket)
            Open();
    }

    void Open()
    {
        cloth.Alpha = 1;
        Tween.Alpha(cloth, 0, Seconds).Ease(Ease.InOutSine);
    }
}
