/*
 * Inserts a translucent dark shadow as an earlier sibling of an element, so that it is painted
 * underneath. Apply reads the ground attribute and chooses between two ways. AddBelow measures the
 * solid shapes inside and draws one ellipse in the units of the element's parent, into which
 * RegionsIn brings each region. AddBehind copies the whole element and has an SVG filter darken
 * and offset the copy, in the element's own units. Either way the element must have a parent to
 * receive the siblings.
 */
using System.Globalization;
using System.Xml.Linq;
using Engine;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>
/// Puts the shadow of everything inside an element before it: with ground="below" on the ground under its lowest edge, as things
/// have it that stand there; with ground="behind" in its own shape on what it hangs on or lies on.
/// </summary>
static class Ground
{
    const string Dark = "#3a2b33";

    /// <summary>From a thing to its shadow behind it, in units of the finished picture.</summary>
    const float Away = 8;

    /// <summary>Glass and painted shadows stand on nothing.</summary>
    const float LeastOpacity = 0.5f;

    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <param name="matrix">From the element's own units to those of the finished picture.</param>
    public static void Apply(XElement element, SKMatrix matrix, string picture)
    {
        switch (element.Take("ground"))
        {
            case null:
                break;
            case "below":
                AddBelow(element, picture);
                break;
            case "behind":
                AddBehind(element, matrix);
                break;
            case var other:
                throw new PictureException(picture, $"ground is \"below\" or \"behind\", not \"{other}\"");
        }
    }

    static void AddBelow(XElement element, string picture)
    {
        var shapes = element.DescendantsAndSelf().Where(IsSolid).SelectMany(shape => RegionsIn(element.Parent!, shape)).ToList();
        if (shapes.Count == 0)
            throw new PictureException(picture, "there is nothing that could stand on the ground");
        var all = shapes.Select(shape => shape.TightBounds).Aggregate(SKRect.Union);
        using var strip = new SKPathBuilder();
        // A thin slice along the bottom edge of all shapes together; what reaches into it counts
        // as the foot. The ellipse is centred under that foot, not under the whole thing, so a
        // tree leaning to one side keeps its shadow at the trunk.
        strip.AddRect(all with { Top = all.Bottom - PaintedArea.FootHeight * all.Height });
        using var lowest = strip.Detach();
        var foot = shapes.Select(shape => shape.Op(lowest, SKPathOp.Intersect).TightBounds).Where(part => !part.IsEmpty)
            .Aggregate(SKRect.Union);
        // The lower limit on the width keeps a thing that touches the ground only with a tip from
        // losing its shadow.
        var size = GroundShadow.SizeBelow(MathF.Max(foot.Width, PaintedArea.LeastFoot * all.Width), all.Height);
        element.AddBeforeSelf(new XElement(Svg + "ellipse",
            new XAttribute("cx", foot.MidX), new XAttribute("cy", all.Bottom), new XAttribute("rx", size.Width / 2),
            new XAttribute("ry", size.Height / 2),
            new XAttribute("fill", Dark), new XAttribute("stroke", "none"), new XAttribute("opacity", 0.16)));
    }

    static void AddBehind(XElement element, SKMatrix matrix)
    {
        // Only the direction matters, so the shift is dropped. At a scale of 2, (0.55, 0.835)
        // becomes (0.275, 0.4175); times Away that is 2.2 by 3.34 own units, which the transforms
        // enlarge to 4.4 by 6.68 in the finished picture.
        matrix.TransX = matrix.TransY = 0;
        var away = matrix.TryInvert(out var back) ? back.MapPoint(Light.AwayFromLight) : Light.AwayFromLight;
        var name = string.Create(CultureInfo.InvariantCulture, $"behind-{away.X * Away:0.##}-{away.Y * Away:0.##}");
        var shadow = new XElement(element);
        shadow.SetAttributeValue("filter", $"url(#{name})");
        element.AddBeforeSelf(XElement.Parse(string.Create(CultureInfo.InvariantCulture, $"""
            <filter xmlns="{Svg}" id="{name}" filterUnits="userSpaceOnUse" x="-4096" y="-4096" width="8192" height="8192">
              <feOffset in="SourceAlpha" dx="{away.X * Away}" dy="{away.Y * Away}" result="shape"/>
              <feFlood flood-color="{Dark}" flood-opacity=".16"/>
              <feComposite in2="shape" operator="in"/>
            </filter>
            """)), shadow);
    }

    /// <summary>
    /// Opacities multiply from the shape up to the root: 0.7 inside a group of 0.7 gives 0.49 and
    /// is left out.
    /// </summary>
    static bool IsSolid(XElement element) => Shapes.IsShape(element)
        && !element.Ancestors().Any(around => around.Name.LocalName is "defs" or "clipPath" or "mask")
        && element.AncestorsAndSelf().Aggregate(1f, (all, around) => all * (around.Number("opacity") ?? 1)) >= LeastOpacity;

    static IEnumerable<SKPath> RegionsIn(XElement around, XElement shape)
    {
        // Goes from the shape outwards and appends each transform, so the innermost acts first.
        // The element's own transform is included and its parent's is not, because the ellipse
        // becomes a child of that parent.
        var place = shape.AncestorsAndSelf().TakeWhile(element => element != around)
            .Select(element => element.Attribute("transform")).OfType<XAttribute>()
            .Aggregate(SKMatrix.Identity, (place, transform) => place.PostConcat(Transforms.Parse(transform.Value)));
        foreach (var region in Shapes.Regions(shape))
        {
            region.Transform(place);
            yield return region;
        }
    }
}
