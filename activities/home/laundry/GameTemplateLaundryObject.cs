/*
 * Reads the record of a laundry activity: its pictures, the figure's clothes and what has to be
 * sorted into which basket. InitializeWithJson walks through numbered runs of baskets and items
 * and gives each picture a filter with one attribute set. Items and baskets match where they share
 * such an attribute, and Levels and Lacks work this out from the two dictionaries whenever they
 * are read.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>What laundry and its baskets are sorted by. Two of the three attributes are "none".</summary>
public readonly record struct LaundryItemFilter(string Colour, string Pattern, string Type, string ID);

public interface IGameTemplateLaundryObject : IGameTemplateDataObject;

public class GameTemplateLaundryObject : GameTemplateDataObject, IGameTemplateLaundryObject, INeedsContent
{
    public const string Kind = "laundry";
    public const string Scene = "LaundryGame";

    const string None = "none";

    /// <summary>The skin of whoever is outside; empty for their own clothes.</summary>
    public string CharacterClothes = "";

    public string CharactersTransform = "";
    public string WashBasketTransform = "";

    // By the address of the picture.
    public readonly Dictionary<string, LaundryItemFilter> BasketKeyFilterPairs = [];
    public readonly Dictionary<string, LaundryItemFilter> ItemKeyFilterPairs = [];

    public string BackgroundInside => GetUrl("background_inside");
    public string BackgroundOutside => GetUrl("background_outside");
    public string Characters => GetUrl("characters");
    public string WashBasket => GetUrl("wash_basket");
    public string WashBasketEmpty => GetUrl("wash_basket_empty");

    /// <summary>For how many levels there is something to sort: by colour, by kind, by pattern.</summary>
    public int Levels => new Func<LaundryItemFilter, string>[] { it => it.Colour, it => it.Type, it => it.Pattern }
        .Count(key => ItemKeyFilterPairs.Values.Select(key).Intersect(BasketKeyFilterPairs.Values.Select(key)).Any(it => it != None));

    /// <summary>
    /// Only asks whether both sides exist; whether any item matches a basket is told by Levels.
    /// </summary>
    public string? Lacks =>
        BasketKeyFilterPairs.Count == 0 || ItemKeyFilterPairs.Count == 0 ? "washing with baskets to sort it into" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("background_inside", "background_outside", "characters", "wash_basket", "wash_basket_empty");
        CharacterClothes = reader.Text("character_clothes");
        CharactersTransform = reader.Text("characters_transform");
        WashBasketTransform = reader.Text("wash_basket_transform");

        // TryAdd keeps the first filter of a picture that several baskets share, so colour goes
        // before pattern and pattern before type.
        ReadRun("sortBasket_colour", ByColour, (picture, filter) => BasketKeyFilterPairs.TryAdd(picture, filter));
        ReadRun("sortBasket_pattern", ByPattern, (picture, filter) => BasketKeyFilterPairs.TryAdd(picture, filter));
        ReadRun("sortBasket_type", ByType, (picture, filter) => BasketKeyFilterPairs.TryAdd(picture, filter));

        // Add throws on a repeated key, so the picture of an item has to be unique across all
        // three runs.
        ReadRun("easy_item", ByColour, ItemKeyFilterPairs.Add);
        ReadRun("med_item", ByType, ItemKeyFilterPairs.Add);
        ReadRun("hard_item", ByPattern, ItemKeyFilterPairs.Add);

        void ReadRun(string prefix, Func<int, string, LaundryItemFilter> filter, Action<string, LaundryItemFilter> keep)
        {
            // Counts from 1 and ends at the first blank picture: with easy_item1, easy_item2 and
            // easy_item4 only the first two are kept.
            for (var number = 1; reader.KeepImageUnlessBlank(prefix + number); number++)
                keep(GetUrl(prefix + number), filter(number, prefix + number));
        }
    }

    /// <summary>
    /// The number ties both sides together: easy_item2 and sortBasket_colour2 both get "colour2".
    /// Their IDs differ, so a match has to compare the attribute, not the whole filter.
    /// </summary>
    static LaundryItemFilter ByColour(int number, string id) => new("colour" + number, None, None, id);
    static LaundryItemFilter ByPattern(int number, string id) => new(None, "pattern" + number, None, id);
    static LaundryItemFilter ByType(int number, string id) => new(None, None, "type" + number, id);
}
