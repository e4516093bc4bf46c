using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>Somebody takes a seat as soon as their chair is tapped. The chair calls until then.</summary>
public sealed class BrushingTeethChairPage : LifeskillsReadalongPage
{
    const float SecondsBetweenHints = 5;
    const float LeapSeconds = 0.5f;
    const float LeapHeight = 180;

    public required Button chairButton;

    /// <summary>Stars around the chair.</summary>
    public required Particles hint;

    public required SkeletonGraphic Sitter;

    /// <summary>Where they sit.</summary>
    public required SceneObject Seat;

    /// <summary>The chair has been tapped.</summary>
    bool interacted;

    protected override void OnPageRevealed()
    {
        // As if somebody had touched it: it hops.
        chairButton.Clicked -= ChairClicked;
        chairButton.Click();
        chairButton.Clicked += ChairClicked;
        Delay(2.5f, ShowHint);
        Delay(0.1f, ShowHintNonRecurse);
        Delay(0.9f, ShowHintNonRecurse);
        base.OnPageRevealed();
    }

    protected override Way? NextMove() => interacted ? base.NextMove() : new Way.Tap(chairButton.Object);

    public void ChairClicked()
    {
        if (interacted)
            return;
        interacted = true;
        Sitter.AnimationName = "cheer";
        Leap.To(Sitter.Object, Seat.Transform.LocalPosition, LeapSeconds, LeapHeight)
            .OnComplete(() => Sitter.AnimationName = "sit");
    }

    void ShowHint()
    {
        if (interacted)
            return;
        ShowHintNonRecurse();
        Delay(SecondsBetweenHints, ShowHint);
    }

    void ShowHintNonRecurse()
    {
        hint.Object.SetActive(true);
        hint.Play();
    }
}
