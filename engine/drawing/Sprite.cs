using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture, or a part of one, as images show it.</summary>
public sealed class Sprite(Texture texture, Box? part = null, Vector2? pivot = null) : IMortal
{
    /// <summary>A picture of 100 pixels is one world unit long.</summary>
    public const float PixelsPerUnit = 100;

    SKRect? foot;

    public Texture Texture { get; } = texture;

    /// <summary>The part of the texture that shows, in pixels from the lower left.</summary>
    public Box Part { get; } = part ?? new(0, 0, texture.Width, texture.Height);

    /// <summary>From (0, 0) lower left to (1, 1); interface images ignore it.</summary>
    public Vector2 Pivot { get; } = pivot ?? new(0.5f);

    /// <summary>
    /// Width of the frame that keeps its size when the picture is stretched: left, bottom, right, top, in pixels.
    /// </summary>
    public Vector4 Border { get; init; }

    /// <summary>The same part, in pixels from the upper left.</summary>
    internal SKRect Source => SKRect.Create(Part.Min.X, Texture.Height - Part.Max.Y, Part.Size.X, Part.Size.Y);

    /// <summary>With what the thing there stands on the ground; empty when nobody knows.</summary>
    internal SKRect Foot => foot ??= Texture.Ready?.FindFoot(Source) ?? default;

    public bool IsDestroyed => Texture.IsDestroyed;

    public Vector2 Size => Part.Size;

    /// <summary>Size in world units.</summary>
    public Vector2 Bounds => Part.Size / PixelsPerUnit;
}
