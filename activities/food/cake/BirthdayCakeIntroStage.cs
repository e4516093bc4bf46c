/*
 * Lets Zorla enter after a short wait, then raises StageComplete, on which the game controller
 * shows the stage that the kept cake has reached.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Zorla pops up behind the table.</summary>
public sealed class BirthdayCakeIntroStage : Component
{
    const float SecondsToEnter = 1;
    const float SecondsToWelcome = 3;

    /// <summary>Until she has ducked behind the table.</summary>
    const float SecondsToDuck = 0.2f;

    public required SkeletalAnimationAction zorlaAnimation;

    public static Signal StageComplete = new();

    protected override void OnStart() => Delay(SecondsToEnter, Intro);

    public void Intro()
    {
        var zorla = zorlaAnimation.mySkeleton!;
        zorla.TimeScale = 1;
        Delay(SecondsToDuck, () => zorla.Alpha = 1);
        zorlaAnimation.PlayAnimationSequence(["Zorla_Enter", "Zorla_Idle"], loopEnd: true);
        // Runs by the clock because the idle animation loops without end: the stage completes 1 +
        // 3 = 4 seconds after its start.
        Delay(SecondsToWelcome, Continue);
    }

    public void Continue() => StageComplete.Raise();
}
