using System.Numerics;
using SkiaSharp;

namespace Engine;

static class Matrices
{
    /// <summary>What a matrix does to the plane z = 0, with y turned down as Skia wants it.</summary>
    public static SKMatrix ToSkia(this in Matrix4x4 it) => new()
    {
        ScaleX = it.M11, SkewX = -it.M21, TransX = it.M41,
        SkewY = it.M12, ScaleY = -it.M22, TransY = it.M42,
        Persp0 = it.M14, Persp1 = -it.M24, Persp2 = it.M44,
    };

    /// <summary>The same for a matrix between pixels, which have y down on both sides.</summary>
    public static SKMatrix ToSkiaPixels(this in Matrix4x4 it) =>
        new() { ScaleX = it.M11, ScaleY = it.M22, TransX = it.M41, TransY = it.M42, Persp2 = 1 };

    /// <summary>Between two spaces of the world, both turned so that y points down.</summary>
    public static SKMatrix ToSkiaUnits(this in Matrix4x4 it) => new()
    {
        ScaleX = it.M11, SkewX = -it.M21, TransX = it.M41,
        SkewY = -it.M12, ScaleY = it.M22, TransY = -it.M42,
        Persp2 = 1,
    };

    /// <summary>All pixels that a rectangle can touch, smooth edges included.</summary>
    public static SKRectI PixelsOf(this in SKMatrix it, SKRect rect)
    {
        if (it.Persp0 != 0 || it.Persp1 != 0 || it.Persp2 != 1)
            return Around(it.MapRect(rect));
        var x = it.ScaleX * rect.MidX + it.SkewX * rect.MidY + it.TransX;
        var y = it.SkewY * rect.MidX + it.ScaleY * rect.MidY + it.TransY;
        var across = (MathF.Abs(it.ScaleX) * rect.Width + MathF.Abs(it.SkewX) * rect.Height) / 2;
        var down = (MathF.Abs(it.SkewY) * rect.Width + MathF.Abs(it.ScaleY) * rect.Height) / 2;
        return Around(new(x - across, y - down, x + across, y + down));
    }

    /// <summary>The smallest rectangle around all points; empty when there is none.</summary>
    public static SKRect BoundsOf(ReadOnlySpan<SKPoint> points)
    {
        if (points.IsEmpty)
            return SKRect.Empty;
        var bounds = new SKRect(points[0].X, points[0].Y, points[0].X, points[0].Y);
        foreach (var point in points)
            bounds = new(MathF.Min(bounds.Left, point.X), MathF.Min(bounds.Top, point.Y),
                MathF.Max(bounds.Right, point.X), MathF.Max(bounds.Bottom, point.Y));
        return bounds;
    }

    static SKRectI Around(SKRect it)
    {
        // Far outside, the numbers would no longer fit.
        const float Far = 1e6f;
        return new((int)MathF.Floor(Math.Clamp(it.Left, -Far, Far)) - 1, (int)MathF.Floor(Math.Clamp(it.Top, -Far, Far)) - 1,
            (int)MathF.Ceiling(Math.Clamp(it.Right, -Far, Far)) + 1, (int)MathF.Ceiling(Math.Clamp(it.Bottom, -Far, Far)) + 1);
    }
}
