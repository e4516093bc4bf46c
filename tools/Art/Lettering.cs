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
        if (!weights.TryGetValue(text.Take("font-weight") ?? "400", out var weight))
            throw new PictureException(picture, "text comes in the weights 400, 500, 600 and 700");
        using var font = new SKFont(weight, text.TakeNumber("font-size") ?? 16) { Subpixel = true };
        var words = text.Value.Trim();
        var shareBefore = text.Take("text-anchor") switch { "middle" => 0.5f, "end" => 1, _ => 0 };
        var x = (text.TakeNumber("x") ?? 0) - font.MeasureText(words) * shareBefore;
        using var shape = font.GetTextPath(words, new SKPoint(x, text.TakeNumber("y") ?? 0));

        text.RemoveNodes();
        text.Name = text.Name.Namespace + "path";
        text.SetAttributeValue("font-family", null);
        text.SetAttributeValue("d", shape.ToSvgPathData());
    }
}
