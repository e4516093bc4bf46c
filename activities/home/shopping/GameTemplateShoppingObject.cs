/*
 * Reads the content of the shopping game from a JSON record: pictures, three lists of challenges,
 * and goods numbered from 1. The properties ask for the pictures and sounds by the same keys that
 * InitializeWithJson uses, so a key must be changed in both places.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateShoppingObject : IGameTemplateDataObject;

/// <summary>The lists of the goods have the same order, so one number finds all that belongs together.</summary>
public class GameTemplateShoppingObject : GameTemplateDataObject, IGameTemplateShoppingObject, INeedsContent
{
    public const string Kind = "game_template_shopping";
    public const string Scene = "ShoppingGame";

    // Shopping lists such as "3 apple".
    public List<string>? EasyChallenges;
    public List<string>? MediumChallenges;
    public List<string>? HardChallenges;

    public readonly List<string> ItemNames = [];

    public string ShoppingBackground => GetUrl("shopping_background");
    public string RegisterBackground => GetUrl("register_background");
    public string BasketBackground => GetUrl("basket_background");
    public string BasketBack => GetUrl("basket_back");
    public string BasketFront => GetUrl("basket_front");
    public string BasketTable => GetUrl("basket_table");
    public string RegisterTable => GetUrl("register_table");
    public string CashRegister => GetUrl("cash_register");

    /// <summary>
    /// A key such as item1box also begins with "item", so the endings of the other three lists are
    /// given here to keep them apart.
    /// </summary>
    public List<string> Items => GetUrlsAsList("item", ["box", "singularaudio", "pluralaudio"]);
    public List<string> ItemBoxes => GetUrlsAsListSuffix("box");
    public List<string> ItemSingularAudios => GetUrlsAsListSuffix("singularaudio");
    public List<string> ItemPluralAudios => GetUrlsAsListSuffix("pluralaudio");

    /// <summary>
    /// Null means that nothing is lacking; missing pictures or challenges are not reported here.
    /// </summary>
    public string? Lacks => ItemNames.Count == 0 ? "goods" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        foreach (var key in (string[])["shopping_background", "register_background", "basket_background"])
            reader.KeepBackgroundWhenPresent(key);

        reader.KeepImagesWhenPresent("basket_back", "basket_front", "basket_table", "register_table", "cash_register");

        EasyChallenges = reader.Texts("challenge_easy");
        MediumChallenges = reader.Texts("challenge_medium");
        HardChallenges = reader.Texts("challenge_hard");

        // Ends at the first gap: with item1, item2 and item4 only two goods are read. ItemNames
        // counts from 0, so the name of item1 has index 0.
        for (var number = 1; reader.Has("item" + number); number++)
        {
            ItemNames.Add(reader.Text($"item{number}name"));

            // The empty part stands for the picture itself: number 2 gives item2, item2box,
            // item2singularaudio and item2pluralaudio.
            foreach (var part in (string[])["", "box", "singularaudio", "pluralaudio"])
                AddUrlKey($"item{number}{part}", reader.Image($"item{number}{part}"));
        }
    }
}
