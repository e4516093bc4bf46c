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

    SKImage? image;
    byte[]? pixels;
    PaintedPicture? painted;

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

    /// <summary>Drawn with hard pixels instead of smooth ones.</summary>
    public bool IsSharp { get; set; }

    /// <summary>Grows with every change of the pixels.</summary>
    internal int Changes { get; private set; }

    internal SKImage Image => painted?.Image ?? (image ??= Upload());

    /// <summary>Reads the encoded picture again: translucent pixels lose a little when they are made ready for drawing.</summary>
    internal Func<byte[]?>? Source { get; init; }

    /// <summary>A new handle on a decoded picture.</summary>
    internal static Texture Of(SKImage image, string name, Func<byte[]?>? source = null) =>
        new(image.Width, image.Height)
        {
            image = image, Name = name, Source = image.AlphaType == SKAlphaType.Opaque ? null : source,
        };

    /// <summary>An own picture, fully transparent at first.</summary>
    public static Texture Create(int width, int height) => new(width, height);

    /// <summary>Decodes PNG, JPEG or WebP; null when the data is damaged.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> data, string name = "")
    {
        if (Textures.Decode(data) is not { } image)
            return null;
        var copy = image.AlphaType == SKAlphaType.Opaque ? null : data.ToArray();
        return Of(image, name, () => copy);
    }

    /// <summary>A handle on the picture in a file, whose pixels are shared by all who ask; null when it is damaged.</summary>
    public static Texture? FromFile(string file) => Textures.FromFile(file);

    /// <summary>
    /// Red, green, blue, opacity of each pixel from the lower left on, to read and to write. Call <see cref="Apply"/> after
    /// writing.
    /// </summary>
    public Span<byte> Pixels => pixels ??= Read();

    /// <summary>Shows what was written to the pixels.</summary>
    public void Apply()
    {
        if (pixels == null)
            return;
        image = null;
        painted?.Dispose();
        painted = null;
        Changes++;
        Redraw.Request();
    }

    /// <summary>
    /// Paints over what is there, at once. The canvas counts in pixels from the upper left; what it holds stays from one call
    /// to the next.
    /// </summary>
    public void Paint(Action<SKCanvas> painting)
    {
        if (IsDestroyed)
            return;
        if (painted == null)
        {
            var before = image == null && pixels == null ? null : Image;
            painted = PaintedPicture.Make(this, before);
            if (painted == null)
                return;
        }
        painted.Paint(painting);
        image = null;
        pixels = null;
        Changes++;
        Redraw.Request();
    }

    /// <summary>Another handle on the same pixels.</summary>
    public Texture Share() =>
        painted != null ? Of(painted.Image.ToRasterImage(ensurePixelData: true), Name)
        : pixels != null ? Of(Upload(), Name)
        : Of(Image, Name, Source);

    public byte[] ToPng()
    {
        using var data = Image.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public void Destroy()
    {
        IsDestroyed = true;
        image = null;
        pixels = null;
        painted?.Dispose();
        painted = null;
        Redraw.Request();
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
        if (image == null && painted == null)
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
