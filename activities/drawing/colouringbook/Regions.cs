using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace QUIB.Activities.Drawing;

/// <summary>What belongs together on a colouring page: found in the finished picture, within its lines.</summary>
public sealed class Regions
{
    const int Size = ZorlaCanvasController.PageSize;

    // Differences of two colours, as squares of a length in a space where each channel goes to 255.
    const int Same = 51 * 51;
    const int Alike = 4064;

    // Opacity from which a pixel belongs to a region, or to a line; and from which a line stops the paint.
    const byte Seen = 51;
    const byte Wall = 252;

    // So far from a finger a region is still meant.
    const int Reach = 40;

    static readonly int[] Around = [-3, -2, -1, 1, 2];

    readonly uint[] colours;
    readonly byte[] lines;

    /// <summary>Takes the place of all colours of the picture.</summary>
    public Colour? Chosen;

    /// <summary>Where the last <see cref="Fill"/> found its region: 255 in each of its pixels.</summary>
    public readonly byte[] Mask = GC.AllocateArray<byte>(Size * Size, pinned: true);

    /// <param name="lines">See <see cref="ZorlaCanvasController.Lines"/>.</param>
    public Regions(Texture picture, byte[] lines) => (colours, this.lines) = (FromTop(picture), lines);

    /// <summary>
    /// A pixel painted in the colour that another one has in the finished picture, darker at the soft edge of a line.
    /// </summary>
    public uint Paint(int pixel, int colourOf)
    {
        var colour = Chosen is { } chosen ? Pack(chosen) : colours[colourOf];
        var light = (uint)(byte.MaxValue - lines[pixel]);
        return Channel(0) | Channel(8) | Channel(16) | 0xff000000;

        uint Channel(int shift) => (colour >> shift & 255) * light / 255 << shift;
    }

    static uint Pack(Colour colour) =>
        (uint)(colour.R * 255 + 0.5f) | (uint)(colour.G * 255 + 0.5f) << 8 | (uint)(colour.B * 255 + 0.5f) << 16 | 0xff000000;

    /// <summary>Whether there is colour everywhere. Small gaps do not count, as crayons and small hands leave them.</summary>
    public bool AreColoured(ReadOnlySpan<uint> page)
    {
        const int Gap = 32;
        for (var top = 0; top < Size; top += Gap)
        {
            for (var left = 0; left < Size; left += Gap)
            {
                if (IsWhite(page, left, top, Gap))
                    return false;
            }
        }
        return true;
    }

    /// <summary>A square has room for colour, but none.</summary>
    bool IsWhite(ReadOnlySpan<uint> page, int left, int top, int side)
    {
        var room = 0;
        for (var y = top; y < top + side; y++)
        {
            for (var x = left; x < left + side; x++)
            {
                var pixel = y * Size + x;
                if (IsLine(pixel))
                    continue;
                if (page[pixel] != uint.MaxValue)
                    return false;
                room++;
            }
        }
        return room > side * side / 2;
    }

    public bool IsLine(int pixel) => lines[pixel] >= Seen;

    /// <summary>
    /// The pixel from which to fill for a finger at this place; null when nothing there is left to fill. A finger on a line, or
    /// on what has its colour, means a region beside it.
    /// </summary>
    public int? FindSeed(Vector2 place, ReadOnlySpan<uint> page)
    {
        var (x, y) = ((int)place.X, (int)place.Y);
        if (CanFill(x, y, page))
            return y * Size + x;
        for (var row = y + Reach; row >= y - Reach; row--)
        {
            for (var column = x - Reach; column <= x + Reach; column++)
            {
                if (Vector2.Distance(place, new(column, row)) <= Reach && CanFill(column, row, page) && IsBroad(column, row))
                    return row * Size + column;
            }
        }
        return null;
    }

    /// <summary>Finds the whole region around a pixel, and the rectangle that it fills.</summary>
    public SKRectI Fill(int seed)
    {
        Array.Clear(Mask);
        var key = colours[seed];
        var open = new Stack<int>([seed]);
        var (left, top, right, bottom) = (Size, Size, 0, 0);
        while (open.TryPop(out var pixel))
        {
            if (Mask[pixel] != 0)
                continue;
            var row = pixel / Size * Size;
            var (from, to) = (pixel, pixel);
            while (from > row && Takes(from - 1))
                from--;
            while (to < row + Size - 1 && Takes(to + 1))
                to++;
            Mask.AsSpan(from..(to + 1)).Fill(255);
            (left, right) = (Math.Min(left, from - row), Math.Max(right, to - row + 1));
            (top, bottom) = (Math.Min(top, row / Size), Math.Max(bottom, row / Size + 1));
            if (row > 0)
                Look(from - Size, to - Size);
            if (row < Size * (Size - 1))
                Look(from + Size, to + Size);
        }
        return new(left, top, right, bottom);

        bool Takes(int pixel) => Mask[pixel] == 0 && lines[pixel] <= Wall && Distance(colours[pixel], key) <= Alike;

        void Look(int from, int to)
        {
            var isInside = false;
            for (var pixel = from; pixel <= to; pixel++)
            {
                var takes = Takes(pixel);
                if (takes && !isInside)
                    open.Push(pixel);
                isInside = takes;
            }
        }
    }

    bool IsRegion(int x, int y) => x is >= 0 and < Size && y is >= 0 and < Size
        && !IsLine(y * Size + x) && colours[y * Size + x] >> 24 > Seen;

    /// <summary>The page does not have the region's colour yet.</summary>
    bool CanFill(int x, int y, ReadOnlySpan<uint> page) =>
        IsRegion(x, y) && Distance(Paint(y * Size + x, y * Size + x), page[y * Size + x]) > Same;

    bool IsBroad(int x, int y)
    {
        var colour = colours[y * Size + x];
        return Array.TrueForAll(Around, step => IsSame(x + step, y) && IsSame(x, y + step));

        bool IsSame(int x, int y) =>
            x is < 0 or >= Size || y is < 0 or >= Size || Distance(colours[y * Size + x], colour) <= Same;
    }

    static int Distance(uint one, uint other)
    {
        var red = (int)(one & 255) - (int)(other & 255);
        var green = (int)(one >> 8 & 255) - (int)(other >> 8 & 255);
        var blue = (int)(one >> 16 & 255) - (int)(other >> 16 & 255);
        return red * red + green * green + blue * blue;
    }

    /// <summary>A picture's pixels, row by row from the top.</summary>
    public static uint[] FromTop(Texture picture)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.Pixels);
        var (width, height) = (picture.Width, picture.Height);
        var turned = new uint[pixels.Length];
        for (var y = 0; y < height; y++)
            pixels.Slice(y * width, width).CopyTo(turned.AsSpan((height - 1 - y) * width));
        return turned;
    }
}
