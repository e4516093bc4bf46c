using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>One kind of goods.</summary>
public sealed class ShoppingItem
{
    /// <summary>Its place in the activity's list, which also finds its spoken names.</summary>
    public required int id { get; init; }

    /// <summary>Shopping lists ask for it by this name.</summary>
    public required string Name { get; init; }

    public Sprite? Item { get; init; }

    /// <summary>What it lies in on the shelf.</summary>
    public Sprite? Box { get; init; }
}
