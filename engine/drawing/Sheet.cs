using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A sheet of paper that shows a picture and rolls away to the left, as a page of a book does. Flat, it covers its rectangle exactly.
/// </summary>
public sealed class Sheet : Graphic
{
    // How far the roll leans, so that the lower corner lifts first.
    const float Lean = 0.16f;

    // Parts of the sheet's width.
    const float RollRadius = 0.06f;
    const float ShadowReach = 0.05f;

    const int Steps = 12;

    readonly List<SKPoint> places = [];
    readonly List<SKPoint> sources = [];
    readonly List<SKColor> colours = [];
    Texture? front;
    float turn;

    /// <summary>What the sheet shows; usually a picture of the screen.</summary>
    public Texture? Front
    {
        get => front;
        set => Set(ref front, value);
    }

    /// <summary>The colour of its other side.</summary>
    public Colour Back { get; set; } = "#f7f1e3";

    /// <summary>0 flat, 1 rolled away.</summary>
    public float Turn
    {
        get => turn;
        set => Set(ref turn, value);
    }

    protected internal override long? Looks => (long)Changes << 32 | (uint)(front?.Changes ?? 0);

    protected internal override SKRect? Reach => Area;

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (!front.Exists() || turn >= 1)
            return;
        var area = Area;
        if (turn <= 0)
        {
            canvas.DrawImage(front.Image, area, Paints.Smooth);
            return;
        }
        canvas.Save();
        canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        canvas.RotateRadians(Lean);

        // Seen along the way of the roll: x runs across it, from the upper left corner of the sheet to the lower right one.
        var (width, height) = (area.Width, area.Height);
        var (sin, cos) = MathF.SinCos(Lean);
        var far = width * cos + height * sin;
        var (top, bottom) = (-width * sin - height, height * cos + height);
        var radius = width * RollRadius;
        var edge = far + (-radius * 1.2f - far) * turn;
        // From the sheet's own places to pixels of its picture.
        var toPicture = SKMatrix.CreateScale(front.Width / width, front.Height / height).PreConcat(SKMatrix.CreateRotation(Lean));

        using var picture = front.Image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, Paints.Smooth);
        Band(0, edge, 0, edge, 1, 1);
        for (var i = 0; i < Steps; i++)
            Bend(i, Steps);
        Paint(canvas, picture, SKColors.White);

        // The roll's shadow on what it uncovers, and its other side.
        Band(edge + radius, edge + radius + width * ShadowReach, 0, 0, 0.25f, 0);
        using var shade = new SKPaint();
        Shade(canvas, shade);

        using var paper = SKShader.CreateColor((SKColor)Back);
        using var shape = SKShader.CreateCompose(picture, paper, SKBlendMode.SrcIn);
        for (var i = Steps; i < Steps * 2; i++)
            Bend(i, Steps);
        var rolled = edge + MathF.PI * radius;
        if (far > rolled)
            Band(edge, edge - (far - rolled), rolled, far, 0.93f, 1);
        Paint(canvas, shape, SKColors.White);
        canvas.Restore();

        void Bend(int step, int quarter)
        {
            var (a, b) = (MathF.PI / 2 * step / quarter, MathF.PI / 2 * (step + 1) / quarter);
            Band(edge + radius * MathF.Sin(a), edge + radius * MathF.Sin(b), edge + radius * a, edge + radius * b, Light(a), Light(b));
        }

        static float Light(float angle) => angle < MathF.PI / 2 ? 1 - 0.35f * MathF.Sin(angle) : 0.72f + 0.21f * -MathF.Cos(angle);

        void Band(float from, float to, float sourceFrom, float sourceTo, float lightFrom, float lightTo)
        {
            Corner(from, top, sourceFrom, lightFrom);
            Corner(to, top, sourceTo, lightTo);
            Corner(to, bottom, sourceTo, lightTo);
            Corner(from, top, sourceFrom, lightFrom);
            Corner(to, bottom, sourceTo, lightTo);
            Corner(from, bottom, sourceFrom, lightFrom);
        }

        void Corner(float x, float y, float source, float light)
        {
            places.Add(new(x, y));
            sources.Add(toPicture.MapPoint(source, y));
            var tone = (byte)(255 * Math.Clamp(light, 0, 1));
            colours.Add(new(tone, tone, tone));
        }

        void Shade(SKCanvas to, SKPaint paint)
        {
            for (var i = 0; i < colours.Count; i++)
                colours[i] = SKColors.Black.WithAlpha(colours[i].Red);
            to.DrawVertices(SKVertexMode.Triangles, [.. places], null, [.. colours], SKBlendMode.Dst, null, paint);
            Clear();
        }

        void Paint(SKCanvas to, SKShader shader, SKColor colour)
        {
            using var paint = new SKPaint { Shader = shader, Color = colour };
            to.DrawVertices(SKVertexMode.Triangles, [.. places], [.. sources], [.. colours], SKBlendMode.Modulate, null, paint);
            Clear();
        }

        void Clear()
        {
            places.Clear();
            sources.Clear();
            colours.Clear();
        }
    }
}
