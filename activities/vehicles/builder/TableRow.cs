using System.Numerics;

namespace QUIB.Activities.Builder;

/// <summary>Lays parts on the table, each as large as there is room for: in one row, or in two when they are many.</summary>
static class TableRow
{
    const int MostInARow = 5;
    const float Width = 1900;

    /// <summary>Where the lower edges of the first row lie, from the middle of the screen.</summary>
    const float Line = -552;

    const float Height = 330;
    const float RowGap = 24;
    const float LeastGap = 40;
    const float MostGap = 110;

    public static List<(BuildWithKeltoBuildPart Part, Vector2 Place,
        float Scale)> Lay(IReadOnlyList<BuildWithKeltoBuildPart> parts)
    {
        if (parts.Count <= MostInARow)
            return LayRow(parts, Line, Height - LeastGap);
        var half = parts.Count / 2;
        const float HalfHeight = (Height - RowGap) / 2;
        return
        [
            .. LayRow([.. parts.Take(half)], Line, HalfHeight),
            .. LayRow([.. parts.Skip(half)], Line + HalfHeight + RowGap, HalfHeight),
        ];
    }

    static List<(BuildWithKeltoBuildPart Part, Vector2 Place, float Scale)> LayRow(
        IReadOnlyList<BuildWithKeltoBuildPart> parts, float line, float height)
    {
        var most = 1f;
        while (WidthOf(parts, most, height) + LeastGap * parts.Count > Width)
            most *= 0.95f;
        var width = WidthOf(parts, most, height);
        var gap = MathF.Min(MostGap, (Width - width) / parts.Count);
        var x = -(width + gap * (parts.Count - 1)) / 2;
        var row = new List<(BuildWithKeltoBuildPart, Vector2, float)>();
        foreach (var part in parts)
        {
            part.TableScale = ScaleOf(part, most, height);
            var (scale, size) = (part.defaultScale * part.TableScale, part.Transform.Size);
            row.Add((part, new(x + size.X * scale / 2, line + height / 2), scale));
            x += size.X * scale + gap;
        }
        return row;
    }

    static float WidthOf(IReadOnlyList<BuildWithKeltoBuildPart> parts, float most, float height) =>
        parts.Sum(part => part.Transform.Width * part.defaultScale * ScaleOf(part, most, height));

    /// <summary>A part that would stand out of the row is smaller than the others.</summary>
    static float ScaleOf(BuildWithKeltoBuildPart part, float most, float height) =>
        MathF.Min(most, height / (part.Transform.Height * part.defaultScale));
}
