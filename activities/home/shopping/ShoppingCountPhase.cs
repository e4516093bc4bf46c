/*
 * Brings one figure to the register when the phase opens and takes it away when the phase closes,
 * with signals around both walks. EndPhase only starts the way out; base.EndPhase follows once the
 * walk is over, so a caller gets control back while the phase is still going on.
 */
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>Quenby comes to her register, and leaves it when all is counted.</summary>
public sealed class ShoppingCountPhase : ShoppingPhase
{
    /// <summary>From where she stands.</summary>
    const float PlaceOutside = 2000;
    const float SecondsToLeave = 3;
    const float SecondsBefore = 0.1f;

    public required SceneObject? quenbyCharacterTransform;

    /// <summary>Seconds of her way in.</summary>
    public float introCharacterWalkSpeed = 1.45f;

    public override ShoppingPhaseType Type => ShoppingPhaseType.CashRegister;

    public static Signal CharacterEnter = new();
    public static Signal CharacterDoneWalking = new();
    public static Signal CharacterStartsLeaving = new();
    public static Signal CharacterLeaves = new();

    public override void EndPhase() => Run(PlayOutroAnimation());

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(SecondsBefore);
        CharacterEnter.Raise();
        if (quenbyCharacterTransform is { } quenby)
            Tween.LocalX(quenby, 0, introCharacterWalkSpeed).OnComplete(() => CharacterDoneWalking.Raise());
    }

    IEnumerator<Wait> PlayOutroAnimation()
    {
        yield return Wait.Seconds(SecondsBefore);
        if (quenbyCharacterTransform is { } quenby)
        {
            CharacterStartsLeaving.Raise();
            Tween.LocalX(quenby, PlaceOutside, SecondsToLeave);
            yield return Wait.Seconds(SecondsToLeave);
        }
        // Raised without a figure too, then about 0.1 seconds after EndPhase was called;
        // CharacterStartsLeaving is left out in that case.
        CharacterLeaves.Raise();
        base.EndPhase();
    }
}
