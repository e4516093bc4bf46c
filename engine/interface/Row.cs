namespace Engine;

/// <summary>Places children side by side from left to right, each at its own size.</summary>
public sealed class Row() : Line(isUpright: false);
