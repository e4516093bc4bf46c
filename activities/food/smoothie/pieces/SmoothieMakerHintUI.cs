using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Something that can be pointed at. While a child drags it, the hint points at where it belongs. One thing has a hint at a time.
/// </summary>
public abstract class SmoothieMakerHintUI : Component
{
    SceneObject? hintAnimation;

    /// <summary>Where it is to be dropped.</summary>
    public SceneObject? hintTarget;

    public bool HintNoLongerNeeded;

    public static Signal OnHintStart = new();
    public static Signal OnHintComplete = new();

    public bool IsHintActive { get; private set; }

    public bool IsOnScreen
    {
        get
        {
            var place = Camera.Showing(Object).ToScreen(Transform.Position);
            return place.X > 0 && place.X < Screen.Width && place.Y > 0 && place.Y < Screen.Height;
        }
    }

    public void ShowHint()
    {
        if (IsHintActive)
            return;
        if (HintNoLongerNeeded)
        {
            HideHint();
            return;
        }
        hintAnimation ??= HintHand.Blueprint.CopyTo(Object);
        hintAnimation.SetActive(true);
        // Others hide theirs on this.
        OnHintStart.Raise();
        IsHintActive = true;
    }

    public void HideHint()
    {
        hintAnimation.OrNone()?.SetActive(false);
        IsHintActive = false;
    }

    protected void HintOnMe() => PutHintOn(Object);

    protected void HintOnTarget()
    {
        if (hintTarget.Exists() && hintAnimation?.Parent != hintTarget)
            PutHintOn(hintTarget);
    }

    protected override void OnCreate()
    {
        OnHintStart += HintStarted;
        OnHintComplete += HintComplete;
    }

    protected static void EndHints() => OnHintComplete.Raise();

    void HintStarted()
    {
        if (IsHintActive)
            HintComplete();
    }

    void HintComplete()
    {
        HideHint();
        HintOnMe();
    }

    void PutHintOn(SceneObject place)
    {
        if (!hintAnimation.Exists())
            return;
        hintAnimation.SetParent(place, keepWorld: false);
        hintAnimation.MoveToFront();
    }
}
