using Engine;

namespace QUIB.Activities.Cake;

/// <summary>The symbols through which one knob of the oven goes, in order; at least two.</summary>
public sealed record BirthdayCakeOvenSymbolGroup(IReadOnlyList<Sprite> symbolList);
