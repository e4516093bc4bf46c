/*
 * Turns the JSON record of a shadow activity into what the shadow game's controller reads.
 * InitializeWithJson has to run first: it keeps the pictures and sounds through a RecordReader and
 * fills the text fields, and the picture properties then look up their addresses by key. Places,
 * opacity and offsets stay text here, and the controller parses them when it dresses the scene.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateShadowObject : IGameTemplateDataObject;

public class GameTemplateShadowObject : GameTemplateDataObject, IGameTemplateShadowObject, INeedsContent
{
    public const string Kind = "game_template_shadow";
    public const string Scene = "ShadowGame";

    /// <summary>Values of <see cref="CharacterAssetType"/>.</summary>
    public const string Sprite = "sprite";

    public const string AssetBundle = "assetBundle";

    const int ItemsInAPool = 6;
    const int Alternatives = 3;

    public string zorlaType = "default";
    public string CharacterAssetType = "";

    // Places are "x,y", "x,y,w,h" or with a rotation behind, in whole numbers.
    public string CharacterTransform = "";
    public string ShadowTransform = "";
    public string TentTransform = "";

    /// <summary>In per cent.</summary>
    public string TentOpacity = "";

    /// <summary>
    /// Only "bottom" has an effect: the shadow then stands on the lower edge of its parent.
    /// </summary>
    public string ShadowAnchor = "";
    public string OptionsCenter = "";
    /// <summary>
    /// Two numbers with a comma between: the first for screens wider than 1.5, the second from 1.8
    /// on.
    /// </summary>
    public string BackgroundOffset = "";
    /// <summary>
    /// By place, other pictures for the first pool; the controller takes one in about half of the
    /// cases where it is not blank.
    /// </summary>
    public readonly List<string> altImages = [];

    // One entry for each picture of the pool, empty where it has no sound.
    public readonly List<string> poolSounds1 = [];
    public readonly List<string> poolSounds2 = [];
    public readonly List<string> poolSounds3 = [];

    public string backgroundImage => GetUrl("shadow_bg");
    public string tentImage => GetUrl("tent_image");
    public string OptionsBGDefault => GetUrl("options_bg_regular");
    public string OptionsBGCorrect => GetUrl("options_bg_correct");
    public string OptionsBGIncorrect => GetUrl("options_bg_incorrect");
    public string CharacterSprite => GetUrl("character_sprite");
    /// <summary>
    /// The controller takes the sound at the same index as the picture, so this list and
    /// poolSounds1 must keep the same order and length.
    /// </summary>
    public List<string> poolImages1 => GetUrlsAsList("pool_1", ["_audio"]);
    public List<string> poolImages2 => GetUrlsAsList("pool_2", ["_audio"]);
    public List<string> poolImages3 => GetUrlsAsList("pool_3", ["_audio"]);

    /// <summary>
    /// One picture in any of the pools is enough; null means that nothing is missing.
    /// </summary>
    public string? Lacks => poolImages1.Count + poolImages2.Count + poolImages3.Count == 0 ? "pictures" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesUnlessBlank("shadow_bg", "tent_image", "options_bg_regular", "options_bg_correct",
            "options_bg_incorrect", "character_sprite");

        var character = reader.Text("shadow_character");
        zorlaType = string.IsNullOrWhiteSpace(character) ? "default" : character;
        CharacterAssetType = reader.Text("character_asset_type");
        CharacterTransform = reader.Text("character_transform");
        ShadowTransform = reader.Text("shadow_image_transform");
        TentTransform = reader.Text("tent_image_transform");
        TentOpacity = reader.Text("tent_opacity");
        ShadowAnchor = reader.Text("shadow_anchor");
        OptionsCenter = reader.Text("options_container_center");
        BackgroundOffset = reader.Text("bg_widescreen_offset");

        ReadPool(1, poolSounds1);
        ReadPool(2, poolSounds2);
        ReadPool(3, poolSounds3);

        void ReadPool(int pool, List<string> sounds)
        {
            for (var item = 1; item <= ItemsInAPool; item++)
            {
                // Read before the picture is checked, so a pool that ends after item 1 still
                // leaves two entries here. The controller goes by the pictures and does not reach
                // the second.
                if (pool == 1 && item <= Alternatives)
                    altImages.Add(reader.KeepSoundWhenPresent("alt_" + item));

                // The first missing picture ends the pool, even if later numbers exist.
                if (!reader.KeepImageWhenPresent($"pool_{pool}_item_{item}_image"))
                    break;

                // Added even without a sound, to keep the indices in step with the pictures.
                sounds.Add(reader.KeepSoundWhenPresent($"pool_{pool}_item_{item}_audio"));
            }
        }
    }
}
