using Engine;

namespace QUIB.Framework;

/// <summary>A hand that plays its gesture in one place, on call.</summary>
public sealed class OnboardingHand : Component
{
    public required Animator pulse;
    public required Animator hand;

    public void PlayPulse() => pulse.SetTrigger("PulseNoPause");

    public void TapAndHold() => hand.SetTrigger("TapAndHold");

    public void Idle() => hand.SetTrigger("Idle");

    public void HorizontalDrag() => hand.SetTrigger("HorizontalDrag");
}
