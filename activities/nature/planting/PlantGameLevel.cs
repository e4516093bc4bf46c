using System.Numerics;

namespace QUIB.Activities.Planting;

/// <summary>What Oldrik would like to have in his garden.</summary>
/// <param name="seedTypes">Kinds of plants; each gets as many mounds as the others.</param>
/// <param name="row">Mounds side by side.</param>
/// <param name="dirtSize">Of the bed in which they lie.</param>
/// <param name="size">How large everything in the bed is.</param>
public sealed record PlantGameLevel(int seedTypes, int moundsAmount, int row, Vector2 dirtSize, float size);
