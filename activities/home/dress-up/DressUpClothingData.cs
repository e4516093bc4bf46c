using Engine;

namespace QUIB.Activities.DressUp;

public enum DressUpClothesType { hat = 1, torso, shoe }

/// <summary>Whom the child dresses. Each has a figure in the cast, such as "ZorlaDressing".</summary>
public enum DressUpCharacterType { Zorla = 1, Kelto, Odrey, Bramwick, Vinka, Torvin }

/// <summary>A garment. Each exists once, wherever it is at the moment.</summary>
/// <param name="skin">What the cast calls it, such as "hat-crown"; it then moves with the figure. None for other pictures.</param>
/// <param name="isInFront">It hangs over the arms.</param>
public sealed class DressUpClothingData(DressUpClothesType clothesType, Sprite clothesSprite, string? skin, bool isInFront)
{
    public readonly DressUpClothesType clothesType = clothesType;
    public readonly Sprite clothesSprite = clothesSprite;
    public readonly string? skin = skin;
    public readonly bool isInFront = isInFront;
}
