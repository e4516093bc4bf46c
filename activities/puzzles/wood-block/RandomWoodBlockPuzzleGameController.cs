using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>Draws some of the record's pieces each time, and lays their holes out on the empty board in one row or two.</summary>
public sealed class RandomWoodBlockPuzzleGameController : WoodBlockGame
{
    const int MostInOneRow = 3;
    const float LargestHole = 390;

    /// <summary>Larger puzzles are for those who find the place by its outline alone.</summary>
    const int MostWithPrints = 6;

    /// <summary>Of the board's wooden frame.</summary>
    const float Frame = 40;

    public required Blueprint holeBlueprint;

    protected override List<PieceInPlace> LoadPuzzle()
    {
        if (activityData is not GameTemplateRandomWoodBlockPuzzleObject record || !ShowBoard(record.backgroundImage))
            return [];

        var (holes, pieces) = (record.puzzlePieceBackgrounds, record.puzzlePieceForegrounds);
        var pairs = new List<(Sprite Hole, Sprite Piece, string Sound)>();
        for (var i = 0; i < Math.Min(holes.Count, MostPieces); i++)
        {
            if (ContentPictures.FetchSprite(holes[i]) is { } hole && ContentPictures.FetchSprite(pieces[i]) is { } piece)
                pairs.Add((hole, piece, record.audioClips[i]));
        }
        var drawn = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(pairs).Take(record.piecesInPuzzle).ToList();
        return [.. drawn.Select((pair, i) =>
        {
            var hole = Hole(i, drawn.Count);
            hole.SetImageSprites(pair.Hole, pair.Piece);
            hole.holeForeground.Enabled = drawn.Count <= MostWithPrints;
            return new PieceInPlace(pair.Piece, hole.Transform.Size, hole.Object, pair.Sound);
        })];
    }

    /// <summary>Two rows are filled in turns, from above.</summary>
    RandomWoodBlockHole Hole(int number, int count)
    {
        var rows = count > MostInOneRow ? 2 : 1;
        var (column, row) = (number / rows, number % rows);
        var columns = (count - row + rows - 1) / rows;
        var space = table.Board.Transform.Size - new Vector2(2 * Frame);
        var cell = space / new Vector2((count + rows - 1) / rows, rows);
        var size = MathF.Min(MathF.Min(cell.X, cell.Y), LargestHole);

        var hole = holeBlueprint.CopyTo<RandomWoodBlockHole>(table.Board);
        hole.Object.Sized(size, size).At((column - (columns - 1) / 2f) * cell.X, ((rows - 1) / 2f - row) * cell.Y);
        return hole;
    }
}
