/*
 * Reads a jigsaw record from JSON: its pictures, the clip for each and the numbers that shape a
 * game. InitializeWithJson goes through the pictures before the clips, because it looks for one
 * clip per picture.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplatePuzzleObject : IGameTemplateDataObject;

public class GameTemplatePuzzleObject : GameTemplateDataObject, IGameTemplatePuzzleObject, INeedsContent, IComesOften
{
    public const string Kind = "game_template_puzzle";
    public const string Scene = "Jigsaw";

    const int LastNumberedImage = 9;
    const string VideoPrefix = "image_complete_video_";

    /// <summary>The clip shown after each picture; none where there is no clip.</summary>
    public readonly List<string?> videos = [];

    /// <summary>Pictures are played in their order.</summary>
    public bool randomOrder = false;

    /// <summary>How many pictures a game in random order has.</summary>
    public int puzzlesPerPuzzle = 1;

    public int difficulty;

    /// <summary>
    /// Clip names begin with "image" as well, so their prefix is passed along to keep them out of
    /// the pictures.
    /// </summary>
    public List<string> images => GetUrlsAsList("image", [VideoPrefix]);

    public string? Lacks => images.Count == 0 ? "pictures" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImageWhenPresent("image");

        // Stops at the first gap: without image2, image3 is not reached.
        for (var number = 1; number <= LastNumberedImage && reader.Has("image" + number); number++)
            reader.KeepImageWhenPresent("image" + number);

        // Clips count from 0, where "image" stands, so videos[1] belongs to image1. A null holds
        // the place of a missing clip.
        var imageCount = images.Count;
        for (var number = 0; number < imageCount; number++)
            videos.Add(reader.KeepImageWhenPresent(VideoPrefix + number) ? GetUrl(VideoPrefix + number) : null);

        puzzlesPerPuzzle = reader.Integer("puzzles_per_puzzle");
        difficulty = reader.Integer("difficulty");
    }
}
