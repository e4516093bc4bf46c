using System.Globalization;
using System.Xml.Linq;

namespace Zorla.Art;

/// <summary>Reads the attributes of SVG elements.</summary>
static class Attributes
{
    public static float? Number(this XElement element, string name) =>
        float.TryParse(element.Attribute(name)?.Value, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Reads an attribute that only this tool understands, and takes it off the element.</summary>
    public static string? Take(this XElement element, string name)
    {
        var value = element.Attribute(name)?.Value;
        element.SetAttributeValue(name, null);
        return value;
    }

    public static float? TakeNumber(this XElement element, string name) =>
        element.Take(name) is { } value ? float.Parse(value, CultureInfo.InvariantCulture) : null;
}
