/*
 * Holds the content of a memory game. InitializeWithJson hands the reader the keys to keep, and
 * the properties ask for the same keys, so a key must be spelled alike in both places.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateMatchingObject : IGameTemplateDataObject;

public class GameTemplateMatchingObject : GameTemplateDataObject, IGameTemplateMatchingObject, INeedsContent
{
    public const string Kind = "game_template_matching";
    public const string Scene = "MemoryPairs";

    const int MaxItems = 20;

    /// <summary>The level played when the game offers no choice. The catalogue has no key for it.</summary>
    public int difficulty = 0;

    public string backgroundImage => GetUrl("background_image");
    public string cardBack => GetUrl("card_back");
    public string cardFront => GetUrl("card_front");
    public List<string> matchingItems => GetUrlsAsList("matching_item_");

    /// <summary>
    /// Only the pictures are required: without a card back or front, MatchingGameController falls
    /// back on sprites from the resources.
    /// </summary>
    public string? Lacks => matchingItems.Count == 0 ? "pictures to match" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepBackgroundWhenPresent("background_image");
        reader.KeepImagesWhenPresent("card_back", "card_front");
        // The run is numbered from 0, so its first key is matching_item_0.
        reader.KeepImageRun("matching_item_", first: 0, MaxItems);
    }
}
