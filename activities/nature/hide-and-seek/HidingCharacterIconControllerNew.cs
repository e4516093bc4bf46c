using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>A face that is pale until its owner is found; then it flashes green and stays.</summary>
public sealed class HidingCharacterIconControllerNew : Component
{
    static readonly Colour Dimmed = Colour.White.Fade(0.3f);
    static readonly Colour Highlight = "#8ef59a";

    public required Image character;

    /// <summary>The same picture above it, for the green.</summary>
    public required Image characterMask;

    /// <summary>Of the friend whom it stands for.</summary>
    public int index;

    public float turnGreenDuration = 0.2f;
    public float fadeDuration = 0.2f;
    public float highlightDuration = 0.2f;

    protected override void OnCreate()
    {
        character.Colour = Dimmed;
        characterMask.Colour = Highlight.Fade(0);
        HidingCharacterTransition.transitionCompleted += OnTransitionCompleted;
    }

    void OnTransitionCompleted(int found)
    {
        if (found == index)
            Tween.Colour(characterMask, Highlight, turnGreenDuration).OnComplete(Stay);
    }

    void Stay()
    {
        character.Colour = Colour.White;
        Tween.Colour(characterMask, Highlight.Fade(0), fadeDuration).After(highlightDuration);
    }
}
