using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>
/// The picture of a garment that a child drags. In the hand it is as large as on the figure, in the wardrobe it fits its
/// compartment.
/// </summary>
public sealed class DressUpGameDraggedClothing : Component
{
    const float GrowSeconds = 0.2f;

    public required Image inventoryClothingImage;
    public required DragOnto Drag;

    /// <summary>Into which it has to fit at home.</summary>
    public Vector2 Room = new(float.PositiveInfinity);

    /// <summary>1 hangs from the upper edge of its room, -1 stands on the lower one.</summary>
    public float Side;

    SceneObject home = null!;
    float sizeAtHome = 1;

    protected override void OnCreate()
    {
        home = Object.Parent!;
        Drag.PickedUp += Grow;
        Drag.Missed += Shrink;
    }

    public void Show(DressUpClothingData piece)
    {
        Object.SetActive(true);
        inventoryClothingImage.Sprite = piece.clothesSprite;
        inventoryClothingImage.SetNativeSize();
        var fits = Room / piece.clothesSprite.Size;
        sizeAtHome = MathF.Min(1, MathF.Min(fits.X, fits.Y));
        PutBack();
    }

    /// <summary>Lies at home again, whoever has taken it.</summary>
    public void PutBack()
    {
        var height = Side == 0 ? 0 : Side * (Room.Y - sizeAtHome * Transform.Height) / 2;
        Tween.CancelAll(Object);
        Object.SetParent(home, keepWorld: false);
        Object.At(0, height).Scaled(sizeAtHome);
        Drag.Enabled = true;
    }

    void Grow(DragOnto drag) => Tween.Scale(Object, 1, GrowSeconds).Ease(Ease.OutCubic);

    void Shrink(DragOnto drag) => Tween.Scale(Object, sizeAtHome, drag.FlightSeconds);
}
