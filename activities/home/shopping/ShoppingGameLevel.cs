namespace QUIB.Activities.Shopping;

/// <summary>A shopping list and the shop to go with it.</summary>
public sealed class ShoppingGameLevel
{
    public string Name { get; init; } = "";

    public List<ShoppingGameChallenge> challenges { get; init; } = [];

    /// <summary>How many kinds of goods the shop has.</summary>
    public int shelves { get; init; } = 8;

    /// <summary>Time to find out, or to count, before a hand helps.</summary>
    public float secondsToThink { get; init; } = 7;
}
