namespace QUIB.Activities.Laundry;

/// <summary>What belongs together on the line and in the baskets; by level, the easy one first.</summary>
public enum LaundrySortMode { Colour, Type, Pattern }
