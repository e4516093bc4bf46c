/*
 * Plays the phone call on a fixed timetable: the spoken line, the dialing animation with two key
 * sounds, a moment of listening, then the phone pose in a loop. With the default times this takes
 * 5 + 0.2 + 0.15 + 1 = 6.35 seconds.
 */
using Engine;

namespace QUIB.Activities.Garage;

/// <summary>Bramwick tells what has happened, and dials.</summary>
public sealed class HobbardGarageIntroPhase : HobbardGaragePhase
{
    const float SecondsBetweenKeys = 0.15f;
    const float SecondsToListen = 1;

    public required SkeletonGraphic bramwickSkeletonAnimation;

    /// <summary>Seconds from the first move of his finger to the first key.</summary>
    public float dialTimeDelay = 0.2f;

    /// <summary>
    /// Play waits for these seconds and not for the end of the sound, so a longer recording needs a
    /// larger value.
    /// </summary>
    public float introVODuration = 5;

    protected override IEnumerator<Wait> Play()
    {
        Sounds.PlayBramwickCallsGarageVO();
        yield return Wait.Seconds(introVODuration);
        bramwickSkeletonAnimation.AnimationState!.SetAnimation(0, "Idle_Dialing", false);
        yield return Wait.Seconds(dialTimeDelay);
        Sounds.PlayPhoneButton();
        yield return Wait.Seconds(SecondsBetweenKeys);
        Sounds.PlayPhoneButton();
        yield return Wait.Seconds(SecondsToListen);
        bramwickSkeletonAnimation.AnimationState!.SetAnimation(0, "Idle_Phone", true);
        EndPhase();
    }
}
