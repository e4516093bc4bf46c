namespace QUIB.Activities.Memory;

/// <summary>How many pairs lie on the table, and how many cards in each row.</summary>
public sealed record MatchingGameLevel(int pairs, int row);
