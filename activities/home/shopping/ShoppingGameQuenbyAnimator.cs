/*
 * Lets Quenby walk and wait on the signals of the counting phase, and react to right and wrong
 * numbers at the register. It also reports each finished round of her walk.
 */
using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>Quenby, who laughs about every right number and wonders about the others.</summary>
public sealed class ShoppingGameQuenbyAnimator : ShoppingFigure
{
    /// <summary>Comes after every two steps.</summary>
    public static Signal OnWalkOutComplete = new();

    protected override void StartListening()
    {
        base.StartListening();
        ShoppingCountPhase.CharacterEnter += Walk;
        ShoppingCountPhase.CharacterDoneWalking += Wait;
        ShoppingCountPhase.CharacterStartsLeaving += Walk;
        ShoppingGameController.OnCorrectRegisterEntry += Laugh;
        ShoppingGameController.OnIncorrectRegisterEntry += Wonder;
    }

    protected override void AnimationState_Complete(AnimationState state, int trackIndex, int loopCount)
    {
        base.AnimationState_Complete(state, trackIndex, loopCount);
        // Only the walk counts; a finished laugh raises nothing. Coming in is not told apart from
        // leaving, so the signal is raised on both ways.
        if (GetCurrentAnimationName() == walkAnimation)
            OnWalkOutComplete.Raise();
    }

    void Laugh() => React(celebrationAnimation);

    void Wonder() => React("ooo");
}
