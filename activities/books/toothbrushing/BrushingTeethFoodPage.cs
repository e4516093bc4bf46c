/*
 * Lets a child tap snacks and answers good and bad ones differently. OnCreate ties each button to
 * one of two handlers, LayOut makes the snacks visible and tappable, and OnPageRevealed starts the
 * pulses that call for a tap. The first tap on any snack ends the pulses through userInteracted,
 * but only a good one brings in the next button. A snack that has been tapped is switched off, and
 * that state also tells which good ones are left.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>Six snacks, four of them good for teeth. These are eaten up; the other two only shake.</summary>
public sealed class BrushingTeethFoodPage : LifeskillsReadalongPage
{
    const float SecondsBetweenPulses = 7;
    const float FadeSeconds = 0.25f;

    public required Button orange;
    public required Button banana;
    public required Button cake;
    public required Button apple;
    public required Button butter;
    public required Button carrot;

    bool userInteracted;

    public static Signal goodSnackSelected = new();
    public static Signal badSnackSelected = new();

    /// <summary>In the order in which they call.</summary>
    Button[] Snacks => [orange, banana, cake, apple, butter, carrot];

    /// <summary>
    /// Decides which handler a snack gets, what NextMove proposes and when the table is cleared. A
    /// snack added here must be in Snacks too, or it gets no handler.
    /// </summary>
    Button[] GoodOnes => [orange, banana, apple, carrot];

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var snack in Snacks)
            snack.Clicked += GoodOnes.Contains(snack) ? () => OnGoodSnackPressed(snack) : () => OnBadSnackPressed(snack);
    }

    protected override void LayOut()
    {
        foreach (var snack in Snacks)
        {
            // White is opaque, so this also brings back a snack that was faded out when eaten.
            Picture(snack).Colour = Colour.White;
            SwitchOn(snack, true);
            HideEffect(snack.Object);
        }
    }

    protected override void OnPageRevealed()
    {
        base.OnPageRevealed();
        // Must stand between its neighbours: it cancels the pulse of the next button that the base
        // call has just scheduled, and would cancel the repeat that PulseItems schedules.
        BeginAnew();
        PulseItems();
    }

    /// <summary>
    /// Proposes the first good snack that can still be tapped, so after orange it is banana; once
    /// all four are eaten, the base decides.
    /// </summary>
    protected override Way? NextMove() =>
        Array.Find(GoodOnes, snack => snack.IsInteractable) is { } next ? new Way.Tap(next.Object) : base.NextMove();

    void PulseItems()
    {
        if (userInteracted)
            return;
        for (var i = 0; i < Snacks.Length; i++)
        {
            // A wave: snack i starts at 0.25 * i and takes 0.4 seconds. The last, i = 5, runs from
            // 1.25 to 1.65, long before the next round at 7.
            Tween.Scale(Snacks[i].Object, new Vector3(1.2f, 1.35f, 1), 0.2f).After(0.25f * i);
            Tween.Scale(Snacks[i].Object, 1, 0.2f).Ease(Ease.InBack).After(0.25f * i + 0.2f);
        }
        Delay(SecondsBetweenPulses, PulseItems);
    }

    void OnGoodSnackPressed(Button snack)
    {
        goodSnackSelected.Raise();
        userInteracted = true;
        // Does nothing if the button is already showing, so each good snack may call it.
        RevealNextButton();
        ShowEffect(snack.Object);
        SwitchOn(snack, false);
        // The three steps follow each other without a gap, at 0, 0.1 and 0.3 seconds; the fade
        // waits for their end at 0.45.
        Tween.Scale(snack.Object, new Vector3(1, 1.35f, 1), 0.1f).Ease(Ease.InCubic);
        Tween.Scale(snack.Object, new Vector3(1.2f, 0.9f, 1), 0.2f).Ease(Ease.InOutCirc).After(0.1f);
        Tween.Scale(snack.Object, 1, 0.15f).Ease(Ease.OutCirc).After(0.3f);
        Tween.Alpha(Picture(snack), 0, FadeSeconds).After(0.45f);
        // The tapped snack is already off, so this finds only those still to be eaten. After the
        // fourth the two others go as well.
        if (Array.Exists(GoodOnes, other => other.IsInteractable))
            return;
        foreach (var other in new[] { cake, butter })
        {
            // One that was tapped earlier is off already but still visible, so both are treated
            // alike.
            SwitchOn(other, false);
            Tween.Alpha(Picture(other), 0, FadeSeconds);
        }
    }

    void OnBadSnackPressed(Button snack)
    {
        badSnackSelected.Raise();
        userInteracted = true;
        SwitchOn(snack, false);
        // Read before the shake, which goes 5 to the right, 5 to the left and back to this place.
        // While the snack is off, no further tap can read a shifted one.
        var x = snack.Transform.LocalX;
        Tween.Scale(snack.Object, new Vector3(1.1f, 0.7f, 1), 0.15f).Ease(Ease.OutCirc);
        Tween.Scale(snack.Object, 1, 0.3f).Ease(Ease.InOutCirc).After(0.15f);
        Tween.LocalX(snack.Object, x + 5, 0.1f).Ease(Ease.InCubic).After(0.15f);
        Tween.LocalX(snack.Object, x - 5, 0.15f).Ease(Ease.InOutCirc).After(0.25f);
        Tween.LocalX(snack.Object, x, 0.1f).Ease(Ease.OutCirc).After(0.4f);
    }

    /// <summary>Taps on one that has had its turn go to the table, which answers them.</summary>
    static void SwitchOn(Button snack, bool isOn) => snack.IsInteractable = Picture(snack).CatchesTouch = isOn;

    static Image Picture(Button snack) => snack.Get<Image>()!;
}
