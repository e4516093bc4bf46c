using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>The part of the figure that wears one kind of garment: head, body or feet.</summary>
public sealed class DressUpGameClothesPosition : DressUpClothesPlace
{
    /// <summary>Plays beside whatever the figure does, and beside its talking.</summary>
    const int ArmsTrack = 2;

    public required SkeletonGraphic Figure;

    /// <summary>Takes garments of this kind.</summary>
    public required DropTarget DragArea;

    /// <summary>Shows a garment that the cast does not know. It hangs on the figure.</summary>
    public required Image clothingImage;

    public static Signal<DressUpClothingData> clothingAttachedToCharacter = new();

    public void SetClothingData(DressUpClothingData piece)
    {
        HideClothingImage();
        Data = piece;
        ShowClothingImage();
        clothingAttachedToCharacter.Raise(piece);
    }

    public void TakeOff()
    {
        HideClothingImage();
        Clothing.Object.SetActive(false);
        Data = null;
    }

    public override void HandOut(PointerData pointer)
    {
        HideClothingImage();
        Clothing.Show(Data!);
        Clothing.Transform.Position = pointer.World with { Z = Clothing.Transform.Position.Z };
        base.HandOut(pointer);
    }

    protected override void ShowReturned() => ShowClothingImage();

    void ShowClothingImage()
    {
        Clothing.Object.SetActive(false);
        if (Data == null)
            return;
        if (Data.skin != null)
        {
            Figure.Skeleton!.PutOn(Data.skin);
        }
        else
        {
            clothingImage.Sprite = Data.clothesSprite;
            clothingImage.SetNativeSize();
            clothingImage.Object.SetActive(true);
        }
        if (Data.isInFront)
            Figure.AnimationState!.SetAnimation(ArmsTrack, "arms-under", true);
    }

    void HideClothingImage()
    {
        if (Data?.skin != null)
            Figure.Skeleton!.TakeOff(Data.skin);
        clothingImage.Object.SetActive(false);
        if (Data is { isInFront: true })
            Figure.AnimationState!.ClearTrack(ArmsTrack);
    }
}
