/*
 * Plays the arrival as one timed routine: the motor-home rolls in while the driving sound and
 * Zorla's line start together, then it brakes, and the end of the phase lets DinerGameController
 * start the cooking.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>The motor-home comes along the road and stops at the diner.</summary>
public sealed class DinerIntroPhase : DinerPhase
{
    const float SecondsToDrive = 0.4f;
    const float DriveSeconds = 2.4f;
    const float SecondsToLook = 1.2f;

    public required Vehicle motorhome;
    public required float endLocation;

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(SecondsToDrive);
        Sounds.PlayMotorHomeDriving();
        Sounds.PlayZorlaDinerBreakfastVO();
        motorhome.Figure.AnimationName = "Driving";
        Tween.AnchoredX(motorhome.Object, endLocation, DriveSeconds).Ease(Ease.OutSine);
        yield return Wait.Seconds(DriveSeconds);
        Sounds.StopMotorHomeDriving();
        Sounds.PlayMotorHomeStop();
        motorhome.Figure.AnimationState!.PlayOnce("Braking Quickly", "Idle");
        yield return Wait.Seconds(SecondsToLook);
        // The line began with the drive, so 2.4 + 1.2 = 3.6 seconds of it have passed; a longer
        // one is heard out.
        yield return Wait.Until(() => !Sounds.IsSpeaking);
        EndPhase();
    }
}
