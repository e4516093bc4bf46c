using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>
/// Cuts everything inside an element with felt="1" out of felt: soft, thick layers with fluffy edges, the large ones sewn on.
/// Lower numbers show less of the wool, for calm backgrounds.
/// </summary>
static class Felt
{
    // All in units of the finished picture.
    const float SmallestLayer = 22;
    const float SmallestSewn = 74;
    const float SeamInset = 9;
    const float SeamWidth = 3.6f;
    const float Stitch = 11;

    const float PaleFrom = 88;

    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <summary>Where a layer darkens the one below it.</summary>
    static readonly SKPoint[] Shadows = [new(1, 3), new(2, 5.5f)];

    /// <summary>Fluff bends all edges a little, wool shows in the light, and the side away from the light is darker.</summary>
    static XElement Cloth(string name, float wool) => XElement.Parse(string.Create(CultureInfo.InvariantCulture, $"""
        <filter xmlns="http://www.w3.org/2000/svg" id="{name}" x="-.1" y="-.1" width="1.2" height="1.2" color-interpolation-filters="sRGB">
          <feTurbulence type="fractalNoise" baseFrequency=".17" numOctaves="2" seed="3" result="fluff"/>
          <feDisplacementMap in="SourceGraphic" in2="fluff" scale="5" xChannelSelector="R" yChannelSelector="G" result="cloth"/>
          <feTurbulence type="fractalNoise" baseFrequency=".06 .1" numOctaves="4" seed="8" result="wool"/>
          <feComposite in="cloth" in2="wool" operator="arithmetic" k1="{0.4 * wool:0.###}" k2="{1 - 0.095 * wool:0.###}" result="woolly"/>
          <feGaussianBlur in="cloth" stdDeviation="2.5" result="soft"/>
          <feOffset in="soft" dx="-3" dy="-4.5" result="lit"/>
          <feFlood flood-color="#3a2b33" flood-opacity=".3"/>
          <feComposite in2="cloth" operator="in" result="ink"/>
          <feComposite in="ink" in2="lit" operator="out" result="thickness"/>
          <feMerge><feMergeNode in="woolly"/><feMergeNode in="thickness"/></feMerge>
        </filter>
        """));

    /// <summary>Makes a layer of a shape inside; called for each element there.</summary>
    public static void Sew(XElement shape, SKMatrix matrix)
    {
        // The filter around them all would ignore the opacity of single parts.
        if (shape.Take("opacity") is { } opacity)
        {
            shape.SetAttributeValue("fill-opacity", opacity);
            shape.SetAttributeValue("stroke-opacity", opacity);
            return;
        }
        if (!Shapes.IsShape(shape))
            return;
        using var outline = Shapes.Outline(shape, out var paint);
        var scale = matrix.MapRadius(1);
        if (outline is null || !SKColor.TryParse(paint, out var colour))
            return;
        var size = Math.Min(outline.Bounds.Width, outline.Bounds.Height) * scale;
        if (size >= SmallestLayer)
            AddShadows(shape, outline, matrix);
        if (size >= SmallestSewn)
            AddSeam(shape, outline, colour, scale);
    }

    /// <summary>Called once all inside is finished.</summary>
    public static void Cover(XElement whole, float wool)
    {
        var name = string.Create(CultureInfo.InvariantCulture, $"felt-{wool}");
        whole.AddBeforeSelf(Cloth(name, wool));
        whole.SetAttributeValue("filter", $"url(#{name})");
    }

    static void AddShadows(XElement shape, SKPath outline, SKMatrix matrix)
    {
        matrix.TransX = matrix.TransY = 0;
        if (!matrix.TryInvert(out var back))
            return;
        foreach (var away in Shadows.Select(back.MapPoint))
        {
            using var shadow = new SKPath(outline);
            shadow.Transform(SKMatrix.CreateTranslation(away.X, away.Y));
            shape.AddBeforeSelf(Like(shape, shadow,
                new("fill", "#3a2b33"), new("fill-opacity", 0.13), new("stroke", "none")));
        }
    }

    static void AddSeam(XElement shape, SKPath outline, SKColor colour, float scale)
    {
        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 2 * SeamInset / scale,
            StrokeJoin = SKStrokeJoin.Round
        };
        using var edge = pen.GetFillPath(outline);
        using var seam = outline.Op(edge, SKPathOp.Difference);
        colour.ToHsl(out _, out _, out var brightness);
        var (thread, strength) = brightness > PaleFrom ? ("#3a2b33", 0.25) : ("#fff", 0.6);
        shape.AddAfterSelf(Like(shape, seam,
            new("fill", "none"), new("stroke", thread), new("stroke-opacity", strength), new("stroke-width", SeamWidth / scale),
            new("stroke-linecap", "round"),
            new("stroke-dasharray", string.Create(CultureInfo.InvariantCulture, $"{Stitch / scale} {Stitch / scale}"))));
    }

    static XElement Like(XElement shape, SKPath path, params XAttribute[] look) => new(Svg + "path",
        new XAttribute("d", path.ToSvgPathData()), look,
        shape.Attributes().Where(attribute => attribute.Name.LocalName is "transform" or "clip-path"));
}
