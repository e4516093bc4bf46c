using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>Turns text into shapes of the app's own typeface, so that a picture looks the same on every machine.</summary>
sealed class Lettering(string fontFolder)
{
    readonly Dictionary<string, SKTypeface> weights = new[] { "400", "500", "600", "700" }.ToDictionary(
        weight => weight, weight => SKTypeface.FromFile(Path.Combine(fontFolder, $"fredoka-latin-{weight}-normal.woff")));

    /// <summary>Understands x, y, font-size, font-weight and text-anchor, all on the text element itself.</summary>
    public void TurnIntoPath(XElement text, string picture)
    {
        if (!weights.TryGetValue(Take(text, "font-weight") ?? "400", out var weight))
            throw new PictureException(picture, "text comes in the weights 400, 500, 600 and 700");
        using var font = new SKFont(weight, Number(text, "font-size", 16)) { Subpixel = true };
        var words = text.Value.Trim();
        var x = Number(text, "x", 0) - font.MeasureText(words) * Take(text, "text-anchor") switch { "middle" => 0.5f, "end" => 1, _ => 0 };
        using var shape = font.GetTextPath(words, new SKPoint(x, Number(text, "y", 0)));

        text.RemoveNodes();
        text.Name = text.Name.Namespace + "path";
        text.SetAttributeValue("font-family", null);
        text.SetAttributeValue("d", shape.ToSvgPathData());
    }

    static float Number(XElement text, string name, float otherwise) =>
        Take(text, name) is { } value ? float.Parse(value, CultureInfo.InvariantCulture) : otherwise;

    static string? Take(XElement text, string name)
    {
        var value = text.Attribute(name)?.Value;
        text.SetAttributeValue(name, null);
        return value;
    }
}
