using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The soft shadow on the ground under a thing that stands there: as wide as the thing is where it touches it.</summary>
public static class GroundShadow
{
    const float Margin = 0.1f;

    // As parts of its width, and of the whole picture's height for what is wide and low.
    const float Depth = 0.18f;
    const float MostDepth = 0.16f;

    /// <summary>How far a thing has risen, as a part of its height, when its shadow is gone.</summary>
    const float Rise = 0.25f;

    static readonly SKColor Dark = new(0x3a, 0x2b, 0x33, 0x33);

    static readonly SKPaint Paint = new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateRadialGradient(new(0, 0), 1, [Dark, Dark.WithAlpha(0)], [0.8f, 1], SKShaderTileMode.Clamp),
    };

    /// <param name="foot">How much of the thing's width touches the ground.</param>
    /// <param name="height">That of the whole thing.</param>
    public static SKSize SizeBelow(float foot, float height)
    {
        var width = foot * (1 + 2 * Margin);
        return new(width, MathF.Min(Depth * width, MostDepth * height));
    }

    /// <summary>Where it lies, with y down.</summary>
    /// <param name="area">The whole picture there.</param>
    /// <param name="nearness">1 for what stands on the ground, less for what rises.</param>
    internal static SKRect Below(Sprite thing, SKRect area, float nearness)
    {
        var (foot, source) = (thing.Foot, thing.Source);
        var (x, y) = (area.Width / source.Width, area.Height / source.Height);
        var size = SizeBelow(foot.Width * x, area.Height);
        var ground = area.Top + (foot.Bottom - source.Top) * y + (1 - nearness) * Rise * area.Height;
        var middle = area.Left + (foot.MidX - source.Left) * x;
        return SKRect.Create(new(middle - size.Width / 2, ground - size.Height / 2), size);
    }

    /// <summary>An area that holds it, also where it lies level under a thing that leans.</summary>
    /// <param name="up">The thing's own upward direction, in the world.</param>
    internal static SKRect Reach(Sprite thing, SKRect area, float nearness, Vector2 up)
    {
        var below = Below(thing, area, nearness);
        below.Inflate(0, below.Width / 2 * MathF.Abs(up.X));
        return below;
    }

    internal static void Draw(SKCanvas canvas, SKRect place, float strength)
    {
        canvas.Save();
        canvas.Translate(place.MidX, place.MidY);
        // The ground stays level under what rocks.
        var matrix = canvas.TotalMatrix;
        canvas.RotateRadians(-MathF.Atan2(matrix.SkewY, matrix.ScaleX));
        canvas.Scale(place.Width / 2, place.Height / 2);
        Paint.Color = SKColors.White.WithAlpha((byte)(strength * byte.MaxValue));
        canvas.DrawCircle(0, 0, 1, Paint);
        canvas.Restore();
    }
}
