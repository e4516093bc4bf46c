/*
 * Turns the JSON record of a felt activity into picture addresses. InitializeWithJson has to run
 * first: it keeps each address under a key such as drawer_1_4, and the properties look those keys
 * up again, single icons by their full name and lists by the beginning they share.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateFuzzyFeltObject : IGameTemplateDataObject;

/// <summary>Drawers count from 1 here and from 0 in the catalogue.</summary>
public class GameTemplateFuzzyFeltObject : GameTemplateDataObject, IGameTemplateFuzzyFeltObject, INeedsContent
{
    public const string Kind = "game_template_fuzzyfelt";
    public const string Scene = "FuzzyFelt";

    const int Drawers = 4;
    const int PicturesInADrawer = 5;

    public List<string> backgroundImages => GetUrlsAsList("background_");

    public string drawer1Icon => GetUrl("drawer_icon_0");
    public string drawer2Icon => GetUrl("drawer_icon_1");
    public string drawer3Icon => GetUrl("drawer_icon_2");
    public string drawer4Icon => GetUrl("drawer_icon_3");

    public List<string> drawer1Images => GetUrlsAsList("drawer_0");
    public List<string> drawer2Images => GetUrlsAsList("drawer_1");
    public List<string> drawer3Images => GetUrlsAsList("drawer_2");
    public List<string> drawer4Images => GetUrlsAsList("drawer_3");

    /// <summary>
    /// Only the pieces count: a record without backgrounds or icons still lacks nothing.
    /// </summary>
    public string? Lacks =>
        drawer1Images.Count + drawer2Images.Count + drawer3Images.Count + drawer4Images.Count == 0 ? "felt" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        // Ends at the first number that yields no background, so later ones are not read.
        for (var number = 0; reader.Background("background_" + number) is { Length: > 0 } background; number++)
            AddUrlKey("background_" + number, background);

        for (var drawer = 0; drawer < Drawers; drawer++)
            reader.KeepImageWhenPresent("drawer_icon_" + drawer);

        for (var drawer = 0; drawer < Drawers; drawer++)
        {
            // Tries all five places, so an empty one does not end the drawer.
            for (var picture = 0; picture < PicturesInADrawer; picture++)
                reader.KeepImageWhenPresent($"drawer_{drawer}_{picture}");
        }
    }
}
