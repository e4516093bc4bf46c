using System.Collections.Immutable;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Zorla.Art;

/// <summary>
/// Makes one self-contained SVG of a source: puts in the parts it uses, fills in their colours, turns text into
/// shapes and adds the light. content/pictures/README.md describes these for artists.
/// </summary>
public sealed partial class PictureComposer(ProjectFolders project)
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    readonly Lettering lettering = new(project.Fonts);
    readonly Lazy<CastSources> cast = new(() => new(project));

    /// <summary>What an element inherits from those around it.</summary>
    /// <param name="Colours">Set anywhere around the element.</param>
    /// <param name="OwnColours">
    /// Those set in the element's own file. Parts get only these, so a red cake does not turn its cherries red.
    /// </param>
    /// <param name="IsFelt">It is cut out of felt.</param>
    sealed record Surroundings(
        ImmutableDictionary<string, string> Colours, ImmutableDictionary<string, string> OwnColours, SKMatrix Matrix,
        ImmutableList<string> Sources,
        bool IsFelt = false);

    /// <summary>
    /// The whole picture, except that characters are only named: they take longest, so they come when it is drawn.
    /// </summary>
    public XElement Compose(string name) => Compose(name, Load(name), ImmutableDictionary<string, string>.Empty);

    /// <summary>Composes a picture that is not a file of its own. It is changed on the way.</summary>
    public XElement Compose(string name, XElement picture, ImmutableDictionary<string, string> colours)
    {
        var parts = 0;
        Finish(picture, new Surroundings(colours, colours, SKMatrix.Identity, [name]), ref parts);
        return picture;
    }

    /// <summary>Says what a composed picture shows: equal texts draw equal pixels.</summary>
    public string Describe(string name, XElement picture) =>
        picture.ToString(SaveOptions.DisableFormatting)
            + string.Concat(Characters(picture).Select(use => CastStill.Describe(use, cast.Value, name)));

    /// <summary>Puts the characters into a composed picture.</summary>
    public XElement PutInCharacters(string name, XElement picture)
    {
        foreach (var use in Characters(picture))
            CastStill.PutIn(use, cast.Value, name);
        return picture;
    }

    static List<XElement> Characters(XElement picture) =>
        [.. picture.Descendants(Svg + "use").Where(use => use.Attribute("href")?.Value.StartsWith("cast:") == true)];

    XElement Load(string name)
    {
        var file = Path.Combine(project.Sources, name);
        if (!File.Exists(file))
            throw new PictureException(name, "no such picture");
        try
        {
            var picture = XDocument.Load(file).Root!;
            picture.DescendantNodes().OfType<XComment>().Remove();
            if (picture.Name != Svg + "svg" || picture.Number("width") is null || picture.Number("height") is null)
                throw new PictureException(name, "needs an <svg> element with width and height");
            return picture;
        }
        catch (XmlException problem)
        {
            throw new PictureException(name, problem.Message);
        }
    }

    void Finish(XElement element, Surroundings around, ref int parts)
    {
        if (element.TakeNumber("felt") is { } wool)
        {
            Finish(element, around with { IsFelt = true }, ref parts);
            Felt.Cover(element, wool);
            return;
        }
        around = FillInColours(element, around);
        if (element.Attribute("transform") is { } transform)
            around = around with { Matrix = around.Matrix.PreConcat(Transforms.Parse(transform.Value)) };

        if (element.Name == Svg + "use" && element.Attribute("href")?.Value.StartsWith("cast:") == true)
        {
            element.SetAttributeValue("scale", around.Matrix.MapRadius(1));
            return;
        }
        if (element.Name == Svg + "use" && element.Attribute("href") is { } href && !href.Value.StartsWith('#'))
        {
            PutIn(element, href.Value, around, ref parts);
            Silhouette.Apply(element, around.Sources[^1]);
            Ground.Apply(element, around.Matrix, around.Sources[^1]);
            return;
        }
        if (element.Name == Svg + "text")
            lettering.TurnIntoPath(element, around.Sources[^1]);
        foreach (var child in element.Elements().ToList())
            Finish(child, around, ref parts);
        if (around.IsFelt)
            Felt.Sew(element, around.Matrix);
        Light.Apply(element, around.Matrix, around.Sources[^1]);
        Silhouette.Apply(element, around.Sources[^1]);
        Ground.Apply(element, around.Matrix, around.Sources[^1]);
    }

    /// <summary>Replaces each var(--name, usual) and keeps what the element's own style sets for everything inside it.</summary>
    static Surroundings FillInColours(XElement element, Surroundings around)
    {
        var outer = around.Colours;
        foreach (var attribute in element.Attributes().Where(attribute => attribute.Value.Contains("var(")))
            attribute.Value = Variable().Replace(attribute.Value, match =>
                outer.GetValueOrDefault(match.Groups["name"].Value)
                ?? (match.Groups["usual"] is { Success: true } usual ? usual.Value.Trim()
                    : throw new PictureException(around.Sources[^1], $"{match.Value} has no value")));

        if (element.Attribute("style") is not { } style)
            return around;
        var set = Setting().Matches(style.Value).Select(match =>
            KeyValuePair.Create(match.Groups["name"].Value, match.Groups["value"].Value.Trim())).ToList();
        around = around with { Colours = outer.SetItems(set), OwnColours = around.OwnColours.SetItems(set) };
        style.Value = Setting().Replace(style.Value, "");
        if (string.IsNullOrWhiteSpace(style.Value))
            style.Remove();
        return around;
    }

    /// <summary>Turns a use element into a group with the other picture's content, fitted into the box it names.</summary>
    void PutIn(XElement use, string name, Surroundings around, ref int parts)
    {
        if (around.Sources.Contains(name))
            throw new PictureException(around.Sources[^1], $"{name} would contain itself");
        if (!File.Exists(Path.Combine(project.Sources, name)))
            throw new PictureException(around.Sources[^1], $"there is no picture {name}");
        var part = Load(name);
        MakeNamesUnique(part, $"p{++parts}-");

        var box = ViewBox(part);
        var width = use.Number("width");
        var height = use.Number("height");
        var scale = Math.Min((width ?? float.MaxValue) / box.Width, (height ?? float.MaxValue) / box.Height);
        if (width is null && height is null)
            scale = part.Number("width")!.Value / box.Width;
        var x = (use.Number("x") ?? 0) + ((width ?? box.Width * scale) - box.Width * scale) / 2;
        var y = (use.Number("y") ?? 0) + ((height ?? box.Height * scale) - box.Height * scale) / 2;
        var place = SKMatrix.CreateScaleTranslation(scale, scale, x - box.Left * scale, y - box.Top * scale);

        use.Name = Svg + "g";
        foreach (var used in new[] { "href", "x", "y", "width", "height" })
            use.Attribute(used)?.Remove();
        var content = new XElement(Svg + "g", new XAttribute("transform", Transforms.Write(place)), part.Attributes("fill"),
            part.Nodes());
        use.Add(content);
        Finish(content, around with
        {
            Colours = around.OwnColours,
            OwnColours = ImmutableDictionary<string, string>.Empty,
            Sources = around.Sources.Add(name),
        }, ref parts);
    }

    static SKRect ViewBox(XElement picture)
    {
        if (picture.Attribute("viewBox")?.Value is not { } text)
            return SKRect.Create(picture.Number("width")!.Value, picture.Number("height")!.Value);
        var numbers = Transforms.Numbers(text);
        return SKRect.Create(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    static void MakeNamesUnique(XElement part, string prefix)
    {
        foreach (var attribute in part.Descendants().Attributes())
            if (attribute.Name == "id")
                attribute.Value = prefix + attribute.Value;
            else if (attribute.Name == "href" && attribute.Value.StartsWith('#'))
                attribute.Value = "#" + prefix + attribute.Value[1..];
            else
                attribute.Value = attribute.Value.Replace("url(#", "url(#" + prefix);
    }

    [GeneratedRegex(@"var\(\s*--(?<name>[\w-]+)\s*(,(?<usual>[^()]*(\([^()]*\))?[^()]*))?\)")]
    private static partial Regex Variable();

    [GeneratedRegex(@"--(?<name>[\w-]+)\s*:(?<value>[^;]*);?")]
    private static partial Regex Setting();
}
