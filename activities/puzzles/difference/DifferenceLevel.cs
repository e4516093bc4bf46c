namespace QUIB.Activities.Difference;

/// <summary>Harder pictures hide smaller things, and who looks for these wants to find them alone.</summary>
/// <param name="patience">Seconds until the hand comes by itself.</param>
/// <param name="markerSize">What a finger may touch around the middle of a thing; the circle is as large.</param>
public sealed record DifferenceLevel(float patience, float markerSize);
