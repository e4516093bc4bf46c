using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>The geometry of SVG's basic shapes.</summary>
static class Shapes
{
    /// <summary>
    /// The region that a shape paints in its main colour: its inside, its line, or both where they have one colour.
    /// Null for elements that are no shape.
    /// </summary>
    public static SKPath? Outline(XElement shape, string fill, out string colour)
    {
        colour = fill;
        if (Geometry(shape) is not { } inside)
            return null;
        var line = shape.Attribute("stroke")?.Value;
        if (line is null || (fill != "none" && line != fill))
            return inside;

        colour = line;
        using var pen = new SKPaint
        {
            Style = fill == "none" ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill,
            StrokeWidth = Number(shape, "stroke-width", 1),
            StrokeCap = shape.Attribute("stroke-linecap")?.Value == "round" ? SKStrokeCap.Round : SKStrokeCap.Butt,
            StrokeJoin = shape.Attribute("stroke-linejoin")?.Value == "round" ? SKStrokeJoin.Round : SKStrokeJoin.Miter,
        };
        using (inside)
        using (var drawn = pen.GetFillPath(inside))
            return drawn.Simplify();
    }

    static SKPath? Geometry(XElement shape)
    {
        float Of(string name) => Number(shape, name, 0);
        if (shape.Name.LocalName == "path")
            return SKPath.ParseSvgPathData(shape.Attribute("d")?.Value ?? "");

        using var path = new SKPathBuilder();
        switch (shape.Name.LocalName)
        {
            case "rect":
                var radius = Number(shape, "rx", Of("ry"));
                path.AddRoundRect(SKRect.Create(Of("x"), Of("y"), Of("width"), Of("height")), radius, Number(shape, "ry", radius));
                return path.Detach();
            case "circle":
                path.AddCircle(Of("cx"), Of("cy"), Of("r"));
                return path.Detach();
            case "ellipse":
                path.AddOval(new SKRect(Of("cx") - Of("rx"), Of("cy") - Of("ry"), Of("cx") + Of("rx"), Of("cy") + Of("ry")));
                return path.Detach();
            default:
                return null;
        }
    }

    static float Number(XElement shape, string name, float otherwise) =>
        float.TryParse(shape.Attribute(name)?.Value, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
