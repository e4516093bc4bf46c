/*
 * Plays the call as one timed sequence: the phone rings and shakes, the handset vanishes as Torvin
 * barks and answers, a voice mumbles back, and the phase ends.
 */
using Engine;

namespace QUIB.Activities.Garage;

/// <summary>The telephone rings in the garage, and Torvin answers.</summary>
public sealed class HobbardGarageTorvinPhoneCallPhase : HobbardGaragePhase
{
    /// <summary>
    /// Delays both the queued "Phone" animation and his spoken answer, so that the two start
    /// together.
    /// </summary>
    const float BarkSeconds = 0.6f;

    /// <summary>To what the caller says.</summary>
    const float SecondsToListen = 0.7f;

    public required SkeletonGraphic torvinSkeletonAnimation;

    /// <summary>Shakes while it rings.</summary>
    public required SceneObject phone;

    /// <summary>Lies on it until he takes it.</summary>
    public required SceneObject handset;

    public float waitTimeToPickUpPhone = 2.5f;
    /// <summary>
    /// Runs from his answer to the end of the phase, listening included: at 5, the caller mumbles
    /// after 4.3 seconds and has 0.7 left.
    /// </summary>
    public float waitTimeAfter = 5;

    protected override IEnumerator<Wait> Play()
    {
        Sounds.PlayCellPhoneRing();
        var ringing = Tween.RotateTo(phone, 5, 0.06f).PingPong();
        yield return Wait.Seconds(waitTimeToPickUpPhone);
        ringing.Cancel();
        // The shaking may be cancelled in mid-swing, with the phone still tilted.
        phone.Transform.LocalAngle = 0;
        handset.SetActive(false);
        Sounds.StopCellPhoneRing();
        Sounds.PlayTorvinBark();
        torvinSkeletonAnimation.AnimationState!.SetAnimation(0, "Phone_Bark", true);
        torvinSkeletonAnimation.AnimationState.AddAnimation(0, "Phone", true, BarkSeconds);
        yield return Wait.Seconds(BarkSeconds);
        Sounds.PlayTorvinAnswersVO();
        yield return Wait.Seconds(waitTimeAfter - SecondsToListen);
        Sounds.PlayMumblyVoiceOnPhone();
        yield return Wait.Seconds(SecondsToListen);
        EndPhase();
    }
}
