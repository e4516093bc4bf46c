/*
 * Turns the JSON record of a sorting activity into addresses and settings for its scene.
 * InitializeWithJson has to run first: it passes the key of each picture and sound to a
 * RecordReader, and the properties look the same keys up through GetUrl whenever they are read.
 * Keys are joined from a chest's prefix and a suffix in both places, so a suffix changed in one
 * must be changed in the other. SortingGameController.LoadContent then takes the values from here.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateSortingObject : IGameTemplateDataObject;

public class GameTemplateSortingObject : GameTemplateDataObject, IGameTemplateSortingObject, INeedsContent
{
    public const string Kind = "game_template_sorting";
    public const string Scene = "SortingGameTemplate";

    const int IntroLines = 5;
    /// <summary>
    /// Items are numbered from 1, so four chests bring 20 things at the most, of which a game draws
    /// up to ten.
    /// </summary>
    const int ItemsOfAColour = 5;

    /// <summary>
    /// Prefix of all that belongs to one chest: the open red chest is found under
    /// treasure_chest_1_open. The numbers run red, yellow, green, blue, and records depend on that
    /// order.
    /// </summary>
    public readonly string redKey = "treasure_chest_1";
    public readonly string yellowKey = "treasure_chest_2";
    public readonly string greenKey = "treasure_chest_3";
    public readonly string blueKey = "treasure_chest_4";

    /// <summary>What is said at the beginning, in order.</summary>
    public readonly List<string> activityStartVO = [];

    /// <summary>Names of figures that stand in the scene.</summary>
    public string backgroundCharacter = "";

    /// <summary>
    /// Compared with the names of the scene's figures; when empty, the foreground figures stay as
    /// the scene has them.
    /// </summary>
    public string foregroundCharacter = "";

    /// <summary>The things have lost their colours: children have to remember them.</summary>
    public bool isWashedOut;

    public string bigChestImage => GetUrl("sorting_big_chest");
    public string activityBackground => GetUrl("sorting_background");
    /// <summary>
    /// Used only if backgroundCharacter contains "template".
    /// </summary>
    public string backgroundCharacterTemplateImage => GetUrl("background_character_template");

    public string redChestOpen => GetUrl(redKey + "_open");
    public string redChestClosed => GetUrl(redKey + "_closed");
    public string redChestShadow => GetUrl(redKey + "_shadow");
    public string redChestHoverAudio => GetUrl(redKey + "_audio_hover");
    public string redChestSuccessAudio => GetUrl(redKey + "_audio_clip_success");
    public string redChestFailAudio => GetUrl(redKey + "_audio_clip_fail");
    /// <summary>
    /// The prefix stops before the number, which InitializeWithJson adds when it keeps the single
    /// items.
    /// </summary>
    public List<string> redItems => GetUrlsAsList(redKey + "_item_");

    public string yellowChestOpen => GetUrl(yellowKey + "_open");
    public string yellowChestClosed => GetUrl(yellowKey + "_closed");
    public string yellowChestShadow => GetUrl(yellowKey + "_shadow");
    public string yellowChestHoverAudio => GetUrl(yellowKey + "_audio_hover");
    public string yellowChestSuccessAudio => GetUrl(yellowKey + "_audio_clip_success");
    public string yellowChestFailAudio => GetUrl(yellowKey + "_audio_clip_fail");
    public List<string> yellowItems => GetUrlsAsList(yellowKey + "_item_");

    public string greenChestOpen => GetUrl(greenKey + "_open");
    public string greenChestClosed => GetUrl(greenKey + "_closed");
    public string greenChestShadow => GetUrl(greenKey + "_shadow");
    public string greenChestHoverAudio => GetUrl(greenKey + "_audio_hover");
    public string greenChestSuccessAudio => GetUrl(greenKey + "_audio_clip_success");
    public string greenChestFailAudio => GetUrl(greenKey + "_audio_clip_fail");
    public List<string> greenItems => GetUrlsAsList(greenKey + "_item_");

    public string blueChestOpen => GetUrl(blueKey + "_open");
    public string blueChestClosed => GetUrl(blueKey + "_closed");
    public string blueChestShadow => GetUrl(blueKey + "_shadow");
    public string blueChestHoverAudio => GetUrl(blueKey + "_audio_hover");
    public string blueChestSuccessAudio => GetUrl(blueKey + "_audio_clip_success");
    public string blueChestFailAudio => GetUrl(blueKey + "_audio_clip_fail");
    public List<string> blueItems => GetUrlsAsList(blueKey + "_item_");

    /// <summary>
    /// Null as soon as one chest has one item. A single thing is enough for a game, because the
    /// controller repeats it until the rounds are filled.
    /// </summary>
    public string? Lacks =>
        redItems.Count + yellowItems.Count + greenItems.Count + blueItems.Count == 0 ? "things to sort" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        for (var line = 0; line < IntroLines; line++)
        {
            var key = "sorting_intro_vo_audio_clip_" + line;
            if (reader.KeepImageUnlessBlank(key))
                activityStartVO.Add(GetUrl(key));
        }

        reader.KeepImagesUnlessBlank("sorting_big_chest", "sorting_background");
        backgroundCharacter = reader.Text("sorting_background_character");
        foregroundCharacter = reader.Text("sorting_foreground_character");
        reader.KeepImageUnlessBlank("background_character_template");
        isWashedOut = reader.Flag("sorting_washed_out");

        foreach (var chest in (string[])[redKey, yellowKey, greenKey, blueKey])
        {
            // Sounds go through the same image calls as pictures. With the five items below, each
            // chest asks for 11 keys, 44 in all.
            reader.KeepImagesUnlessBlank(chest + "_open", chest + "_closed", chest + "_shadow",
                chest + "_audio_hover", chest + "_audio_clip_success", chest + "_audio_clip_fail");

            for (var item = 1; item <= ItemsOfAColour; item++)
                reader.KeepImageUnlessBlank($"{chest}_item_{item}");
        }
    }
}
