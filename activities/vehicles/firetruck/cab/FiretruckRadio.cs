/*
 * Tells the controller that the radio is on with each tap, and never turns it off here. PlayRadio
 * then starts Tune, which moves the needle back and forth while the button shows its lit sprite.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Each tap finds another station: the needle looks for it.</summary>
public sealed class FiretruckRadio : FiretruckInteractible
{
    public required Image buttonImage;

    /// <summary>The needle on the scale.</summary>
    public required SceneObject radioPin;

    public required Sprite? onSprite;
    public required Sprite? offSprite;

    public override void OnClick()
    {
        PlayRadio();
        TellHint();
    }

    public void PlayRadio()
    {
        Controller.RadioToggled(true);
        // An older Tune would go on moving the needle and put the button out too early.
        StopRoutines();
        Run(Tune());
    }

    IEnumerator<Wait> Tune()
    {
        Tween.CancelAll(radioPin);
        buttonImage.Sprite = onSprite;
        var chance = Game.Chance;
        var start = float.Lerp(-10, 10, chance.NextSingle());
        // At least 32 to the right of both start and zero: start -10 gives 32 to 64, start 10
        // gives 42 to 74.
        var target = MathF.Max(start, 0) + float.Lerp(32, 64, chance.NextSingle());
        radioPin.Transform.AnchoredX = start;
        foreach (var (to, seconds) in new[] { (target, 0.25f), (start, 0.25f), (target, 0.25f), (target / 2, 0.15f),
            (target, 0.15f), (target / 2, 0.15f) })
        {
            Tween.AnchoredX(radioPin, to, seconds);
            yield return Wait.Seconds(seconds);
        }
        buttonImage.Sprite = offSprite;
    }
}
