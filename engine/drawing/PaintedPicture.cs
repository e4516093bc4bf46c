using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The surface behind a texture that is painted on. It may lie on the graphics card, which only the game's own thread may
/// touch: so it is never left to the garbage collector, but freed here once its texture is gone.
/// </summary>
sealed class PaintedPicture : IDisposable
{
    static readonly List<PaintedPicture> All = [];

    readonly WeakReference<Texture> owner;
    readonly SKSurface surface;
    SKImage? image;

    PaintedPicture(Texture owner, SKSurface surface)
    {
        this.owner = new(owner);
        this.surface = surface;
        // A scene that is built in the background may paint its pictures there.
        lock (All)
            All.Add(this);
    }

    /// <summary>A surface as large as the texture that shows the given picture; null, with a log line, without room.</summary>
    public static PaintedPicture? Make(Texture owner, SKImage? before)
    {
        var surface = Drawing.MakeSurface(new(owner.Width, owner.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (surface == null)
        {
            Log.Error($"There is no room to paint a picture of {owner.Width} x {owner.Height}.");
            return null;
        }
        surface.Canvas.Clear(SKColors.Transparent);
        if (before != null)
            surface.Canvas.DrawImage(before, 0, 0, Paints.Sharp);
        return new(owner, surface);
    }

    /// <summary>White paper in plain memory.</summary>
    public static PaintedPicture MakePaper(Texture owner)
    {
        var info = new SKImageInfo(owner.Width, owner.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var memory = GC.AllocateUninitializedArray<byte>(info.BytesSize, pinned: true);
        Array.Fill(memory, byte.MaxValue);
        var start = Marshal.UnsafeAddrOfPinnedArrayElement(memory, 0);
        return new(owner, SKSurface.Create(info, start, info.RowBytes)) { Memory = memory };
    }

    /// <summary>The pixels of a paper, row by row from the top; null for what may lie on the graphics card.</summary>
    public byte[]? Memory { get; private init; }

    /// <summary>What the surface shows now, until the next painting.</summary>
    public SKImage Image => image ??= Memory == null ? surface.Snapshot() : SKImage.FromPixels(surface.PeekPixels());

    /// <summary>What the surface shows now, to keep.</summary>
    public SKImage Copy() =>
        surface.PeekPixels() is { } pixels ? SKImage.FromPixelCopy(pixels) : Image.ToRasterImage(ensurePixelData: true);

    public void Paint(Action<SKCanvas> painting)
    {
        // An image still in use would make the surface copy itself first.
        image?.Dispose();
        image = null;
        var canvas = surface.Canvas;
        var depth = canvas.Save();
        try
        {
            painting(canvas);
        }
        finally
        {
            canvas.RestoreToCount(depth);
        }
    }

    public void Dispose()
    {
        image?.Dispose();
        image = null;
        surface.Dispose();
        lock (All)
            All.Remove(this);
    }

    /// <summary>Frees what belongs to no texture any more.</summary>
    public static void Sweep()
    {
        PaintedPicture[] all;
        lock (All)
            all = [.. All];
        foreach (var picture in all)
        {
            if (!picture.owner.TryGetTarget(out _))
                picture.Dispose();
        }
    }
}
