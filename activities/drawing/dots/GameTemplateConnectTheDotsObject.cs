using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateConnectTheDotsObject : IGameTemplateDataObject;

/// <summary>The lists have one entry for each puzzle, so one number finds all that belongs to it.</summary>
public class GameTemplateConnectTheDotsObject : GameTemplateDataObject, IGameTemplateConnectTheDotsObject, INeedsContent
{
    public const string Kind = "game_template_connect";
    public const string Scene = "ConnectTheDots";

    const int MaxPuzzles = 12;
    const string VoicePrefix = "foreground_image_voiceover_";

    /// <summary>The places of the dots, "[x,y][x,y]…" in pixels from the top left.</summary>
    public readonly List<string> puzzleData = [];

    /// <summary>Where a dot's number stands when not in its usual place, "[dot,angle]…".</summary>
    public readonly List<string> puzzleAngleOverrides = [];

    public readonly List<string> puzzleAudio = [];
    public readonly List<string?> puzzleTitles = [];

    /// <summary>What each picture does once it is drawn: a name that the game knows; empty for none.</summary>
    public readonly List<string> puzzleLives = [];

    public bool randomOrder;

    public string dotForeground => GetUrl("dot_foreground_image");
    public string dotBackground => GetUrl("dot_background_image");
    public string puzzleBackround => GetUrl("background_image");
    public List<string> puzzleForegrounds => GetUrlsAsList("foreground_image_", [VoicePrefix]);

    public string? Lacks => puzzleForegrounds.Count == 0 ? "pictures" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImagesWhenPresent("dot_foreground_image", "dot_background_image", "background_image");
        randomOrder = !reader.Has("random_order") || reader.Text("random_order") == "randomized";

        for (var puzzle = 1; puzzle <= MaxPuzzles; puzzle++)
        {
            if (!reader.Has("foreground_image_" + puzzle) || !reader.Has("foreground_image_data_" + puzzle))
                continue;

            puzzleData.Add(reader.Text("foreground_image_data_" + puzzle));
            puzzleAngleOverrides.Add(reader.Text("foreground_number_override_" + puzzle));
            reader.KeepImageWhenPresent("foreground_image_" + puzzle);
            puzzleAudio.Add(reader.KeepSoundWhenPresent(VoicePrefix + puzzle));
            puzzleTitles.Add(json.TextOf("foreground_image_name_" + puzzle));
            puzzleLives.Add(reader.Text("foreground_image_life_" + puzzle));
        }
    }
}
