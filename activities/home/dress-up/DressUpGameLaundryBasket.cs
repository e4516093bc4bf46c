using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>Takes what the child throws away, and shows the last garment of each kind.</summary>
public sealed class DressUpGameLaundryBasket : Component
{
    const float Fall = 180;

    public required DropTarget Target;

    // They look out behind the front.
    public required Image dirtyHat;
    public required Image dirtyShirt;
    public required Image dirtyShoes;

    /// <summary>Stars that show the basket to a child who takes something off the figure.</summary>
    public required SceneObject hintParticles;

    bool hasUsedLaundryBin;

    public void StartLaundryBasketHint() => hintParticles.SetActive(!hasUsedLaundryBin);

    public void EndLaundryBasketHint() => hintParticles.SetActive(false);

    public void ThrowIn(DressUpClothingData piece)
    {
        hasUsedLaundryBin = true;
        var dirty = piece.clothesType switch
        {
            DressUpClothesType.hat => dirtyHat,
            DressUpClothesType.torso => dirtyShirt,
            _ => dirtyShoes,
        };
        dirty.Sprite = piece.clothesSprite;
        dirty.SetNativeSize();
        dirty.Object.SetActive(true);
        dirty.Transform.LocalY = Fall;
        Tween.LocalY(dirty.Object, 0, 0.35f).Ease(Ease.OutBounce);
    }
}
