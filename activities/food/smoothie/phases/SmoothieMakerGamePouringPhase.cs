/*
 * Swaps the blender for a pitcher and a glass, waits for a touch on the pitcher, then pours and
 * ends the phase. StartPhase gives both drinks and the stream the blender's final colour,
 * subscribes to the pitcher's events and shows it after a short delay. From there the pitcher
 * leads: PourStarted moves and tilts it and plays the pour clip, and DonePouring starts the last
 * wait before EndPhase. Until it is touched, the phase does not go on.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>The smoothie goes from the jar into a glass.</summary>
public sealed class SmoothieMakerGamePouringPhase : SmoothieMakerPhase
{
    const float PitcherAfter = 0.5f;
    const float PourSeconds = 1.5f;
    /// <summary>
    /// Counts from DonePouring, which comes before the pitcher tips back; shorter than about 0.9
    /// seconds, it would end the phase with the pitcher still in view.
    /// </summary>
    const float EndAfter = 1.4f;
    const float TiltSeconds = 0.35f;
    const float Tilt = 65;

    public required SmoothieMakerGlass glass;
    public required SmoothieMakerPitcher pitcher;

    /// <summary>Where the pitcher is tilted above the glass, in its parent.</summary>
    public required Vector2 pourPlace;

    public required SmoothieMakerBlender blender;

    /// <summary>Plays "SmoothiePourIntoGlass".</summary>
    public required SmoothieMakerPourAnimator pourAnimator;

    public static Signal PitcherSpawnSound = new();
    public static Signal PouringIntoGlassSound = new();

    public override void StartPhase()
    {
        base.StartPhase();
        var colour = blender.GetFinalColor();
        (glass.drink.Colour, pitcher.drink.Colour, pourAnimator.stream.Colour) = (colour, colour, colour);
        // ShowPitcher grows it from here to 1.
        pitcher.Object.Scaled(0);
        // The jar makes room for itself.
        Tween.Scale(blender.Object, 0, 0.3f).After(PitcherAfter - 0.3f).Ease(Ease.InBack)
            .OnComplete(() => blender.Object.SetActive(false));
        Tween.Scale(glass.Object, 1, 0.35f).After(PitcherAfter).Ease(Ease.OutBack);
        pitcher.PourStarted += PitcherPourStarted;
        pitcher.DonePouring += WaitAndEndPhase;
        Delay(PitcherAfter, ShowPitcher);
    }

    public override Way? NextMove => pitcher.IsWaiting ? new Way.Drag(pitcher.Object, glass.Object) : null;

    void ShowPitcher()
    {
        PitcherSpawnSound.Raise();
        pitcher.ShowPitcher();
    }

    void PitcherPourStarted()
    {
        // It comes to rest in the air.
        Tween.MoveLocal(pitcher.Object, pourPlace, TiltSeconds).Ease(Ease.OutSine)
            .OnComplete(() => pitcher.Get<ContactShadow>()!.Enabled = false);
        Tween.RotateTo(pitcher.Object, Tilt, TiltSeconds).Ease(Ease.InOutSine);
        pourAnimator.AnimationController.Play("SmoothiePourIntoGlass");
        PouringIntoGlassSound.Raise();
        Delay(PourSeconds, pitcher.HidePitcher);
    }

    void WaitAndEndPhase() => Delay(EndAfter, EndPhase);
}
