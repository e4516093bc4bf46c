namespace QUIB.Activities.TreeTop;

/// <summary>How tall the tree is, and how much hides in it.</summary>
/// <param name="amountOneSide">Branches on each side, of which the lowest three hide nothing.</param>
/// <param name="treeTopStackingNum">Pieces of the trunk.</param>
public sealed record TreetopGameLevel(int toyAmount, int surpriseAmount, int amountOneSide, int treeTopStackingNum)
{
    /// <summary>Seconds at the foot of the tree before the view climbs up.</summary>
    public float introDuration { get; init; } = 5;
}
