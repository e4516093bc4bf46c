using Engine;

namespace QUIB.Activities.Memory;

/// <summary>What the two cards of a pair show.</summary>
/// <param name="id">The place of the picture in the activity's list; cards with the same one belong together.</param>
public sealed class CardButton(int id, Sprite sprite)
{
    public int id { get; } = id;

    public Sprite sprite { get; } = sprite;
}
