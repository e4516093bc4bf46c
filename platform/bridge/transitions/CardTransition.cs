using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Slides a card in and out.</summary>
public class CardTransition : Transition
{
    /// <summary>Whether the own object is switched off while the card is hidden.</summary>
    public bool EnableDisableObject;

    public override void Reveal(bool instant = false)
    {
        if (EnableDisableObject)
            Object.SetActive(true);
        base.Reveal(instant);
        Slide(originPosition).OnComplete(OnRevealComplete);
    }

    public override void Conceal(bool instant = false)
    {
        base.Conceal(instant);
        if (target == null)
            return;
        // A taller window shows what lies just beyond the screen.
        var farther = new Vector3(0, MathF.Sign(concealPositionOffset.Y) * Engine.Screen.Beyond, 0);
        var hidden = originPosition + concealPositionOffset + farther;
        if (instant)
            target.Transform.LocalPosition = hidden;
        else
            Slide(hidden).OnComplete(OnConcealComplete);
    }

    protected override void OnConcealComplete()
    {
        base.OnConcealComplete();
        if (EnableDisableObject)
            Object.SetActive(false);
    }

    // A card that outlives the scene, as the top menu does, must not stop half-way when the scene changes.
    Tween Slide(Vector3 place) => Tween.MoveLocal(target!, place, transitionTime).Ease(easing).AcrossScenes();

    public void OnOpenButtonSelected() => Reveal();

    public void OnCloseButtonSelected() => Conceal();
}
