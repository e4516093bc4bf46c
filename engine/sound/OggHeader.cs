using System.Buffers.Binary;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>What the first and the last page of an Ogg Vorbis file tell, read without decoding any sound.</summary>
sealed record OggHeader(int Rate, int Channels, int Frames, int[]? Words)
{
    // Comments stand near the start.
    const int CommentsWithin = 8192;

    const int LongestPage = 27 + 255 + 255 * 255;
    const int MostSeconds = 15 * 60;

    /// <summary>Null when the file is missing, cut off or something else.</summary>
    public static OggHeader? Read(string path)
    {
        try
        {
            using var file = File.OpenHandle(path);
            Span<byte> first = stackalloc byte[44];
            if (RandomAccess.Read(file, first, 0) < first.Length || !first.StartsWith("OggS"u8)
                || !first[28..].StartsWith("\x01vorbis"u8))
                return null;
            int channels = first[39];
            var rate = BinaryPrimitives.ReadInt32LittleEndian(first[40..]);

            var length = RandomAccess.GetLength(file);
            var tail = new byte[Math.Min(length, LongestPage)];
            RandomAccess.Read(file, tail, length - tail.Length);
            var last = tail.AsSpan().LastIndexOf("OggS"u8);
            if (last < 0 || tail.Length - last < 14)
                return null;
            var frames = BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(last + 6));
            return channels is 1 or 2 && rate is >= 8000 and <= 192000 && frames > 0 && frames < (long)MostSeconds * rate
                ? new(rate, channels, (int)frames, ReadWords(file))
                : null;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return null;
        }
    }

    /// <summary>The comment WORDS, which tools/Speech writes: when each word begins. Only what somebody says has it.</summary>
    static int[]? ReadWords(SafeFileHandle file)
    {
        var head = new byte[CommentsWithin];
        var text = head.AsSpan(0, RandomAccess.Read(file, head, 0));
        var name = "WORDS="u8;
        var start = text.IndexOf(name);
        if (start < sizeof(int))
            return null;
        var length = BinaryPrimitives.ReadInt32LittleEndian(text[(start - sizeof(int))..]);
        if (length < name.Length || length > text.Length - start)
            throw new InvalidDataException();
        var times = Encoding.ASCII.GetString(text[(start + name.Length)..(start + length)])
            .Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return [.. times.Select(time => int.TryParse(time, out var at) ? at : 0)];
    }
}
