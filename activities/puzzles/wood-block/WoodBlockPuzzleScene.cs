/*
 * Builds the scene for boards with their holes in the picture. The table comes first, because the
 * game controller and the hint button need its canvas; this controller needs no hole blueprint,
 * only places on the board.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>The board with painted holes.</summary>
public static class WoodBlockPuzzleScene
{
    public const string Name = "WoodBlockPuzzle";

    public static void Build(SceneObject root)
    {
        var table = WoodBlockTable.AddTo(root);
        root.Child("Game").With(new WoodBlockPuzzleGameController
        {
            mainCanvas = table.Canvas,
            hintButton = HintButton.AddTo(table.Canvas),
            hasHintButton = true,
            table = table,
        });
        root.Child("Scene").With<WoodBlockPuzzleSceneController>();
        root.Child("Sounds").With(it => new WoodBlockPuzzleSoundBank(it));
        EndScreen.AddTo(root);
    }
}
