/*
 * Runs the repair chapter. Play applies the problems, then waits in one guided step until
 * brokenCar has no NextProblem, praises and ends the phase. Beside it, the routine kept in telling
 * speaks the line for each new step. A part brought too early makes Correct put that problem first
 * and start the telling afresh.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Two things are wrong with the car, and the child repairs them in any order.</summary>
public sealed class HobbardGarageFixPhase : HobbardGaragePhase
{
    const float SecondsToPraise = 3;
    const float SecondsToLook = 0.6f;

    Routine? telling;

    public required HobbardGarageBrokenCar brokenCar;

    protected override IEnumerator<Wait> Play()
    {
        brokenCar.ApplyProblems();
        foreach (var problem in brokenCar.actualCarProblems.OfType<HobbardGarageProblemReplacePart>())
            problem.TriedTooSoon += Correct;
        SayNext(Sounds.PlayFixInstructionVO, () => brokenCar.NextProblem == null);
        telling = Run(TellWhatComes());
        yield return tutorial.Guide(new GameStep
        {
            IsDone = () => brokenCar.NextProblem == null,
            NextMove = () => brokenCar.NextProblem?.NextMove,
            Say = () => Sounds.PlayRepairVO(brokenCar.NextProblem!.Words),
        });
        telling.Stop();
        yield return Wait.Seconds(SecondsToLook);
        Sounds.PlayCongratFixedCarVO();
        yield return Wait.Seconds(SecondsToPraise);
        EndPhase();
    }

    /// <summary>Shows and says at once what comes before that.</summary>
    void Correct(HobbardGarageProblem problem)
    {
        brokenCar.PutFirst(problem);
        tutorial.ShowMove();
        telling?.Stop();
        // Without a fresh start, the old routine would stay silent if the words had not changed,
        // as when this problem came first already.
        telling = Run(TellWhatComes());
    }

    /// <summary>Torvin says what is wrong, and what to do after each step.</summary>
    IEnumerator<Wait> TellWhatComes()
    {
        while (brokenCar.NextProblem != null)
        {
            yield return Wait.Seconds(SecondsToLook);
            yield return Wait.Until(() => !Sounds.IsSpeaking);
            // Asked anew, because the child may have repaired the last thing during the two waits.
            if (brokenCar.NextProblem?.Words is not { } words)
                break;
            Sounds.PlayRepairVO(words);
            // Words change within one problem too, for instance from engineDinoVO1 to
            // engineDinoVO2. Null also counts as a change, and then ends the loop.
            yield return Wait.Until(() => brokenCar.NextProblem?.Words != words);
        }
    }
}
