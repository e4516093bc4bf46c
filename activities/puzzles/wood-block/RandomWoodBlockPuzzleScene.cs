/*
 * Builds the scene whose holes are laid out by the game itself. The table comes first, because the
 * controller and the hint button need its canvas; the controller then copies the hole blueprint
 * onto the board for each piece it has drawn. The sounds and the end screen are added last.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.WoodBlock;

/// <summary>The board whose holes change from time to time.</summary>
public static class RandomWoodBlockPuzzleScene
{
    public const string Name = "RandomWoodBlockPuzzleGame";

    /// <summary>
    /// Opacity of the print, so that the piece shows only faintly in its hole.
    /// </summary>
    const float Print = 0.14f;

    static readonly Blueprint Hole = new("Hole", it =>
    {
        it.Child("Ground").Stretched().With(out Image ground, image => image.KeepsRatio = true);
        it.Child("Print").Stretched()
            .With(out Image print, image => (image.KeepsRatio, image.Colour) = (true, Colour.White.Fade(Print)));
        it.With(new RandomWoodBlockHole { holeBackground = ground, holeForeground = print });
    });

    public static void Build(SceneObject root)
    {
        var table = WoodBlockTable.AddTo(root);
        root.Child("Game").With(new RandomWoodBlockPuzzleGameController
        {
            mainCanvas = table.Canvas,
            hintButton = HintButton.AddTo(table.Canvas),
            hasHintButton = true,
            table = table,
            holeBlueprint = Hole,
        });
        root.Child("Scene").With<WoodBlockPuzzleSceneController>();
        root.Child("Sounds").With(it => new WoodBlockPuzzleSoundBank(it));
        EndScreen.AddTo(root);
    }
}
