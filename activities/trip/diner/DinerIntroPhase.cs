using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>The motor-home comes along the road and stops at the diner.</summary>
public sealed class DinerIntroPhase : DinerPhase
{
    const float SecondsToDrive = 1;
    const float DriveSeconds = 2.4f;
    const float SecondsToLook = 2;

    public required Vehicle motorhome;
    public required float endLocation;

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(SecondsToDrive);
        Sounds.PlayMotorHomeDriving();
        motorhome.Figure.AnimationName = "Driving";
        Tween.AnchoredX(motorhome.Object, endLocation, DriveSeconds).Ease(Ease.OutSine);
        yield return Wait.Seconds(DriveSeconds);
        Sounds.StopMotorHomeDriving();
        Sounds.PlayMotorHomeStop();
        motorhome.Figure.AnimationState!.PlayOnce("Braking Quickly", "Idle");
        Sounds.PlayZorlaDinerBreakfastVO();
        yield return Wait.Seconds(SecondsToLook);
        yield return Wait.Until(() => !Sounds.IsSpeaking);
        EndPhase();
    }
}
