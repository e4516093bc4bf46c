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
}
