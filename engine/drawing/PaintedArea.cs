using SkiaSharp;

namespace Engine;

public static class PaintedArea
{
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
}
