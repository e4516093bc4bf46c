using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Says "that's enough": it grows once there is something to be content with, reminds of itself when nothing more comes, and acts
/// once.
/// </summary>
public sealed class SmoothieMakerOkButton : Component
{
    const float GrowSeconds = 0.5f;
    const float PulseAfter = 6;
    const float PulseSeconds = 0.35f;
    const float Pulse = 1.2f;
    const float HandAfter = 10;

    /// <summary>From where the hand comes, in canvas units.</summary>
    const float HandFrom = -100;

    Tween? pulse;
    bool isShown;

    /// <summary>Taps on it at last; without one a <see cref="TutorialOkHandController"/> may do so.</summary>
    public Onboarding? onboarding;

    /// <summary>The child is content. Comes once.</summary>
    public event Action? Pushed;

    public static Signal RequestOkayHandTutorial = new();
    public static Signal StopOkayHandTutorial = new();

    /// <summary>From then on nothing more can be added.</summary>
    public bool WasPushed { get; private set; }

    /// <summary>Something was added: the button shows itself, and waits again before it reminds.</summary>
    public void Offer()
    {
        if (WasPushed)
            return;
        Rest();
        if (!isShown)
        {
            isShown = true;
            Object.SetActive(true);
            Tween.Scale(Object, 1, GrowSeconds).Ease(Ease.OutBack);
        }
        Delay(PulseAfter, PulseOkButton);
        Delay(HandAfter, RequestHandHint);
    }

    public void Push()
    {
        if (WasPushed)
            return;
        WasPushed = true;
        Rest();
        onboarding.OrNone()?.EndOnboarding();
        Tween.CancelAll(Object);
        Tween.Scale(Object, 0, GrowSeconds).Ease(Ease.InBack).OnComplete(() => Object.SetActive(false));
        Pushed.Raise();
    }

    protected override void OnCreate()
    {
        Object.Scaled(0);
        Object.OnClick(Push);
    }

    void PulseOkButton() => pulse = Tween.Scale(Object, Pulse, PulseSeconds).PingPong();

    void RequestHandHint()
    {
        if (!onboarding.Exists())
        {
            RequestOkayHandTutorial.Raise();
            return;
        }
        onboarding.SetHandMotionMode(Onboarding.HandMotionMode.Tap);
        onboarding.SetDraggedItem(null);
        onboarding.SetStartLocation(Transform.Position, HandFrom, HandFrom);
        onboarding.SetEndLocation(Transform.Position);
        onboarding.StartOnboarding();
    }

    void Rest()
    {
        if (pulse != null)
        {
            pulse.Cancel();
            pulse = null;
            Object.Scaled(1);
        }
        CancelDelays();
        StopOkayHandTutorial.Raise();
    }
}
