using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace QUIB.Activities.Drawing;

/// <summary>Paint that spreads from a finger over one region of the page.</summary>
public sealed class ColouringBookBucketSplat(ZorlaCanvasController canvas, Regions regions, int seed) : IDisposable
{
    const int Size = ZorlaCanvasController.PageSize;
    const int Waves = 48;

    /// <summary>The whole region in its colour; nothing around it.</summary>
    static uint[] pixels = [];

    readonly SKRectI area = regions.Fill(seed);
    readonly Vector2 start = new(seed % Size, seed / Size);
    readonly SKImage paint = MakePaint(canvas.Stickers, regions, seed);

    // The paint has no other hold on them.
    readonly uint[] held = pixels;

    /// <summary>How many pixels the region has.</summary>
    public int Count => regions.Mask.AsSpan().Count((byte)255);

    /// <summary>Paints as much of the region as is reached at that time, from 0 to 1.</summary>
    public void UpdateTimer(float percentDone) => canvas.Page.Paint(page =>
    {
        using var edge = percentDone < 1 ? MakeEdge(percentDone) : null;
        if (edge != null)
            page.ClipPath(edge, antialias: true);
        page.DrawImage(paint, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
    }, area);

    public void Dispose()
    {
        paint.Dispose();
        GC.KeepAlive(held);
    }

    /// <summary>Gives back the room that it needs, until the next one.</summary>
    public static void GiveRoomBack() => pixels = [];

    static SKImage MakePaint(byte[] stickers, Regions regions, int seed)
    {
        if (pixels.Length == 0)
            pixels = GC.AllocateUninitializedArray<uint>(Size * Size, pinned: true);
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = regions.Mask[i] == 0 || stickers[i] != 0 ? 0 : regions.Paint(i, seed);
        return SKImage.FromPixels(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul),
            Marshal.UnsafeAddrOfPinnedArrayElement(pixels, 0), Size * sizeof(uint));
    }

    SKPath MakeEdge(float percentDone)
    {
        var width = MathF.Max(start.X - area.Left, area.Right - start.X);
        var height = MathF.Max(start.Y - area.Top, area.Bottom - start.Y);
        var farthest = new Vector2(width, height).Length();
        // The narrowest places of its wavy edge reach the farthest corner, too.
        var radius = farthest * 1.15f * percentDone;
        using var edge = new SKPathBuilder();
        edge.AddPoly([.. Enumerable.Range(0, Waves).Select(i =>
        {
            var angle = i * MathF.Tau / Waves;
            var wave = radius * (0.93f + 0.07f * MathF.Sin(angle * 7) + 0.04f * MathF.Sin(angle * 4 + 1));
            return new SKPoint(start.X + wave * MathF.Cos(angle), start.Y + wave * MathF.Sin(angle));
        })]);
        return edge.Detach();
    }
}
