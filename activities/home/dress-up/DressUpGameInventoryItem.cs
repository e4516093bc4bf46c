using Engine;

namespace QUIB.Activities.DressUp;

/// <summary>A compartment of the wardrobe, which always offers a garment.</summary>
public sealed class DressUpGameInventoryItem : DressUpClothesPlace
{
    const float ComeSeconds = 0.35f;

    /// <summary>How far a garment leaps that is only tapped.</summary>
    const float Leap = 70;

    /// <summary>Holds tops.</summary>
    public SceneObject? Hanger;

    public void SetInventoryData(DressUpClothingData piece)
    {
        Data = piece;
        Clothing.Show(piece);
        var size = Clothing.Transform.UniformScale;
        Clothing.Transform.UniformScale = 0;
        Tween.Scale(Clothing.Object, size, ComeSeconds).Ease(Ease.OutBack);
    }

    public override void HandOut(PointerData pointer)
    {
        base.HandOut(pointer);
        if (Hanger != null)
            Swing(Hanger);
    }

    /// <summary>The turns make up for each other, so that it hangs upright in the end.</summary>
    static void Swing(SceneObject hanger)
    {
        Tween.CancelAll(hanger);
        hanger.Transform.LocalAngle = 0;
        Tween.RotateBy(hanger, 15, 0.1f).Ease(Ease.OutQuad);
        Tween.RotateBy(hanger, -25.05f, 0.2f).After(0.1f).Ease(Ease.InOutQuad);
        Tween.RotateBy(hanger, 15, 0.2f).After(0.3f).Ease(Ease.InOutQuad);
        Tween.RotateBy(hanger, -4.95f, 0.1f).After(0.5f).Ease(Ease.InQuad);
    }

    /// <summary>The garment leaps towards whoever could wear it, and back.</summary>
    public void Answer()
    {
        if (Clothing.Drag.IsHeld || Tween.IsTweening(Clothing.Object))
            return;
        Tween.AnchoredX(Clothing.Object, -Leap, 0.16f).Ease(Ease.OutQuad);
        Tween.AnchoredX(Clothing.Object, 0, 0.3f).Ease(Ease.OutBack).After(0.16f);
    }
}
