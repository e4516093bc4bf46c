using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A decoded picture as drawing likes it best: without the empty margins, which cost as much as the rest, and in sizes that
/// halve, so that a small view of it is as smooth as a large one. Only the sizes that are drawn lie open: on the graphics card
/// where there is one, else in memory.
/// </summary>
sealed class ReadyPicture
{
    const int Levels = 5;
    const int HeadLength = 8 + Levels;

    // Smaller pictures are not halved any more.
    const int LeastSide = 8;

    // No foot is measured finer than in a picture of this width.
    const int FootDetail = 200;

    // A margin that is smaller than this part of the picture is not worth a picture of its own.
    const float LeastGain = 0.06f;

    // Always the first size; the smaller ones where they were made beforehand.
    readonly PackedPixels?[] packed = new PackedPixels?[Levels];
    readonly SKImage?[] levels = new SKImage?[Levels];
    readonly SKShader?[] shaders = new SKShader?[Levels];
    readonly CardPicture?[] onCard = new CardPicture?[Levels];
    SKImage? whole;
    string name = "";
    long openBytes;

    /// <param name="pixels">Row by row from the top, premultiplied.</param>
    public ReadyPicture(SKImageInfo info, ReadOnlySpan<byte> pixels)
    {
        Info = info;
        Seen = info.Rect;
        var all = MemoryMarshal.Cast<byte, uint>(pixels);
        if (!info.IsOpaque)
        {
            var seen = PaintedArea.Find(all, info.Width, info.Height);
            // One empty pixel all around keeps the edges soft.
            var around = SKRectI.Inflate(seen, 1, 1);
            HasSoftEdges = Seen.Contains(around);
            around.Intersect(Seen);
            if ((float)around.Width * around.Height <= (1 - LeastGain) * info.Width * info.Height)
                Seen = around;
        }
        packed[0] = new(all, info.Width, Seen);
    }

    ReadyPicture(SKImageInfo info, SKRectI seen, bool hasSoftEdges)
    {
        Info = info;
        Seen = seen;
        HasSoftEdges = hasSoftEdges;
    }

    ~ReadyPicture()
    {
        if (openBytes > 0)
            GC.RemoveMemoryPressure(openBytes);
    }

    /// <summary>Takes what <see cref="Write"/> answered.</summary>
    public static ReadyPicture Read(ReadOnlyMemory<uint> file, string name)
    {
        var head = Array.ConvertAll(file[..HeadLength].ToArray(), value => (int)value);
        var lengths = head[^Levels..];
        var alpha = head[2] != 0 ? SKAlphaType.Opaque : SKAlphaType.Premul;
        var info = new SKImageInfo(head[0], head[1], SKColorType.Rgba8888, alpha);
        var seen = new SKRectI(head[4], head[5], head[6], head[7]);
        if (lengths.Min() < 0 || HeadLength + lengths.Sum(length => (long)length) != file.Length
            || !info.Rect.Contains(seen) || (lengths[0] == 0) != seen.IsEmpty
            || Math.Max(info.Width, info.Height) > Textures.LongestSide)
            throw new InvalidDataException();
        var picture = new ReadyPicture(info, seen, hasSoftEdges: head[3] != 0) { name = name };
        var from = HeadLength;
        for (var level = 0; level < Levels; level++)
        {
            if (lengths[level] > 0)
                picture.packed[level] = new(file.Slice(from, lengths[level]), picture.SizeOf(level).Width);
            from += lengths[level];
        }
        return picture;
    }

    /// <summary>
    /// The picture with all its sizes, to be read again in a fraction of the time that decoding and halving take.
    /// </summary>
    public uint[] Write()
    {
        for (var level = 1; HasSmaller(level - 1); level++)
        {
            using var rows = LevelAt(level)!.PeekPixels();
            packed[level] = new(MemoryMarshal.Cast<byte, uint>(rows.GetPixelSpan()), rows.Width, rows.Rect);
        }
        return
        [
            (uint)Info.Width, (uint)Info.Height, Info.IsOpaque ? 1u : 0, HasSoftEdges ? 1u : 0,
            (uint)Seen.Left, (uint)Seen.Top, (uint)Seen.Right, (uint)Seen.Bottom,
            .. packed.Select(size => (uint)(size?.Data.Length ?? 0)),
            .. packed.SelectMany(size => size?.Data.ToArray() ?? []),
        ];
    }

    /// <summary>Size and kind of the whole picture.</summary>
    public SKImageInfo Info { get; }

    /// <summary>The part of the whole picture that is drawn, in its pixels from the upper left.</summary>
    public SKRectI Seen { get; }

    /// <summary>Nothing is cut off at the edges, so they need no smoothing.</summary>
    public bool HasSoftEdges { get; }

    /// <summary>The picture with its margins, for those who need its pixels in their places.</summary>
    public SKImage Whole
    {
        get
        {
            // Whoever builds a scene beside the game may ask too.
            lock (levels)
                return whole ??= Seen == Info.Rect ? LevelAt(0)! : Open(packed[0]!, Info, Seen.Top * Info.Width + Seen.Left);
        }
    }

    /// <summary>The seen part for a view of that scale, to be drawn on that canvas; none for an empty picture.</summary>
    public SKImage? For(SKCanvas canvas, float scale)
    {
        var level = LevelFor(scale);
        return PicturesAhead.Notes(canvas, this, level) ? null : OnCard(canvas, level)?.Image ?? LevelAt(level);
    }

    /// <summary>The picture to paint with, placed by the pixels of the whole one; none for an empty picture.</summary>
    public SKShader? ShaderFor(SKCanvas canvas, float scale)
    {
        var level = LevelFor(scale);
        if (PicturesAhead.Notes(canvas, this, level))
            return Paints.Nothing;
        if (OnCard(canvas, level) is { } there)
            return there.Shader ??= MakeShader(there.Image);
        return LevelAt(level) is { } picture ? shaders[level] ??= MakeShader(picture) : null;
    }

    /// <summary>
    /// With what the thing in a part of the whole picture stands on the ground, in its pixels: see
    /// <see cref="PaintedArea.FindFoot"/>.
    /// </summary>
    public SKRect FindFoot(SKRect part)
    {
        var level = 0;
        while (level < Levels - 1 && packed[level + 1] != null && SizeOf(level).Width > FootDetail)
            level++;
        var size = SizeOf(level);
        var pixels = new uint[size.Width * size.Height];
        Unpack(packed[level]!, pixels, size.Width);
        var toWhole = SKMatrix.CreateTranslation(Seen.Left, Seen.Top)
            .PreConcat(SKMatrix.CreateScale((float)Seen.Width / size.Width, (float)Seen.Height / size.Height));
        var there = SKRectI.Round(toWhole.Invert().MapRect(part));
        there.Intersect(new(0, 0, size.Width, size.Height));
        return toWhole.MapRect(PaintedArea.FindFoot(pixels, size.Width, there));
    }

    SKShader MakeShader(SKImage picture)
    {
        var place = SKMatrix.CreateTranslation(Seen.Left, Seen.Top)
            .PreConcat(SKMatrix.CreateScale((float)Seen.Width / picture.Width, (float)Seen.Height / picture.Height));
        // Halved, a soft edge is no longer empty: stretched beyond the picture it would leave streaks.
        var beyond = HasSoftEdges || Seen != Info.Rect ? SKShaderTileMode.Decal : SKShaderTileMode.Clamp;
        return picture.ToShader(beyond, beyond, Paints.Smooth, place);
    }

    int LevelFor(float scale)
    {
        var level = 0;
        for (; scale <= 0.5f && HasSmaller(level); scale *= 2)
            level++;
        return level;
    }

    bool HasSmaller(int level) => level < Levels - 1 && SizeOf(level) is { Width: > LeastSide, Height: > LeastSide };

    SKSizeI SizeOf(int level)
    {
        var size = Seen.Size;
        for (; level > 0; level--)
            size = HalfOf(size);
        return size;
    }

    /// <summary>Null where the canvas does not draw on the graphics card.</summary>
    CardPicture? OnCard(SKCanvas canvas, int level) =>
        Drawing.Card == null || canvas.Context == null || Seen.IsEmpty ? null : OnCard(level);

    CardPicture? OnCard(int level)
    {
        if (onCard[level] is { IsGone: false } known)
        {
            known.NoteUse();
            return known;
        }
        Unpack(level)();
        return onCard[level];
    }

    /// <summary>May take place beside the game. What it answers then brings the picture to the graphics card.</summary>
    public Action Unpack(int level)
    {
        SKImage picture;
        lock (levels)
            picture = levels[level] ?? Make(level);
        return () =>
        {
            lock (levels)
            {
                if (onCard[level] is not { IsGone: false })
                    onCard[level] = CardPicture.Make(this, picture);
                if (picture != levels[level])
                    Close(picture);
            }
        };
    }

    SKImage? LevelAt(int level)
    {
        if (levels[level] is { } known || Seen.IsEmpty)
            return levels[level];
        lock (levels)
            return levels[level] ??= Make(level);
    }

    /// <summary>Opens that size, or halves the next larger one that there is.</summary>
    SKImage Make(int level)
    {
        var at = level;
        while (levels[at] == null && packed[at] == null)
            at--;
        var picture = levels[at] ?? Open(packed[at]!, Info.WithSize(SizeOf(at)), 0);
        for (; at < level; at++)
        {
            var half = Halve(picture);
            if (picture != levels[at])
                Close(picture);
            picture = half;
        }
        return picture;
    }

    /// <summary>Unpacks into a new image, from that pixel of it on.</summary>
    SKImage Open(PackedPixels pixels, SKImageInfo info, int from)
    {
        var open = new SKBitmap(info);
        if (from > 0)
            open.Erase(SKColors.Transparent);
        Unpack(pixels, MemoryMarshal.Cast<byte, uint>(open.GetPixelSpan())[from..], info.Width);
        return Keep(open);
    }

    void Unpack(PackedPixels pixels, Span<uint> rows, int rowLength)
    {
        try
        {
            pixels.Unpack(rows, rowLength);
        }
        catch (Exception error) when (error is ArgumentException or IndexOutOfRangeException)
        {
            // Thrown on, it would take the whole screen along, in every frame.
            Log.ErrorOnce($"What was made ready of the picture {name} is damaged.");
        }
    }

    SKImage Halve(SKImage picture)
    {
        var half = new SKBitmap(picture.Info.WithSize(HalfOf(picture.Info.Size)));
        using (var rows = half.PeekPixels())
            picture.ScalePixels(rows, Paints.Smooth);
        return Keep(half);
    }

    SKImage Keep(SKBitmap bitmap)
    {
        bitmap.SetImmutable();
        var image = SKImage.FromBitmap(bitmap);
        bitmap.Dispose();
        openBytes += image.Info.BytesSize64;
        GC.AddMemoryPressure(image.Info.BytesSize64);
        return image;
    }

    void Close(SKImage image)
    {
        openBytes -= image.Info.BytesSize64;
        GC.RemoveMemoryPressure(image.Info.BytesSize64);
        image.Dispose();
    }

    static SKSizeI HalfOf(SKSizeI size) => new((size.Width + 1) / 2, (size.Height + 1) / 2);
}
