/*
 * Turns SVG shape elements into Skia paths, in the shape's own units: its transform is not
 * applied, so callers must apply or copy it. Geometry builds the bare inside and Line the area its
 * stroke covers; Outline joins them into one region of one colour, while Regions hands them out
 * separately. Paint is looked up through Inherited.
 */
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
    public static SKPath? Outline(XElement shape, out string colour)
    {
        var fill = colour = Inherited(shape, "fill") ?? "#000";
        if (Geometry(shape) is not { } inside)
            return null;
        var line = Inherited(shape, "stroke");
        // Colours are compared as text, so "#fff" and "#ffffff" count as different and only the
        // inside is returned. Without fill or line the inside comes back too, with "none" as its
        // colour.
        if (line is null or "none" || (fill != "none" && line != fill))
            return inside;

        colour = line;
        // The result is a new path, so the inside is disposed here; in the return above it passes
        // to the caller.
        using (inside)
        using (var drawn = Line(shape, inside))
            return fill == "none" ? drawn.Simplify() : drawn.Op(inside, SKPathOp.Union);
    }

    /// <summary>All that a shape paints in whatever colours, its inside and its line each for itself.</summary>
    public static IEnumerable<SKPath> Regions(XElement shape)
    {
        if (Geometry(shape) is not { } inside)
            yield break;
        // The line must come before the inside: Ground transforms each path in place as it
        // receives it, and a line drawn along a moved inside would be moved twice.
        if (Inherited(shape, "stroke") is not (null or "none"))
            yield return Line(shape, inside);
        if (Inherited(shape, "fill") != "none")
            yield return inside;
    }

    static SKPath Line(XElement shape, SKPath along)
    {
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke,
            StrokeWidth = LineWidth(shape),
            StrokeCap = Inherited(shape, "stroke-linecap") == "round" ? SKStrokeCap.Round : SKStrokeCap.Butt,
            StrokeJoin = Inherited(shape, "stroke-linejoin") == "round" ? SKStrokeJoin.Round : SKStrokeJoin.Miter,
        };
        return pen.GetFillPath(along);
    }

    static SKPath? Geometry(XElement shape)
    {
        float Of(string name) => shape.Number(name) ?? 0;
        if (shape.Name.LocalName == "path")
            return SKPath.ParseSvgPathData(shape.Attribute("d")?.Value ?? "");

        using var path = new SKPathBuilder();
        switch (shape.Name.LocalName)
        {
            case "rect":
                // Either radius stands in for a missing other one: rx="4" alone rounds by 4 both
                // ways, and neither gives square corners.
                var radius = shape.Number("rx") ?? Of("ry");
                path.AddRoundRect(SKRect.Create(Of("x"), Of("y"), Of("width"), Of("height")), radius,
                    shape.Number("ry") ?? radius);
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

    /// <summary>
    /// Keep these names in step with those Geometry can build.
    /// </summary>
    public static bool IsShape(XElement element) =>
        element.Name.LocalName is "path" or "rect" or "circle" or "ellipse";

    public static float LineWidth(XElement shape) =>
        float.Parse(Inherited(shape, "stroke-width") ?? "1", CultureInfo.InvariantCulture);

    /// <summary>
    /// The nearest element that has the attribute wins, starting with the shape itself. Only
    /// attributes are read, not style.
    /// </summary>
    public static string? Inherited(XElement shape, string name) =>
        shape.AncestorsAndSelf().Select(element => element.Attribute(name)?.Value).FirstOrDefault(value => value is not null);
}
