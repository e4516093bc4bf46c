namespace QUIB.Framework;

/// <summary>What a piece of laundry, or the basket it belongs into, is sorted by. Two of the three attributes are "none".</summary>
public readonly record struct LaundryItemFilter(string Colour, string Pattern, string Type, string ID);
