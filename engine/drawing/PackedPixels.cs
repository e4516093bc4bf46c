using System.Buffers;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of a drawing, packed. Its flat colours take next to no room this way, and come back about as fast as they could be
/// copied.
/// </summary>
sealed class PackedPixels
{
    // Row by row: a count and the pixel that comes so many times, or a count with this mark and so many single pixels.
    const uint Singles = 1u << 31;
    const int LeastRun = 4;

    readonly ReadOnlyMemory<uint> data;
    readonly int width;

    /// <param name="pixels">Row by row from the top.</param>
    /// <param name="rowLength">How many pixels stand between the beginnings of two rows.</param>
    public PackedPixels(ReadOnlySpan<uint> pixels, int rowLength, SKRectI part)
    {
        width = part.Width;
        var room = new ArrayBufferWriter<uint>();
        for (var y = part.Top; y < part.Bottom && width > 0; y++)
            room.Advance(Pack(pixels.Slice(y * rowLength + part.Left, width), room.GetSpan(width + 1)));
        data = room.WrittenSpan.ToArray();
    }

    /// <summary>Pixels that were packed before.</summary>
    public PackedPixels(ReadOnlyMemory<uint> data, int width)
    {
        this.data = data;
        this.width = width;
    }

    public ReadOnlySpan<uint> Data => data.Span;

    /// <summary>Writes all pixels; the rows begin so far from each other.</summary>
    public void Unpack(Span<uint> pixels, int rowLength)
    {
        var from = 0;
        var packed = Data;
        for (var start = 0; from < packed.Length; start += rowLength)
        {
            for (var row = pixels.Slice(start, width); !row.IsEmpty;)
            {
                var count = (int)(packed[from] & ~Singles);
                if ((packed[from++] & Singles) == 0)
                {
                    Fill(row[..count], packed[from++]);
                }
                else
                {
                    packed.Slice(from, count).CopyTo(row);
                    from += count;
                }
                row = row[count..];
            }
        }
        if (MemoryMarshal.TryGetMemoryManager<uint, MappedFile>(data, out var file))
            file.Forget();
    }

    /// <summary>The span's own way is compiled only when the app runs, and slow until it has run for a while.</summary>
    static void Fill(Span<uint> run, uint pixel)
    {
        for (var i = 0; i < run.Length; i++)
            run[i] = pixel;
    }

    /// <summary>Answers how much of the room was taken: at most one more than the row is long.</summary>
    static int Pack(ReadOnlySpan<uint> row, Span<uint> room)
    {
        var (taken, singles) = (0, -1);
        while (!row.IsEmpty)
        {
            var run = row.IndexOfAnyExcept(row[0]);
            if (run < 0)
                run = row.Length;
            if (run >= LeastRun)
            {
                (room[taken], room[taken + 1]) = ((uint)run, row[0]);
                (taken, singles) = (taken + 2, -1);
            }
            else
            {
                if (singles < 0)
                    room[singles = taken++] = Singles;
                room[singles] += (uint)run;
                row[..run].CopyTo(room[taken..]);
                taken += run;
            }
            row = row[run..];
        }
        return taken;
    }
}
