using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A decoded picture as drawing likes it best: without the empty margins, which cost as much as the rest, and in sizes that
/// halve, so that a small view of it is as smooth as a large one.
/// </summary>
sealed class ReadyPicture
{
    const int Levels = 5;

    // A margin that is smaller than this part of the picture is not worth a picture of its own.
    const float LeastGain = 0.06f;

    readonly SKImage?[] levels = new SKImage?[Levels];
    readonly SKShader?[] shaders = new SKShader?[Levels];
    readonly long bytes;

    /// <param name="pixels">The picture's own, row by row from the top, premultiplied.</param>
    public ReadyPicture(SKImage whole, SKData pixels)
    {
        Seen = SKRectI.Create(whole.Width, whole.Height);
        bytes = whole.Info.BytesSize64;
        GC.AddMemoryPressure(bytes);
        levels[0] = whole;
        if (whole.AlphaType == SKAlphaType.Opaque)
            return;

        var seen = PaintedArea.Find(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()), whole.Width, whole.Height);
        // One empty pixel all around keeps the edges soft.
        var around = SKRectI.Inflate(seen, 1, 1);
        HasSoftEdges = Seen.Contains(around);
        around.Intersect(Seen);
        if ((float)around.Width * around.Height > (1 - LeastGain) * whole.Width * whole.Height)
            return;
        Seen = around;
        var row = whole.Width * 4;
        var start = around.Top * row + around.Left * 4;
        var length = (around.Height - 1) * row + around.Width * 4;
        var info = whole.Info.WithSize(around.Width, around.Height);
        levels[0] = info.IsEmpty ? null : SKImage.FromPixels(info, pixels.Subset((ulong)start, (ulong)length), row);
    }

    ~ReadyPicture() => GC.RemoveMemoryPressure(bytes);

    /// <summary>The part of the whole picture that is drawn, in its pixels from the upper left.</summary>
    public SKRectI Seen { get; }

    /// <summary>Nothing is cut off at the edges, so they need no smoothing.</summary>
    public bool HasSoftEdges { get; }

    /// <summary>The seen part for a view of that scale; none for an empty picture.</summary>
    public SKImage? For(float scale) => levels[LevelFor(scale)];

    /// <summary>The picture to paint with, placed by the pixels of the whole one; none for an empty picture.</summary>
    public SKShader? ShaderFor(float scale)
    {
        var level = LevelFor(scale);
        if (levels[level] is not { } picture)
            return null;
        var place = SKMatrix.CreateTranslation(Seen.Left, Seen.Top)
            .PreConcat(SKMatrix.CreateScale((float)Seen.Width / picture.Width, (float)Seen.Height / picture.Height));
        return shaders[level] ??= picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paints.Smooth, place);
    }

    int LevelFor(float scale)
    {
        var level = 0;
        for (; scale < 0.5f && level < Levels - 1 && levels[level] is { Width: > 8, Height: > 8 } larger; scale *= 2)
            levels[++level] ??= Halve(larger);
        return level;
    }

    static SKImage Halve(SKImage picture)
    {
        var info = picture.Info.WithSize((picture.Width + 1) / 2, (picture.Height + 1) / 2);
        using var half = new SKBitmap(info);
        using (var pixels = half.PeekPixels())
            picture.ScalePixels(pixels, Paints.Smooth);
        half.SetImmutable();
        return SKImage.FromBitmap(half);
    }
}
