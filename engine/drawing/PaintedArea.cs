using SkiaSharp;

namespace Engine;

public static class PaintedArea
{
    // The opacity is the highest byte of a pixel.
    const uint HalfOpaque = 0x80000000;

    /// <summary>So much of a thing's height touches the ground: a ball stands on its middle, a table on all its legs.</summary>
    public const float FootHeight = 0.11f;

    /// <summary>What stands on a tip takes more ground than that, as a share of its width.</summary>
    public const float LeastFoot = 0.4f;

    /// <summary>The smallest rectangle around everything that is not fully transparent; empty when nothing is painted.</summary>
    /// <param name="pixels">Row by row from the top.</param>
    public static SKRectI Find(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var (left, top, right, bottom) = (width, height, 0, 0);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? default : new(left, top, right, bottom);
    }

    /// <summary>
    /// The strip along the lowest edge of a thing with which it stands somewhere; empty when there is none. What is more than
    /// half transparent does not count.
    /// </summary>
    /// <param name="pixels">Row by row from the top.</param>
    /// <param name="part">Where the thing is in the picture.</param>
    public static SKRectI FindFoot(ReadOnlySpan<uint> pixels, int width, SKRectI part)
    {
        var all = FindSolid(pixels, width, part);
        if (all.IsEmpty)
            return all;
        var foot = FindSolid(pixels, width, all with { Top = all.Bottom - (int)MathF.Ceiling(FootHeight * all.Height) });
        return SKRectI.Inflate(foot, Math.Max(0, (int)(LeastFoot * all.Width) - foot.Width) / 2, 0);
    }

    static SKRectI FindSolid(ReadOnlySpan<uint> pixels, int width, SKRectI part)
    {
        var (left, top, right, bottom) = (part.Right, part.Bottom, 0, 0);
        for (var y = part.Top; y < part.Bottom; y++)
        {
            var row = pixels.Slice(y * width + part.Left, part.Width);
            var first = row.IndexOfAnyInRange(HalfOpaque, uint.MaxValue);
            if (first < 0)
                continue;
            left = Math.Min(left, part.Left + first);
            right = Math.Max(right, part.Left + row.LastIndexOfAnyInRange(HalfOpaque, uint.MaxValue) + 1);
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? default : new(left, top, right, bottom);
    }
}
