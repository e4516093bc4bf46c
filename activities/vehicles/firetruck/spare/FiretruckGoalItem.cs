using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>One portrait: a shadow until its friend is in the truck.</summary>
public sealed class FiretruckGoalItem : Component
{
    static readonly Colour Unseen = new(0, 0, 0, 0.7f);

    public required Image ItemImage;
    public FiretruckCharacter? Character;

    public void Reveal() => ItemImage.Colour = Colour.White;

    public void Conceal() => ItemImage.Colour = Unseen;
}
