/*
 * Honks through the controller on each tap, with a short squeeze of the horn as its answer.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The horn in the middle of the steering wheel.</summary>
public sealed class FiretruckHorn : FiretruckInteractible
{
    static readonly Colour overlay = new(0.8f, 0.8f, 0.8f);

    public required Image image;

    public override void OnClick()
    {
        Controller.Honk();
        Press();
        TellHint();
    }

    void Press()
    {
        // Scale steps still waiting from an earlier tap would mix with these: 0.9, then 1.1, then
        // 1, over 0.2 seconds.
        Tween.CancelAll(Object);
        image.Colour = overlay;
        Tween.Scale(Object, 0.9f, 0.05f);
        Tween.Colour(image, Colour.White, 0.2f).After(0.05f);
        Tween.Scale(Object, 1.1f, 0.1f).After(0.05f);
        Tween.Scale(Object, 1, 0.05f).After(0.15f);
    }
}
