using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>A clock on the wall that shows how much of a time is over, and throbs in its last three seconds.</summary>
public sealed class TidyUpClock : Component
{
    const float UsualSeconds = 10;
    const float PulseSeconds = 0.25f;

    /// <summary>How much larger it grows with three, two and one seconds left.</summary>
    static readonly float[] Pulses = [1.05f, 1.1f, 1.2f];

    int pulsed;

    public required SceneObject clockHand;
    public required SkeletalAnimationAction clockAnimation;

    public void Reset()
    {
        pulsed = 0;
        UpdateClockTime(0, UsualSeconds);
        clockAnimation.PlayAnimation("Clock_Idle", looping: true);
    }

    /// <param name="fraction">How much of the time is over, from 0 to 1.</param>
    /// <param name="totalTime">All of it, in seconds.</param>
    public void UpdateClockTime(float fraction, float totalTime)
    {
        clockHand.Transform.LocalAngle = fraction * 360;
        // One at a time, also when the clock was set forward.
        if (pulsed < Pulses.Length && totalTime * (1 - fraction) < Pulses.Length - pulsed)
            Pulse(Pulses[pulsed++]);
    }

    public void PlayCuckooAnimation() => clockAnimation.PlayAnimation("Clock_Animate", looping: false);

    void Pulse(float growth)
    {
        var it = clockAnimation.Object;
        var scale = it.Transform.LocalScale;
        Tween.Scale(it, scale * growth, PulseSeconds).Ease(Ease.OutQuad);
        Tween.Scale(it, scale, PulseSeconds).Ease(Ease.InQuad).After(PulseSeconds);
    }
}
