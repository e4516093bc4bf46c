/*
 * Flattens a drawn element into a one-colour shape for other drawing code to paint. Apply first
 * strips whatever would soften or cut the shape, then recolours each remaining shape and widens
 * its outline by the spread. ScaleWithin supplies the factor that keeps the spread equal under
 * nested transforms. An element without the attribute stays as it is.
 */
using System.Xml.Linq;

namespace Zorla.Art;

/// <summary>
/// Turns everything inside an element with silhouette="#fff" into one shape of that colour, grown by spread="7" units on
/// all sides: rims of stickers, holes of puzzles, shadows.
/// </summary>
static class Silhouette
{
    static readonly string[] Softening =
        ["opacity", "fill-opacity", "stroke-opacity", "stroke-dasharray", "clip-path", "mask", "filter"];

    public static void Apply(XElement element, string picture)
    {
        if (element.Attribute("silhouette") is not { } colour)
            return;
        colour.Remove();
        var spread = element.TakeNumber("spread") ?? 0;

        var inside = element.Descendants().ToList();
        if (inside.Any(part => part.Name.LocalName is "use" or "image"))
            throw new PictureException(picture, "characters have no silhouette");
        inside.Where(part => part.Name.LocalName is "clipPath" or "mask" or "filter").Remove();
        foreach (var part in inside)
            foreach (var attribute in Softening)
                part.SetAttributeValue(attribute, null);

        // Searched anew, because the earlier list still holds the shapes inside the clips and
        // masks just removed.
        foreach (var shape in element.Descendants().Where(Shapes.IsShape).ToList())
        {
            // Both inherited values are read before the attributes below overwrite them. An
            // unfilled shape stays hollow, so a ring remains a ring.
            var isFilled = Shapes.Inherited(shape, "fill") != "none";
            var line = Shapes.Inherited(shape, "stroke") is null or "none" ? 0 : Shapes.LineWidth(shape);
            shape.SetAttributeValue("fill", isFilled ? colour.Value : "none");
            shape.SetAttributeValue("stroke", colour.Value);
            // A stroke lies half outside its outline, hence twice the spread. With spread 7, a
            // line of 3 and scale(2), the width is 3 + 14 / 2 = 10, drawn as 20: half of that is
            // 10, the line's own 3 plus 7.
            shape.SetAttributeValue("stroke-width", line + 2 * spread / ScaleWithin(shape, element));
            shape.SetAttributeValue("stroke-linejoin", "round");
        }
    }

    /// <summary>
    /// Stops below the whole, so the whole's own transform doesn't count. MapRadius gives a mean
    /// for uneven scales: scale(4 1) counts as 2.
    /// </summary>
    static float ScaleWithin(XElement shape, XElement whole) => shape.AncestorsAndSelf().TakeWhile(element => element != whole)
        .Select(element => element.Attribute("transform")).OfType<XAttribute>()
        .Aggregate(1f, (scale, transform) => scale * Transforms.Parse(transform.Value).MapRadius(1));
}
