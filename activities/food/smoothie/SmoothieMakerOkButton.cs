using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Says "that's enough": it comes with the first thing that was added, and acts once.</summary>
public sealed class SmoothieMakerOkButton : Component
{
    const float GrowSeconds = 0.5f;

    /// <summary>So long after the last thing it asks whether that was all.</summary>
    const float SecondsToPulse = 6;

    const float Pulse = 1.2f;
    const float PulseSeconds = 0.35f;

    /// <summary>Nothing more was added for a while: the button asks whether that was all.</summary>
    public static Signal Asked = new();

    /// <summary>The child is content. Comes once.</summary>
    public event Action? Pushed;

    /// <summary>It waits to be pushed.</summary>
    public bool IsOffered { get; private set; }

    /// <summary>Nothing more was added for a while.</summary>
    public bool IsPulsing { get; private set; }

    /// <summary>From then on nothing more can be added.</summary>
    public bool WasPushed { get; private set; }

    /// <summary>To be called with each thing that is added.</summary>
    public void Offer()
    {
        if (WasPushed)
            return;
        CancelDelay(nameof(PulseOkButton));
        Delay(SecondsToPulse, PulseOkButton);
        if (IsOffered && !IsPulsing)
            return;
        (IsOffered, IsPulsing) = (true, false);
        Object.SetActive(true);
        Tween.CancelAll(Object);
        Tween.Scale(Object, 1, GrowSeconds).Ease(Ease.OutBack);
    }

    public void Push()
    {
        if (WasPushed)
            return;
        (WasPushed, IsOffered, IsPulsing) = (true, false, false);
        CancelDelay(nameof(PulseOkButton));
        Tween.CancelAll(Object);
        Tween.Scale(Object, 0, GrowSeconds).Ease(Ease.InBack).OnComplete(() => Object.SetActive(false));
        Pushed.Raise();
    }

    protected override void OnCreate()
    {
        Object.Scaled(0);
        Object.OnClick(Push);
    }

    void PulseOkButton()
    {
        IsPulsing = true;
        Asked.Raise();
        Tween.Scale(Object, Pulse, PulseSeconds).Ease(Ease.InOutSine).PingPong();
    }
}
