using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Slides a card in and out.</summary>
public class CardTransition : Transition
{
    /// <summary>Whether the own object is switched off while the card is hidden.</summary>
    public bool EnableDisableObject;

    /// <summary>Seen from its corner, which moves when the window takes another shape.</summary>
    Vector2? rest;

    protected override void SetupProps()
    {
        base.SetupProps();
        rest ??= target!.Transform.Anchored;
    }

    public override void Reveal(bool instant = false)
    {
        if (EnableDisableObject)
            Object.SetActive(true);
        base.Reveal(instant);
        if (rest == null)
            return;
        if (target!.Transform.Anchored == Hidden(Engine.Screen.MostBeyond))
            target.Transform.Anchored = Hidden(Engine.Screen.Beyond);
        Slide(rest.Value).OnComplete(OnRevealComplete);
    }

    public override void Conceal(bool instant = false)
    {
        base.Conceal(instant);
        if (rest == null)
            return;
        if (instant)
            Rest();
        else
            Slide(Hidden(Engine.Screen.Beyond)).OnComplete(OnConcealComplete);
    }

    /// <summary>Out of sight in a window that shows so much more than the screen.</summary>
    Vector2 Hidden(float beyond) => rest!.Value + new Vector2(
        concealPositionOffset.X, concealPositionOffset.Y + MathF.Sign(concealPositionOffset.Y) * beyond);

    /// <summary>Whatever shape the window takes meanwhile, the card must not peek in.</summary>
    void Rest() => target!.Transform.Anchored = Hidden(Engine.Screen.MostBeyond);

    protected override void OnConcealComplete()
    {
        Rest();
        base.OnConcealComplete();
        if (EnableDisableObject)
            Object.SetActive(false);
    }

    // A card that outlives the scene, as the top menu does, must not stop half-way when the scene changes.
    Tween Slide(Vector2 place) => Tween.Anchored(target!, place, transitionTime).Ease(easing).AcrossScenes();

    public void OnOpenButtonSelected() => Reveal();

    public void OnCloseButtonSelected() => Conceal();
}
