using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws many small parts of one picture in a single call. Its memory is used again and again.</summary>
sealed class QuadBatch
{
    const int Least = 16;

    SKPoint[] places = [];
    SKPoint[] sources = [];
    SKColor[] colours = [];
    ushort[] corners = [];
    int count;
    int filled;

    float widths;
    float sourceWidths;
    SKImage? picture;
    SKShader? shader;

    /// <param name="center">In the units of the canvas, y down.</param>
    /// <param name="right">From the centre to the middle of the right side.</param>
    /// <param name="down">From the centre to the middle of the lower side.</param>
    /// <param name="source">The part of the picture, in its pixels.</param>
    public void Add(Vector2 center, Vector2 right, Vector2 down, SKRect source, SKColor colour)
    {
        if (count * 4 == places.Length)
            Grow();
        var at = count++ * 4;
        places[at] = Point(center - right - down);
        places[at + 1] = Point(center + right - down);
        places[at + 2] = Point(center + right + down);
        places[at + 3] = Point(center - right + down);
        sources[at] = new(source.Left, source.Top);
        sources[at + 1] = new(source.Right, source.Top);
        sources[at + 2] = new(source.Right, source.Bottom);
        sources[at + 3] = new(source.Left, source.Bottom);
        widths += right.Length() * 2;
        sourceWidths += source.Width;
        colours[at] = colours[at + 1] = colours[at + 2] = colours[at + 3] = colour;
    }

    /// <summary>Begins anew.</summary>
    public void Clear()
    {
        count = 0;
        widths = sourceWidths = 0;
    }

    /// <summary>The area that everything added so far takes.</summary>
    public SKRect Bounds => Matrices.BoundsOf(places.AsSpan(0, count * 4));

    /// <summary>Adds the area of each single part.</summary>
    public void AddPartsTo(List<SKRect> parts)
    {
        for (var at = 0; at < count * 4; at += 4)
            parts.Add(Matrices.BoundsOf(places.AsSpan(at, 4)));
    }

    /// <param name="scale">How many pixels of the screen one unit takes.</param>
    public void Draw(SKCanvas canvas, Texture from, float alpha, float scale)
    {
        // What is left of a fuller picture shrinks to nothing.
        if (filled > count)
            Array.Clear(places, count * 4, (filled - count) * 4);
        filled = count;
        if (count == 0)
            return;
        var paint = Paints.Picture(Colour.White.Fade(alpha), isGrey: false, asShadow: false);
        paint.Shader = from.Ready?.ShaderFor(canvas, scale * widths / sourceWidths) ?? PlainShader(from.Image);
        canvas.DrawVertices(SKVertexMode.Triangles, places, sources, colours, SKBlendMode.Modulate, corners, paint);
        paint.Shader = null;
    }

    SKShader PlainShader(SKImage from)
    {
        if (picture == from)
            return shader!;
        shader?.Dispose();
        picture = from;
        return shader = from.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paints.Fine);
    }

    void Grow()
    {
        var size = Math.Max(Least, count * 2);
        Array.Resize(ref places, size * 4);
        Array.Resize(ref sources, size * 4);
        Array.Resize(ref colours, size * 4);
        Array.Resize(ref corners, size * 6);
        for (var i = 0; i < size; i++)
        {
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (var corner = 0; corner < 6; corner++)
                corners[i * 6 + corner] = (ushort)(i * 4 + order[corner]);
        }
    }

    static SKPoint Point(Vector2 it) => new(it.X, it.Y);
}
