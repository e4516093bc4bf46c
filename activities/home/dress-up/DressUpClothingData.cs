using Engine;

namespace QUIB.Activities.DressUp;

public enum DressUpClothesType { hat = 1, torso, shoe }

/// <summary>Whom the child dresses. Each has a figure in the cast, such as "ZorlaDressing".</summary>
public enum DressUpCharacterType { Zorla = 1, Kelto, Odrey, Bramwick, Vinka, Torvin }

/// <summary>A garment. Each exists once, wherever it is at the moment.</summary>
/// <param name="skin">Its name in the cast, such as "hat-crown": it moves with the figure. Other pictures have none.</param>
/// <param name="isInFront">It hangs over the arms.</param>
public sealed class DressUpClothingData(DressUpClothesType clothesType, Sprite clothesSprite, string? skin, bool isInFront)
{
    public readonly DressUpClothesType clothesType = clothesType;
    public readonly Sprite clothesSprite = clothesSprite;
    public readonly string? skin = skin;
    public readonly bool isInFront = isInFront;
}
