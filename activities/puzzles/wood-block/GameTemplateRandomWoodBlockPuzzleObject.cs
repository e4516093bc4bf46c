/*
 * Reads a puzzle record with up to ten numbered pieces, each made of a background and a foreground
 * image and perhaps a sound. InitializeWithJson must run first, as it registers the images and
 * fills the fields that the game reads.
 */
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

public interface IGameTemplateRandomWoodBlockPuzzleObject : IGameTemplateDataObject;

public class GameTemplateRandomWoodBlockPuzzleObject : GameTemplateDataObject, IGameTemplateRandomWoodBlockPuzzleObject,
    INeedsContent
{
    public const string Kind = "game_template_block_random";
    public const string Scene = "RandomWoodBlockPuzzleGame";

    const int Pieces = 10;

    /// <summary>How many of the pieces one puzzle has.</summary>
    public int piecesInPuzzle;

    /// <summary>One entry for each piece that has a hole and a picture, empty where it has no sound.</summary>
    public readonly List<string> audioClips = [];

    public string backgroundImage => GetUrl("background_image");
    public List<string> puzzlePieceBackgrounds => GetUrlsAsListSuffix("_background");
    public List<string> puzzlePieceForegrounds => GetUrlsAsListSuffix("_foreground");

    /// <summary>
    /// Null means that the puzzle can be played.
    /// </summary>
    public string? Lacks => backgroundImage == "" || puzzlePieceForegrounds.Count == 0 ? "board with pieces" : null;

    public override void InitializeWithJson(JObject json)
    {
        base.InitializeWithJson(json);
        var reader = new RecordReader(this, json);

        reader.KeepImageWhenPresent("background_image");
        piecesInPuzzle = reader.Integer("pieces_per_puzzle");

        for (var number = 1; number <= Pieces; number++)
        {
            var piece = "puzzle_piece_" + number;

            // A piece counts only with both images, so neither is kept without its partner.
            var isWhole = !string.IsNullOrWhiteSpace(reader.Image(piece + "_background"))
                && !string.IsNullOrWhiteSpace(reader.Image(piece + "_foreground"));
            if (isWhole)
                reader.KeepImagesWhenPresent(piece + "_background", piece + "_foreground");

            reader.KeepImageUnlessBlank(piece + "_audio_clip");
            // Skipped pieces leave no gap: if only piece 3 is incomplete, the sound of piece 4
            // stands at index 2.
            if (isWhole)
                audioClips.Add(reader.Image(piece + "_audio_clip") ?? "");
        }
    }
}
