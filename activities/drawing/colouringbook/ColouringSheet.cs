using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>One page of a colouring book.</summary>
/// <param name="File">The address of its lines, by which it is remembered.</param>
/// <param name="DrawingId">Its drawing is kept under this name.</param>
/// <param name="Outline">Its lines, small. Only those of the page on the table are there in full.</param>
/// <param name="Image">The address of the finished picture.</param>
/// <param name="Colours">Its paints; none for those that lie there.</param>
public sealed record ColouringSheet(string File, string DrawingId, Texture Outline, string Image, IReadOnlyList<string> Colours);
