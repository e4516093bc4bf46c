/*
 * Holds what the record of a dress-up activity gives: background, figure, clothes and the torsos
 * that hang in front. InitializeWithJson keeps the pictures under numbered keys, and the list
 * properties gather them again by prefix, so it has to run before they are read.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateDressUpObject : IGameTemplateDataObject;

public class GameTemplateDressUpObject : GameTemplateDataObject, IGameTemplateDressUpObject, INeedsContent
{
    public const string Kind = "game_template_dress";
    public const string Scene = "DressUp";

    const int ClothesOfAKind = 20;

    /// <summary>Whom the clothes are for.</summary>
    public string character = "";

    /// <summary>For each number whether that torso hangs over the trousers and shoes.</summary>
    public readonly List<bool> torsoInFront = [];

    public string backgroundImage => GetUrl("background_image");
    public List<string> hats => GetUrlsAsList("hat_");
    public List<string> torsos => GetUrlsAsList("torso_");
    public List<string> shoes => GetUrlsAsList("shoe_");

    /// <summary>
    /// One garment of any kind is enough to play; a kind may be missing altogether.
    /// </summary>
    public string? Lacks => hats.Count + torsos.Count + shoes.Count == 0 ? "clothes" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        AddUrlKey("background_image", reader.Background("background_image"));
        character = reader.Text("character");

        // Gaps are allowed: a blank picture is passed over, but its flag is still added, so that
        // torsoInFront[7] belongs to torso_7.
        for (var number = 0; number < ClothesOfAKind; number++)
        {
            foreach (var kind in (string[])["hat_", "torso_", "shoe_"])
                reader.KeepUnlessBlank(kind + number, reader.MediumImage(kind + number));

            torsoInFront.Add(reader.Flag("torso_in_front_" + number));
        }
    }
}
