/*
 * Reads a colouring book's record from JSON: the first page from plain keys, further ones from
 * keys numbered from 2. Reading stores the addresses that the properties look up, so it has to
 * come first.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateColouringObject : IGameTemplateDataObject;

public class GameTemplateColouringObject : GameTemplateDataObject, IGameTemplateColouringObject, INeedsContent, IComesOften
{
    public const string Kind = "colouring";
    public const string Scene = "ColouringBook";

    /// <summary>The palette of the first page, as "#RRGGBB".</summary>
    public List<string>? colours;

    /// <summary>One palette for each further page.</summary>
    public readonly List<List<string>> OptionalColours = [];

    public string image => GetUrl("image");
    public string outlineImage => GetUrl("outline_image");
    public List<string> OptionalImages => GetUrlsAsList("image_");
    public List<string> OptionalOutlines => GetUrlsAsList("outline_image_");

    /// <summary>
    /// A first page without lines is no hindrance while a further page is complete.
    /// </summary>
    public string? Lacks => outlineImage == "" && OptionalOutlines.Count == 0 ? "pages" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("image", "outline_image");

        for (var page = 2; ; page++)
        {
            var picture = reader.Image("image_" + page);
            var outline = reader.Image("outline_image_" + page);

            // A gap ends the book: without a complete page 3, page 4 is never read.
            if (string.IsNullOrWhiteSpace(picture) || string.IsNullOrWhiteSpace(outline))
                break;

            AddUrlKey("image_" + page, picture);
            AddUrlKey("outline_image_" + page, outline);
            // Added even when empty, because the game controller pairs pictures, outlines and
            // palettes by index.
            OptionalColours.Add(json["colours_" + page] is JArray ? json.GetChildTokenNames("colours_" + page) : []);
        }

        colours = reader.Texts("colours");
    }
}
