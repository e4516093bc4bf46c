using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Decoded pictures by file. A picture stays while any handle shows it; the last ones asked for stay until the next scene change.
/// </summary>
static class Textures
{
    // A picture that says it is larger is damaged, or would take too long.
    public const int LongestSide = 8192;

    // No picture of the app has so many: a larger one came by mistake, and is shrunk to what a screen can show.
    const int MostPixels = 8 << 20;
    const int EnoughPixels = 2 << 20;

    // Another number when the form changes.
    const string ReadyEnding = ".ready2";

    // Room for pictures that nothing may show any more, in the app and in tests.
    const long MostBytes = 48 << 20;
    const long MostBytesInTests = 768 << 20;

    static readonly Lock LargePictures = new();
    static readonly Dictionary<string, WeakReference<ReadyPicture>> Files = [];
    static readonly Queue<ReadyPicture> Recent = [];
    static long recentBytes;

    /// <summary>A new handle on the file's picture; null with one log line when it is damaged.</summary>
    public static Texture? FromFile(string file)
    {
        lock (Files)
        {
            if (Files.TryGetValue(file, out var known) && known.TryGetTarget(out var picture))
                return Texture.Of(picture, file, () => ReadFile(file));
        }
        var decoded = ReadReady(file) ?? (ReadFile(file) is { } data ? Decode(data) : null);
        if (decoded == null)
        {
            Log.ErrorOnce($"The picture {file} is damaged and counts as missing.");
            return null;
        }
        lock (Files)
        {
            Files[file] = new(decoded);
            Recent.Enqueue(decoded);
            // A long gallery shows more pictures than should be kept.
            for (recentBytes += decoded.Info.BytesSize64; Game.IsRealTime && recentBytes > MostBytes;)
                recentBytes -= Recent.Dequeue().Info.BytesSize64;
        }
        return Texture.Of(decoded, file, () => ReadFile(file));
    }

    /// <summary>
    /// Lays the picture of a file beside it in the form that drawing needs, unless that was done before: then nobody has to
    /// wait for it to be decoded.
    /// </summary>
    public static void Prepare(string file)
    {
        if (IsFresh(file) || ReadFile(file) is not { } data || Decode(data) is not { } picture)
            return;
        var unfinished = $"{file}.new{Environment.ProcessId}";
        using (var output = File.Create(unfinished))
            output.Write(MemoryMarshal.AsBytes(picture.Write().AsSpan()));
        // Older forms serve nobody any more.
        foreach (var old in Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(file))!,
            Path.GetFileName(file) + ".ready*"))
            File.Delete(old);
        File.Move(unfinished, file + ReadyEnding, overwrite: true);
    }

    /// <summary>
    /// Lets a copy of a prepared file use what lies beside that one. Answers the link that lies beside the copy now; null when
    /// the file is not prepared.
    /// </summary>
    public static string? PrepareCopy(string file, string copy)
    {
        if (!IsFresh(file))
            return null;
        var link = copy + ReadyEnding;
        var target = Path.GetRelativePath(Path.GetDirectoryName(link)!, file + ReadyEnding);
        if (new FileInfo(link).LinkTarget != target || !IsFresh(copy))
        {
            File.Delete(link);
            File.CreateSymbolicLink(link, target);
        }
        return link;
    }

    static bool IsFresh(string file) => File.GetLastWriteTimeUtc(file + ReadyEnding) >= File.GetLastWriteTimeUtc(file);

    static ReadyPicture? ReadReady(string file)
    {
        if (!IsFresh(file))
            return null;
        try
        {
            return ReadyPicture.Read(new MappedFile(file + ReadyEnding).Memory, file);
        }
        catch (Exception)
        {
            // Whatever is wrong with it, the picture's own file is still there.
            MakeAnew(file);
            return null;
        }
    }

    static void MakeAnew(string file)
    {
        var damaged = new FileInfo(file + ReadyEnding);
        try
        {
            (damaged.ResolveLinkTarget(returnFinalTarget: true) ?? damaged).Delete();
            Prepare(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"What was made ready of the picture {file} is damaged and stays so: {error.Message}");
        }
    }

    public static ReadyPicture? Decode(ReadOnlySpan<byte> data)
    {
        using var copy = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(copy);
        if (codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (IsTooLarge(info))
            return DecodeSmaller(codec, info);
        using var pixels = SKData.Create(info.BytesSize);
        if (codec.GetPixels(info, pixels.Data) != SKCodecResult.Success)
            return null;
        // What covers everything below it is drawn without mixing, which is a good deal faster.
        if (codec.Info.IsOpaque || IsOpaque(pixels.AsSpan()))
            info = info.WithAlphaType(SKAlphaType.Opaque);
        return new(info, pixels.AsSpan());
    }

    /// <summary>The encoded picture as it was, or a smaller one where it is far too large for any screen.</summary>
    public static byte[] Fit(byte[] data)
    {
        using var copy = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(copy);
        if (codec == null || !IsTooLarge(codec.Info) || Decode(data) is not { } smaller)
            return data;
        using var encoded = smaller.Whole.Encode(SKEncodedImageFormat.Png, quality: 100);
        return encoded.ToArray();
    }

    static bool IsTooLarge(SKImageInfo info) => (long)info.Width * info.Height > MostPixels;

    /// <summary>One at a time, since most kinds have to be unpacked as a whole before they can shrink.</summary>
    static ReadyPicture? DecodeSmaller(SKCodec codec, SKImageInfo info)
    {
        lock (LargePictures)
        {
            info = info.WithSize(codec.GetScaledDimensions(1f / TimesTooLarge(info)));
            using var unpacked = SKData.Create(info.BytesSize);
            if (codec.GetPixels(info, unpacked.Data) != SKCodecResult.Success)
                return null;

            var times = TimesTooLarge(info);
            var small = info.WithSize(info.Width / times, info.Height / times);
            var pixels = new byte[small.BytesSize];
            var sums = new int[small.RowBytes];
            for (var y = 0; y < small.Height; y++)
            {
                Array.Clear(sums);
                for (var row = y * times; row < (y + 1) * times; row++)
                    AddUp(unpacked.AsSpan().Slice(row * info.RowBytes, info.RowBytes), sums, times);
                for (var x = 0; x < sums.Length; x++)
                    pixels[y * small.RowBytes + x] = (byte)(sums[x] / (times * times));
            }
            return small.IsEmpty ? null : new(IsOpaque(pixels) ? small.WithAlphaType(SKAlphaType.Opaque) : small, pixels);
        }
    }

    static int TimesTooLarge(SKImageInfo info) => (int)Math.Ceiling(Math.Sqrt((double)info.Width * info.Height / EnoughPixels));

    static void AddUp(ReadOnlySpan<byte> row, Span<int> sums, int times)
    {
        var from = 0;
        for (var x = 0; x < sums.Length; x += 4)
        {
            for (var i = 0; i < times; i++, from += 4)
            {
                sums[x] += row[from];
                sums[x + 1] += row[from + 1];
                sums[x + 2] += row[from + 2];
                sums[x + 3] += row[from + 3];
            }
        }
    }

    /// <summary>Decodes into memory of that size and kind; false when it cannot be done.</summary>
    public static bool Decode(ReadOnlySpan<byte> data, SKImageInfo info, nint pixels)
    {
        using var copy = SKData.CreateCopy(data);
        using var codec = SKCodec.Create(copy);
        return codec != null && codec.Info.Width == info.Width && codec.Info.Height == info.Height
            && codec.GetPixels(info, pixels) == SKCodecResult.Success;
    }

    /// <summary>Whether the pictures read since the last <see cref="Sweep"/> take more memory than is good.</summary>
    public static bool AreTooMany
    {
        get
        {
            lock (Files)
                return recentBytes > MostBytesInTests;
        }
    }

    /// <summary>Lets go of pictures that nothing shows any more.</summary>
    public static void Sweep()
    {
        lock (Files)
        {
            Recent.Clear();
            recentBytes = 0;
            foreach (var (file, image) in Files.ToArray())
            {
                if (!image.TryGetTarget(out _))
                    Files.Remove(file);
            }
        }
        PaintedPicture.Sweep();
    }

    static byte[]? ReadFile(string file)
    {
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static bool IsOpaque(ReadOnlySpan<byte> pixels)
    {
        var all = uint.MaxValue;
        foreach (var pixel in MemoryMarshal.Cast<byte, uint>(pixels))
            all &= pixel;
        return all >> 24 == 255;
    }
}
