using System.Buffers;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A handle on a picture's pixels. Handles share pixels until one of them is written to; destroying one never harms another.
/// Rows run from the bottom, values are straight (not premultiplied) and survive reading and writing exactly.
/// </summary>
public sealed class Texture : IMortal
{
    static readonly SKImageInfo Straight = new(0, 0, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    ReadyPicture? ready;
    SKImage? image;

    // No other handle shows the image, so it is freed at once and not only by the next collection.
    bool isOnlyHere;
    byte[]? pixels;
    PaintedPicture? painted;
    readonly PaintedParts parts = new();

    Texture(int width, int height)
    {
        Width = width;
        Height = height;
    }

    public int Width { get; }

    public int Height { get; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Where the picture came from, for messages.</summary>
    public string Name { get; init; } = "";

    /// <summary>Grows with every change of the pixels.</summary>
    internal int Changes { get; private set; }

    internal SKImage Image
    {
        get
        {
            if ((painted?.Image ?? image ?? ready?.Whole) is { } known)
                return known;
            isOnlyHere = true;
            return image = Upload();
        }
    }

    /// <summary>The picture in its best form for drawing, as long as it is the one from a file.</summary>
    internal ReadyPicture? Ready => ready;

    /// <summary>
    /// The parts painted since <see cref="Changes"/> had that value, from the upper left; null when it may be all.
    /// </summary>
    internal IEnumerable<SKRect>? PaintedSince(int change) => parts.Since(change);

    /// <summary>Reads the encoded picture again: translucent pixels lose a little when they are made ready for drawing.</summary>
    internal Func<byte[]?>? Source { get; init; }

    /// <summary>A new handle on a decoded picture.</summary>
    internal static Texture Of(ReadyPicture picture, string name, Func<byte[]?>? source) =>
        new(picture.Info.Width, picture.Info.Height)
        {
            ready = picture, Name = name, Source = picture.Info.IsOpaque ? null : source,
        };

    /// <summary>An own picture, fully transparent at first.</summary>
    public static Texture Create(int width, int height) => new(width, height);

    /// <summary>
    /// White paper for children to paint on. It lies in plain memory, so it is read, kept and saved without waiting for the
    /// graphics card: see <see cref="Rows"/>.
    /// </summary>
    public static Texture Paper(int width, int height)
    {
        var paper = new Texture(width, height);
        paper.painted = PaintedPicture.MakePaper(paper);
        return paper;
    }

    /// <summary>Decodes PNG, JPEG or WebP; null when the data is damaged.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> data, string name = "")
    {
        if (Textures.Decode(data) is not { } picture)
            return null;
        var copy = picture.Info.IsOpaque ? null : data.ToArray();
        return Of(picture, name, () => copy);
    }

    /// <summary>
    /// Makes an encoded picture smaller that is far too large for any screen. Others stay as they are, and so does what is
    /// no picture.
    /// </summary>
    public static byte[] Fit(byte[] data) => Textures.Fit(data);

    /// <summary>A handle on the picture in a file, whose pixels are shared by all who ask; null when it is damaged.</summary>
    public static Texture? FromFile(string file) => Textures.FromFile(file);

    /// <summary>
    /// Lays a file's picture beside it as drawing needs it, unless that was done before: the app opens it many times faster then.
    /// </summary>
    public static void Prepare(string file) => Textures.Prepare(file);

    /// <summary>
    /// Lets a copy of a prepared file open as fast, without preparing it again. Answers the file that lies beside the copy for
    /// that; null when there is nothing to share.
    /// </summary>
    public static string? PrepareCopy(string file, string copy) => Textures.PrepareCopy(file, copy);

    /// <summary>
    /// Red, green, blue, opacity of each pixel from the lower left on, to read and to write. Call <see cref="Apply"/> after
    /// writing.
    /// </summary>
    public Span<byte> Pixels => pixels ??= Read();

    /// <summary>
    /// The pixels of a <see cref="Paper"/> themselves, four bytes each, row by row from the top; nothing for other pictures. Copy
    /// them to keep a state, and write to them only within <see cref="Paint"/>.
    /// </summary>
    public Span<byte> Rows => painted == null ? [] : painted.Memory;

    /// <summary>Writes how opaque each pixel is, row by row from the top: a good deal faster than by <see cref="Pixels"/>.</summary>
    public unsafe void CopyOpacity(Span<byte> to)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(to.Length, Width * Height);
        fixed (byte* start = to)
            Image.ReadPixels(new(Width, Height, SKColorType.Alpha8), (nint)start, Width, 0, 0);
    }

    /// <summary>Shows what was written to the pixels.</summary>
    public void Apply()
    {
        if (pixels is not { } written)
            return;
        if (painted?.Memory is { } rows)
        {
            Paint(_ => Flip(written, rows));
            return;
        }
        DropImage();
        painted?.Dispose();
        painted = null;
        parts.Add(Changes, null);
        Changes++;
        Redraw.Request();
    }

    /// <summary>
    /// Paints over what is there, at once. The canvas counts in pixels from the upper left; what it holds stays from one call
    /// to the next.
    /// </summary>
    /// <param name="area">What the painting can touch, if that is known: only so much of the screen is drawn anew.</param>
    public void Paint(Action<SKCanvas> painting, SKRect? area = null)
    {
        if (IsDestroyed)
            return;
        if (painted == null)
        {
            var before = image == null && pixels == null && ready == null ? null : Image;
            painted = PaintedPicture.Make(this, before);
            if (painted == null)
                return;
        }
        painted.Paint(painting);
        DropImage();
        pixels = null;
        Changes++;
        parts.Add(Changes, area);
        Redraw.Request();
    }

    /// <summary>
    /// Another handle on the same pixels. That of a picture that was painted on is a copy, which may be saved beside the game:
    /// <c>Task.Run(() => copy.ToPng())</c>. Destroy it after use.
    /// </summary>
    public Texture Share()
    {
        if (painted != null || pixels != null)
            return new(Width, Height) { Name = Name, image = painted?.Copy() ?? Upload(), isOnlyHere = true };
        if (ready != null)
            return Of(ready, Name, Source);
        var shared = new Texture(Width, Height) { Name = Name, image = Image };
        isOnlyHere = false;
        return shared;
    }

    /// <summary>A smaller copy that stays as fine as a picture from a file, however small it is drawn.</summary>
    public Texture Shrink(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Scale((float)width / Width, (float)height / Height);
        // What a file's picture has ready in about that size need not be made of the whole one.
        if (ready?.For(canvas, (float)width / Width) is { } fitting)
            canvas.DrawImage(fitting, ready.Seen, Paints.Smooth);
        else
            DrawOn(canvas, 0, 0);
        using var rows = surface.PeekPixels();
        return Of(new ReadyPicture(rows.Info, rows.GetPixelSpan()), Name, source: null);
    }

    /// <summary>Paints this picture onto another one: <c>page.Paint(canvas => stamp.DrawOn(canvas, left, top))</c>.</summary>
    public void DrawOn(SKCanvas canvas, float left, float top)
    {
        using var fetched = FetchImage();
        canvas.DrawImage(fetched ?? Image, left, top, Paints.Fine);
    }

    /// <summary>The picture as a file, made quickly rather than small.</summary>
    public byte[] ToPng()
    {
        using var fetched = FetchImage();
        using var rows = (fetched ?? Image).PeekPixels();
        using var data = rows.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 1));
        return data!.ToArray();
    }

    public void Destroy()
    {
        IsDestroyed = true;
        DropImage();
        pixels = null;
        painted?.Dispose();
        painted = null;
        Redraw.Request();
    }

    /// <summary>A copy from the graphics card, when the picture lies there: plain memory cannot use it directly.</summary>
    SKImage? FetchImage() => Image.IsTextureBacked ? Image.ToRasterImage(ensurePixelData: true) : null;

    void DropImage()
    {
        if (isOnlyHere)
            image?.Dispose();
        (ready, image, isOnlyHere) = (null, null, false);
    }

    unsafe SKImage Upload()
    {
        var info = Straight.WithSize(Width, Height);
        var rows = ArrayPool<byte>.Shared.Rent(info.BytesSize);
        if (pixels != null)
            Flip(pixels, rows);
        else
            Array.Clear(rows, 0, info.BytesSize);
        fixed (byte* start = rows)
        {
            var uploaded = SKImage.FromPixelCopy(info, (nint)start, info.RowBytes);
            ArrayPool<byte>.Shared.Return(rows);
            return uploaded;
        }
    }

    unsafe byte[] Read()
    {
        var info = Straight.WithSize(Width, Height);
        var read = new byte[info.BytesSize];
        if (image == null && painted == null && ready == null)
            return read;
        var rows = ArrayPool<byte>.Shared.Rent(info.BytesSize);
        fixed (byte* start = rows)
        {
            if (painted != null || Source?.Invoke() is not { } data || !Textures.Decode(data, info, (nint)start))
                Image.ReadPixels(info, (nint)start, info.RowBytes, 0, 0);
        }
        Flip(rows, read);
        ArrayPool<byte>.Shared.Return(rows);
        return read;
    }

    void Flip(byte[] from, byte[] to)
    {
        var row = Width * 4;
        for (var y = 0; y < Height; y++)
            Buffer.BlockCopy(from, y * row, to, (Height - 1 - y) * row, row);
    }
}
