/*
 * Lets an onlooker cheer when a piece snaps into its place and look surprised when one flies back
 * from the board.
 */
using QUIB.Framework;
using static QUIB.Activities.WoodBlock.WoodBlockPuzzlePiece;

namespace QUIB.Activities.WoodBlock;

public sealed class PieceWatcher : Onlooker
{
    protected override void OnStart()
    {
        piecePlacedInCorrectSpot += Cheer;
        pieceReturnedToStartSpot += Wonder;
    }

    void Cheer(WoodBlockPuzzlePiece _) => React("cheer");

    void Wonder(WoodBlockPuzzlePiece _) => React("surprise");
}
