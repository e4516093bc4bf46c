using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A page to draw on.</summary>
/// <param name="UniqueId">Its drawing is kept under this name.</param>
/// <param name="Outline">The lines to colour in; none on white paper.</param>
public sealed record PageConfig(string UniqueId, Texture? Outline);
