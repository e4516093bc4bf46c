using System.Xml.Linq;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>
/// Gives shapes their one darker and one lighter tone. A shape with shade="8" gets a darker edge, at most 8 units
/// wide, on the side away from the light; light="8" a lighter one towards it. The light comes from the upper left
/// of the finished picture, however the shape itself is turned or mirrored. A shape without paint (fill="none")
/// lays the edge over whatever lies below it.
/// </summary>
static class Light
{
    public static readonly SKPoint AwayFromLight = new(0.55f, 0.835f);

    public static void Apply(XElement shape, SKMatrix matrix, string picture)
    {
        if (shape.TakeNumber("light") is { } light)
            AddEdge(shape, -light, matrix, picture);
        if (shape.TakeNumber("shade") is { } shade)
            AddEdge(shape, shade, matrix, picture);
    }

    static void AddEdge(XElement shape, float width, SKMatrix matrix, string picture)
    {
        using var outline = Shapes.Outline(shape, out var paint)
            ?? throw new PictureException(picture, $"<{shape.Name.LocalName}> cannot have light or shade");
        var tone = width > 0 ? "#3a2b33" : "#ffffff";
        if (paint != "none")
            tone = !SKColor.TryParse(paint, out var colour)
                ? throw new PictureException(picture, $"light and shade need a plain colour such as #e8663f, not {paint}")
                : (width > 0 ? Darker(colour) : Lighter(colour)).ToString().Replace("#ff", "#");

        matrix.TransX = matrix.TransY = 0;
        var away = matrix.TryInvert(out var back) ? back.MapPoint(AwayFromLight) : AwayFromLight;
        var reach = width / away.Length;
        using var moved = new SKPath(outline);
        moved.Transform(SKMatrix.CreateTranslation(-away.X * reach, -away.Y * reach));
        using var edge = outline.Op(moved, SKPathOp.Difference);

        shape.AddAfterSelf(new XElement(shape.Name.Namespace + "path",
            new XAttribute("d", edge.ToSvgPathData()),
            new XAttribute("fill", tone),
            new XAttribute("stroke", "none"),
            paint == "none" ? new XAttribute("fill-opacity", width > 0 ? 0.15 : 0.35) : null,
            shape.Attributes().Where(attribute => attribute.Name.LocalName is "transform" or "opacity" or "clip-path")));
    }

    // The strongest part of a colour loses least and green loses most: shadows stay fresh and never turn to olive.
    static SKColor Darker(SKColor colour)
    {
        var strongest = Math.Max(1f, Math.Max(colour.Red, Math.Max(colour.Green, colour.Blue)));
        var strength = 1 - Math.Min(colour.Red, Math.Min(colour.Green, colour.Blue)) / strongest;
        byte Part(byte part, float share) => (byte)(part * (0.78f + 0.12f * part / strongest) * share);
        return new(Part(colour.Red, 1), Part(colour.Green, 1 - 0.08f * strength), Part(colour.Blue, 1));
    }

    static SKColor Lighter(SKColor colour) =>
        new(Towards(colour.Red, 0.36f), Towards(colour.Green, 0.33f), Towards(colour.Blue, 0.26f));

    static byte Towards(byte part, float white) => (byte)(part + (255 - part) * white);
}
