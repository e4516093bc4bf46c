using System.Numerics;
using Engine;
using QUIB.Activities.Readalong;

namespace QUIB.Activities.ToothBrushing;

/// <summary>
/// A page on which a child does something. Its next button may come in later, with a bounce, and pulses until it is pressed.
/// </summary>
public class LifeskillsReadalongPage : ReadalongPageController
{
    const float SecondsBetweenPulses = 2.6f;

    /// <summary>World units from beyond the right edge of the page.</summary>
    const float ComesFrom = 10;

    const float Overshoot = 1;
    const float HalfOfWay = 0.25f;

    /// <summary>Where the next button rests.</summary>
    Vector3? buttonInPos;

    public static Signal buttonRevealBegins = new();
    public static Signal buttonRevealCompletes = new();

    protected override void SetupProps()
    {
        base.SetupProps();
        buttonInPos ??= nextButton?.Transform.Position;
    }

    protected override void OnPageRevealed()
    {
        CancelDelay(nameof(PulseNextButton));
        Delay(SecondsBetweenPulses, PulseNextButton);
        base.OnPageRevealed();
    }

    /// <summary>
    /// For a page that turns only after a deed: ends all that an earlier visit has left, and hides the next button.
    /// </summary>
    protected void BeginAnew()
    {
        CancelDelays();
        nextButton!.SetActive(false);
    }

    /// <summary>Brings the next button in.</summary>
    public void RevealNextButton()
    {
        if (nextButton is not { ActiveSelf: false } button)
            return;
        button.SetActive(true);
        buttonRevealBegins.Raise();
        var rest = buttonInPos!.Value;
        button.Transform.Position = rest + new Vector3(ComesFrom, 0, 0);
        Tween.MoveX(button, rest.X - Overshoot, HalfOfWay).Ease(Ease.InQuad);
        Tween.MoveX(button, rest.X, HalfOfWay).Ease(Ease.InOutQuad).After(HalfOfWay).OnComplete(() =>
        {
            ShowEffect(button);
            buttonRevealCompletes.Raise();
        });
        button.Transform.LocalScale = new(1.3f, 0.3f, 1);
        Tween.Scale(button, new Vector3(0.5f, 1.3f, 1), HalfOfWay);
        Tween.Scale(button, 1, HalfOfWay).After(HalfOfWay);
        Delay(SecondsBetweenPulses, PulseNextButton);
    }

    void PulseNextButton()
    {
        if (nextButton is not { } button)
            return;
        DoublePulse(button, 0.15f);
        ShowEffect(button);
        Delay(SecondsBetweenPulses, PulseNextButton);
    }

    /// <summary>Grows a little and shrinks back, twice, to say: touch me.</summary>
    protected static void DoublePulse(SceneObject it, float after)
    {
        const float Growth = 1.1f, Seconds = 0.15f;
        Tween.Delay(it, after, () =>
        {
            var rest = it.Transform.LocalScale;
            for (var step = 0; step < 4; step++)
                Tween.Scale(it, step % 2 == 0 ? rest * Growth : rest, Seconds).After(step * Seconds);
        });
    }

    /// <summary>Lets the stars fly that wait on a thing, if any do.</summary>
    protected static void ShowEffect(SceneObject it)
    {
        if (it.Find<Particles>(inactive: true) is not { } effect)
            return;
        effect.Object.SetActive(true);
        effect.Play();
    }

    protected static void HideEffect(SceneObject it) => it.Find<Particles>(inactive: true)?.Object.SetActive(false);
}
