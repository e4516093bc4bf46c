/*
 * Lets a child pick a toothbrush and passes its picture on to the pages that show it later.
 * OnCreate records where the cup and the brushes stand, and LayOut puts them back there, since
 * choosing moves both. OnPageRevealed starts pulses that repeat until SelectToothBrush sets
 * brushHasBeenSelected. The choice then turns the page by itself after a delay, without the next
 * button.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>A cup of toothbrushes. The one that is chosen stays for the rest of the book.</summary>
public sealed class BrushingTeethSelectABrushPage : LifeskillsReadalongPage
{
    const float SecondsBetweenPulses = 5;
    const float SecondsToTurn = 2;

    /// <summary>World units; far below the page.</summary>
    const float CupDrops = 50;

    public required SceneObject cup;
    public required BrushingTeethToothpastePage nextPage;
    public required BrushingTeethBrushingPage brushingPage;

    /// <summary>One more place where the chosen brush is seen.</summary>
    public Image? middlePageBrush;

    /// <summary>
    /// Shares its index with flippyBrushes, brushPosition and brushRotation, so a change of order
    /// here must be made in flippyBrushes too.
    /// </summary>
    public required List<Button> toothbrushes;

    /// <summary>The same brushes, lying.</summary>
    public required List<Sprite?> flippyBrushes;

    /// <summary>For the chosen one.</summary>
    public required Particles stars;

    Vector3 cupPosition;
    /// <summary>
    /// Measured inside the parent that each brush has at creation; LayOut applies them with the cup
    /// as parent.
    /// </summary>
    Vector3[] brushPosition = [];
    float[] brushRotation = [];
    bool brushHasBeenSelected;

    public static Signal brushSelected = new();
    public static Signal brushMovementCompletes = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        cupPosition = cup.Transform.LocalPosition;
        brushPosition = [.. toothbrushes.Select(brush => brush.Transform.LocalPosition)];
        brushRotation = [.. toothbrushes.Select(brush => brush.Transform.LocalAngle)];
        foreach (var brush in toothbrushes)
            brush.Clicked += () => SelectToothBrush(brush);
    }

    protected override void LayOut()
    {
        brushHasBeenSelected = false;
        stars.Object.SetActive(false);
        Tween.CancelAll(cup);
        cup.Transform.LocalPosition = cupPosition;
        for (var i = 0; i < toothbrushes.Count; i++)
        {
            var brush = toothbrushes[i];
            Tween.CancelAll(brush.Object);
            brush.IsInteractable = true;
            // The chosen brush was moved out of the cup. It has to be back inside before its local
            // place is set, or that place would be measured from another parent.
            brush.Object.SetParent(cup);
            brush.Object.MoveToBack();
            (brush.Transform.LocalPosition, brush.Transform.LocalAngle) = (brushPosition[i], brushRotation[i]);
            // A pulse that was cancelled halfway leaves the brush enlarged.
            brush.Transform.UniformScale = 1;
        }
    }

    protected override void OnPageRevealed()
    {
        base.OnPageRevealed();
        // Also cancels the next button's pulse that the base call has scheduled, and so must come
        // before PulseBrushes schedules its own repeat.
        BeginAnew();
        PulseBrushes();
    }

    /// <summary>
    /// Any brush would do, so the first is proposed; after the choice nothing is left to do, as the
    /// page turns by itself.
    /// </summary>
    protected override Way? NextMove() => brushHasBeenSelected ? null : new Way.Tap(toothbrushes[0].Object);

    void PulseBrushes()
    {
        if (brushHasBeenSelected)
            return;
        // Brush i starts at 0.5 * i. A double pulse takes 4 * 0.15 = 0.6 seconds, so each begins
        // just before the one ahead has finished.
        for (var i = 0; i < toothbrushes.Count; i++)
            DoublePulse(toothbrushes[i].Object, 0.5f * i);
        Delay(SecondsBetweenPulses, PulseBrushes);
    }

    void SelectToothBrush(Button brush)
    {
        brushSelected.Raise();
        brushHasBeenSelected = true;
        var lying = flippyBrushes[toothbrushes.IndexOf(brush)];
        // The brushing page has two pictures of the brush, at rest and at the teeth, and both must
        // match.
        nextPage.toothBrush.Sprite = brushingPage.RestingPicture.Sprite = brushingPage.BrushPicture.Sprite = lying;
        if (middlePageBrush != null)
            middlePageBrush.Sprite = lying;
        // Includes the chosen one: a second choice would schedule another turn of the page.
        foreach (var other in toothbrushes)
            other.IsInteractable = false;

        // Out of the cup, or it would sink along with it.
        brush.Object.SetParent(cup.Parent);
        Tween.Anchored(brush.Object, Vector2.Zero, 0.5f).Ease(Ease.OutCubic);
        // The turn takes 0.95 seconds and the move only 0.5, so the end of the turn marks the
        // arrival.
        Tween.RotateTo(brush.Object, 0, 0.95f).Ease(Ease.InCubic).OnComplete(() =>
        {
            stars.Object.SetActive(true);
            brushMovementCompletes.Raise();
        });
        Tween.MoveY(cup, cup.Transform.Y - CupDrops, 1.5f);
        // Leaves time for the cup, which is gone after 1.5 seconds.
        Delay(SecondsToTurn, OnNextButtonPressed);
    }
}
