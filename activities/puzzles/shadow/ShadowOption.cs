using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>A picture of an activity, in its frame. The game makes a few at the start and uses them in each round.</summary>
public sealed class ShadowOption : ShadowPiece
{
    public required Image Option;

    /// <summary>The frame behind the picture.</summary>
    public required Image Outline;

    public required Button Button;

    /// <summary>Its place among the options.</summary>
    public int Index;

    public ShadowGameController? controller;

    protected override void OnStart()
    {
        Option.Enabled = false;
        Button.Clicked += ButtonClick;
    }

    /// <summary>Vanishes at once.</summary>
    public void Shrink() => Transform.UniformScale = 0;

    /// <summary>Without a picture there is no frame.</summary>
    public void SetOutlineSprite(Sprite? sprite)
    {
        ToggleBackground(sprite != null);
        if (sprite != null)
            Outline.Sprite = sprite;
    }

    public void ToggleBackground(bool state) => Outline.Enabled = state;

    public void SetItemSprite(Sprite sprite) => (Option.Enabled, Option.Sprite) = (true, sprite);

    public override void Conceal(float delay)
    {
        interacted = true;
        base.Conceal(delay);
    }

    public override void AnsweredIncorrect()
    {
        if (!interacted)
            Wobble.Shake(Object);
        base.AnsweredIncorrect();
    }

    public void ButtonClick() => controller.OrNone()?.AnswerSelected(Index);
}
