namespace QUIB.Framework;

/// <summary>What laundry and its baskets are sorted by. Two of the three attributes are "none".</summary>
public readonly record struct LaundryItemFilter(string Colour, string Pattern, string Type, string ID);
