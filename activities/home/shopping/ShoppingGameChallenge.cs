namespace QUIB.Activities.Shopping;

/// <summary>One line of a shopping list: so many of one kind.</summary>
public sealed class ShoppingGameChallenge
{
    /// <summary>An empty name leaves it to chance: something of the shelves that no other line asks for.</summary>
    public string ItemName { get; init; } = "";

    /// <summary>Found by its name when the level begins.</summary>
    public ShoppingItem item = null!;

    public int amount { get; init; }
}
