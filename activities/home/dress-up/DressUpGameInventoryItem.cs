using Engine;
using QUIB.Framework;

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
            Wobble.Shake(Hanger);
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
