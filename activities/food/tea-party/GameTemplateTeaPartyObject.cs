/*
 * Holds the pictures and clothes for a tea party, as read from its JSON record. InitializeWithJson
 * has the reader keep each picture under its key, and the properties look the addresses up by the
 * same keys, so a key must be changed in both places.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateTeaPartyObject : IGameTemplateDataObject;

public class GameTemplateTeaPartyObject : GameTemplateDataObject, IGameTemplateTeaPartyObject, INeedsContent
{
    public const string Kind = "game_template_teaparty";
    public const string Scene = "TeaPartyGame";

    /// <summary>The skin of all guests, who are outside; empty for their own clothes.</summary>
    public string CharacterClothes = "";

    public string MainBackground => GetUrl("main_background");
    public string SinkBackground => GetUrl("sink_background");
    public string Table => GetUrl("table");
    public string Flowers => GetUrl("flowers");
    public List<string> Hats => GetUrlsAsList("hat");
    public List<string> Drinks => GetUrlsAsList("drink");
    public List<string> Food => GetUrlsAsList("food");
    public List<string> Desserts => GetUrlsAsList("dessert");
    public List<string> Balloons => GetUrlsAsList("balloon");

    /// <summary>
    /// Null as soon as one of the five lists has an entry: a party with a single drink lacks
    /// nothing. Backgrounds, table and flowers don't count.
    /// </summary>
    public string? Lacks =>
        Hats.Count + Drinks.Count + Food.Count + Desserts.Count + Balloons.Count == 0 ? "hats, food or balloons" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepBackgroundWhenPresent("main_background");
        reader.KeepBackgroundWhenPresent("sink_background");
        reader.KeepImageWhenPresent("table");
        reader.KeepImageWhenPresent("flowers");
        CharacterClothes = reader.Text("character_clothes");

        AddVariations(reader, "hat", 3);
        AddVariations(reader, "drink", 3);
        AddVariations(reader, "food", 6);
        AddVariations(reader, "dessert", 3);
        AddVariations(reader, "balloon", 3);
    }

    /// <summary>
    /// Numbers start at 1 and include the count: "food" with 6 asks for food1 to food6, and a food7
    /// would not be read. A blank one doesn't end the loop, so hat3 is still kept when hat2 is
    /// empty.
    /// </summary>
    static void AddVariations(RecordReader reader, string prefix, int count)
    {
        for (var number = 1; number <= count; number++)
            reader.KeepImageUnlessBlank(prefix + number);
    }
}
