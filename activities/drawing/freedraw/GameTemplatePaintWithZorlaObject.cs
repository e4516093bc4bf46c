/*
 * Reads the stickers of a free drawing activity: InitializeWithJson keeps the run of addresses
 * that starts at sticker_1, and Stickers then collects them by their shared beginning.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplatePaintWithZorlaObject : IGameTemplateDataObject;

public class GameTemplatePaintWithZorlaObject : GameTemplateDataObject, IGameTemplatePaintWithZorlaObject
{
    public const string Kind = "game_template_paint_with_zorla";
    public const string Scene = "FreeDraw";

    public List<string> Stickers => GetUrlsAsList("sticker_");

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        new RecordReader(this, json).KeepImageRun("sticker_", first: 1);
    }
}
