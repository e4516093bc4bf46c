/*
 * Reads a puzzle record whose pieces, numbered 0 to 9, each have an image, a place on the
 * background and perhaps a sound. InitializeWithJson fills both lists in step, so one index means
 * the same piece in each.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateWoodBlockPuzzleObject : IGameTemplateDataObject;

public class GameTemplateWoodBlockPuzzleObject : GameTemplateDataObject, IGameTemplateWoodBlockPuzzleObject, INeedsContent,
    IComesOften
{
    public const string Kind = "game_template_block";
    public const string Scene = "WoodBlockPuzzle";

    const int Pieces = 10;
    const string SoundSuffix = "_audio_clip";

    /// <summary>Where each piece belongs, as "[x,y]" in pixels of the background.</summary>
    public readonly List<string> puzzlePieceCoordinates = [];

    /// <summary>One entry for each piece, empty where it has no sound.</summary>
    public readonly List<string> audioClips = [];

    public string backgroundImage => GetUrl("background_image");
    /// <summary>
    /// The sounds' keys begin like those of the images, so they are left out by their suffix.
    /// </summary>
    public List<string> puzzlePieceImages => GetUrlsAsList("puzzle_piece_", [SoundSuffix]);

    public string? Lacks => backgroundImage == "" || puzzlePieceCoordinates.Count == 0 ? "board with pieces" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImageWhenPresent("background_image");

        for (var number = 0; number < Pieces; number++)
        {
            var piece = "puzzle_piece_" + number;
            var coordinates = "puzzle_coordinates_" + number;

            // The coordinates are checked first, so an image without a place is not even kept.
            var hasPlace = reader.Has(coordinates) && reader.KeepImageWhenPresent(piece);
            var sound = reader.KeepSoundWhenPresent(piece + SoundSuffix);
            if (!hasPlace)
                continue;
            // With pieces 0 and 2 complete and 1 without a place, piece 2 gets index 1 in both
            // lists.
            puzzlePieceCoordinates.Add(reader.Text(coordinates));
            audioClips.Add(sound);
        }
    }
}
