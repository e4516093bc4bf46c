/*
 * Builds the scene under the given root. The table comes first, because the game controller takes
 * its canvas, palette and sticker drawer from it; the colouring book's scene controller serves
 * here, too.
 */
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>The drawing table with white paper.</summary>
public static class FreeDrawScene
{
    public const string Name = "FreeDraw";

    public static void Build(SceneObject root)
    {
        var table = new DrawingTable(root, width: 1264, height: 1088);
        root.Child("Game").With(new FreeDrawGameController
        {
            mainCanvas = table.Table,
            CanvasController = table.Canvas,
            pallet = table.Palette,
            stickerDrawerRect = table.Stickers,
        });
        root.Child("Scene").With<ColouringBookSceneController>();
    }
}
