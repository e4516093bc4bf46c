/*
 * Turns a record of pictures and coordinates into pieces for the shared game. Coordinates count in
 * pixels of the board's picture, so places and sizes are both converted to the board as it is
 * shown.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>The holes are a part of the board's picture, and the record tells where.</summary>
public sealed class WoodBlockPuzzleGameController : WoodBlockGame
{
    protected override List<PieceInPlace> LoadPuzzle()
    {
        var pieces = new List<PieceInPlace>();
        if (activityData is not GameTemplateWoodBlockPuzzleObject record || !ShowBoard(record.backgroundImage))
            return pieces;

        var board = table.backgroundImage.Sprite!.Size;
        // ShowBoard must have run before: it sets the sprite and the board's ratio. A picture 1600
        // wide on a board 800 wide gives 0.5, and a piece 200 wide becomes 100.
        var scale = table.Board.Transform.Size / board;
        var pictures = record.puzzlePieceImages;
        for (var i = 0; i < Math.Min(pictures.Count, MostPieces); i++)
        {
            var coordinates = record.puzzlePieceCoordinates[i];
            if (ContentPoints.Read(coordinates) is not [var point])
                Log.Error($"The activity {record.Id} has no place for piece {i}, only \"{coordinates}\"; it is left out.");
            else if (ContentPictures.FetchSprite(pictures[i]) is { } picture)
                pieces.Add(new(picture, picture.Size * scale, Place(point / board, picture.Size * scale), record.audioClips[i]));
        }
        return pieces;
    }

    /// <param name="part">Of the board, from its upper left corner.</param>
    SceneObject Place(Vector2 part, Vector2 size)
    {
        var place = table.Board.Child("Place");
        // Anchors count from below: (0.25, 0.2) becomes (0.25, 0.8).
        place.Transform.AnchorMin = place.Transform.AnchorMax = Vector2.Clamp(new(part.X, 1 - part.Y), Vector2.Zero, Vector2.One);
        return place.Sized(size.X, size.Y).At(0, 0);
    }
}
