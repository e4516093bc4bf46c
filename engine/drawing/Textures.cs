using SkiaSharp;

namespace Engine;

/// <summary>Decoded pictures by file. A picture stays while any handle shows it, and until the next scene change.</summary>
static class Textures
{
    static readonly Dictionary<string, WeakReference<SKImage>> Files = [];
    static readonly List<SKImage> Recent = [];

    /// <summary>A new handle on the file's picture; null with one log line when it is damaged.</summary>
    public static Texture? FromFile(string file)
    {
        lock (Files)
        {
            if (Files.TryGetValue(file, out var known) && known.TryGetTarget(out var image))
                return Texture.Of(image, file);
        }
        var decoded = Decode(File.ReadAllBytes(file));
        if (decoded == null)
        {
            Log.Error($"The picture {file} is damaged and counts as missing.");
            return null;
        }
        lock (Files)
        {
            Files[file] = new(decoded);
            Recent.Add(decoded);
        }
        return Texture.Of(decoded, file);
    }

    public static SKImage? Decode(ReadOnlySpan<byte> data)
    {
        using var copy = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(copy);
        if (codec == null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success)
            return null;
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Lets go of pictures that nothing shows any more.</summary>
    public static void Sweep()
    {
        lock (Files)
        {
            Recent.Clear();
            foreach (var (file, image) in Files.ToArray())
            {
                if (!image.TryGetTarget(out _))
                    Files.Remove(file);
            }
        }
    }
}
