namespace Engine;

/// <summary>Places children one below the other from the top, each at its own size.</summary>
public sealed class Column() : Line(isUpright: true);
