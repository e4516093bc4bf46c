using SkiaSharp;

namespace Engine;

/// <summary>Paints that are set anew for each use, so that drawing a frame makes no garbage.</summary>
static class Paints
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    /// <summary>For pictures that may be shown much smaller than they are.</summary>
    public static readonly SKSamplingOptions Fine = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static readonly SKSamplingOptions Sharp = new(SKFilterMode.Nearest);

    /// <summary>Puts a finished picture in place of what was there.</summary>
    public static readonly SKPaint Replacing = new() { BlendMode = SKBlendMode.Src };

    /// <summary>Where it does not matter what is painted.</summary>
    public static readonly SKShader Nothing = SKShader.CreateColor(SKColors.Transparent);

    const int MostTints = 256;

    static readonly SKPaint PicturePaint = new() { IsAntialias = true };
    static readonly SKPaint PlainPaint = new() { IsAntialias = true };
    static readonly Dictionary<uint, SKColorFilter> Tints = [];

    static readonly SKColorFilter Grey = SKColorFilter.CreateColorMatrix(
    [
        0.3f, 0.59f, 0.11f, 0, 0,
        0.3f, 0.59f, 0.11f, 0, 0,
        0.3f, 0.59f, 0.11f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    /// <summary>For a picture whose pixels are multiplied with a colour, made grey, or turned into their own shadow.</summary>
    public static SKPaint Picture(Colour tint, bool isGrey, bool asShadow)
    {
        PicturePaint.Color = SKColors.White.WithAlpha(((SKColor)tint).Alpha);
        var solid = (SKColor)(tint with { A = 1 });
        PicturePaint.ColorFilter = asShadow ? Tint(solid, SKBlendMode.SrcIn)
            : isGrey ? Grey
            : solid == SKColors.White ? null
            : Tint(solid, SKBlendMode.Modulate);
        return PicturePaint;
    }

    public static SKPaint Plain(Colour colour, SKShader? shape)
    {
        PlainPaint.Shader = shape;
        PlainPaint.Color = colour;
        PlainPaint.ColorFilter = shape == null ? null : Tint(colour with { A = 1 }, SKBlendMode.SrcIn);
        return PlainPaint;
    }

    static SKColorFilter Tint(SKColor colour, SKBlendMode how)
    {
        var key = (uint)colour & 0xffffff | (how == SKBlendMode.SrcIn ? 1u << 24 : 0);
        if (Tints.TryGetValue(key, out var known))
            return known;
        if (Tints.Count >= MostTints)
            Tints.Clear();
        return Tints[key] = SKColorFilter.CreateBlendMode(colour, how);
    }
}
