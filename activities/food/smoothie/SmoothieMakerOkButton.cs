using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Says "that's enough": it comes once there is something to be content with, and acts once.</summary>
public sealed class SmoothieMakerOkButton : Component
{
    const float GrowSeconds = 0.5f;

    /// <summary>The child is content. Comes once.</summary>
    public event Action? Pushed;

    /// <summary>It waits to be pushed.</summary>
    public bool IsOffered { get; private set; }

    /// <summary>From then on nothing more can be added.</summary>
    public bool WasPushed { get; private set; }

    public void Offer()
    {
        if (WasPushed || IsOffered)
            return;
        IsOffered = true;
        Object.SetActive(true);
        Tween.Scale(Object, 1, GrowSeconds).Ease(Ease.OutBack);
    }

    public void Push()
    {
        if (WasPushed)
            return;
        (WasPushed, IsOffered) = (true, false);
        Tween.CancelAll(Object);
        Tween.Scale(Object, 0, GrowSeconds).Ease(Ease.InBack).OnComplete(() => Object.SetActive(false));
        Pushed.Raise();
    }

    protected override void OnCreate()
    {
        Object.Scaled(0);
        Object.OnClick(Push);
    }
}
