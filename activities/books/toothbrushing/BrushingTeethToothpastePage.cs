/*
 * Waits for a tap on the tube, then plays the squirt and turns the page by itself. LayOut fills
 * the tube again and OnPageRevealed starts the pulses, which schedule themselves until
 * toothpastePressed is set. FinishToothpasting ends the page's task.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>A tube that wants to be squeezed over the chosen brush.</summary>
public sealed class BrushingTeethToothpastePage : LifeskillsReadalongPage
{
    const float SecondsBetweenPulses = 2.6f;

    /// <summary>Shows the chosen brush.</summary>
    public required Image toothBrush;

    public required Button toothPasteButton;
    public required SkeletalAnimationAction toothPasteAnim;

    bool toothpastePressed;
    bool isEmpty;

    public static Signal toothpasteSquirts = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        toothPasteButton.Clicked += FinishToothpasting;
    }

    protected override void LayOut()
    {
        isEmpty = false;
        toothPasteButton.IsInteractable = true;
        toothPasteAnim.PlayAnimation("BrushTeeth4_Idle1_Empty", looping: true);
    }

    protected override void OnPageRevealed()
    {
        base.OnPageRevealed();
        // Between the two calls, because it clears the delays of the base but must not clear the
        // one that PulseToothpaste sets.
        BeginAnew();
        PulseToothpaste();
    }

    /// <summary>
    /// Nothing to propose once the tube is empty, since the turn of the page is then already
    /// scheduled.
    /// </summary>
    protected override Way? NextMove() => isEmpty ? null : new Way.Tap(toothPasteButton.Object);

    void PulseToothpaste()
    {
        if (toothpastePressed)
            return;
        DoublePulse(toothPasteAnim.Object, 0.15f);
        Delay(SecondsBetweenPulses, PulseToothpaste);
    }

    void FinishToothpasting()
    {
        // A second run would raise the signal again and schedule a second turn of the page.
        if (isEmpty)
            return;
        toothPasteAnim.PlayAnimation("BrushTeeth4_Squirt", looping: false);
        toothPasteButton.IsInteractable = false;
        isEmpty = toothpastePressed = true;
        toothpasteSquirts.Raise();
        Delay(2, OnNextButtonPressed);
    }
}
