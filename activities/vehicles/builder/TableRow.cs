using System.Numerics;

namespace QUIB.Activities.Builder;

/// <summary>
/// Lays parts on the table, all in the size that they have beside each other in the model, as large as there is room for: in one
/// row, or the flat ones behind the others.
/// </summary>
static class TableRow
{
    const float Width = 1900;

    /// <summary>Where the lower edges of the first row lie, from the middle of the screen.</summary>
    const float Line = -552;

    const float Height = 330;
    const float RowGap = 24;
    const float LeastGap = 50;
    const float MostGap = 110;

    public static List<(BuildWithKeltoBuildPart Part, Vector2 Place, float Scale)> Lay(
        IReadOnlyList<BuildWithKeltoBuildPart> parts)
    {
        List<BuildWithKeltoBuildPart> fromHighest = [.. parts.OrderByDescending(part => part.Transform.Height)];
        var inFront = Enumerable.Range(1, parts.Count).MaxBy(count => ScaleOf(fromHighest[..count], fromHighest[count..]));
        var (front, back) = (fromHighest[..inFront], fromHighest[inFront..]);
        var scale = ScaleOf(front, back);
        var frontHeight = HeightOf(front) * scale;
        return
        [
            .. LayRow([.. parts.Where(front.Contains)], scale, Line + (back.Count == 0 ? Height : frontHeight) / 2),
            .. LayRow([.. parts.Where(back.Contains)], scale, Line + frontHeight + RowGap + HeightOf(back) * scale / 2),
        ];
    }

    /// <summary>The largest one at which both rows fit on the table.</summary>
    static float ScaleOf(List<BuildWithKeltoBuildPart> front, List<BuildWithKeltoBuildPart> back)
    {
        var height = (back.Count == 0 ? Height : Height - RowGap) / (HeightOf(front) + HeightOf(back));
        return MathF.Min(MathF.Min(1, height), MathF.Min(FittingWidth(front), FittingWidth(back)));
    }

    static float FittingWidth(List<BuildWithKeltoBuildPart> row) =>
        row.Count == 0 ? 1 : (Width - LeastGap * row.Count) / WidthOf(row);

    static float HeightOf(List<BuildWithKeltoBuildPart> row) =>
        row.Count == 0 ? 0 : row.Max(part => part.Transform.Height * part.defaultScale);

    static float WidthOf(List<BuildWithKeltoBuildPart> row) => row.Sum(part => part.Transform.Width * part.defaultScale);

    static IEnumerable<(BuildWithKeltoBuildPart Part, Vector2 Place, float Scale)> LayRow(
        List<BuildWithKeltoBuildPart> parts, float scale, float middle)
    {
        var width = WidthOf(parts) * scale;
        var gap = MathF.Min(MostGap, (Width - width) / parts.Count);
        var x = -(width + gap * (parts.Count - 1)) / 2;
        foreach (var part in parts)
        {
            part.TableScale = scale;
            var onTable = part.defaultScale * scale;
            var partWidth = part.Transform.Width * onTable;
            yield return (part, new(x + partWidth / 2, middle), onTable);
            x += partWidth + gap;
        }
    }
}
