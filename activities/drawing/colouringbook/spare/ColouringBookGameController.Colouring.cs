/*
 * Replaces what is on the page with a given picture, its outline on top, after the undo list has
 * kept the state before.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

public sealed partial class ColouringBookGameController
{
    /// <summary>Colours the whole page at once, as it is in its finished picture.</summary>
    public void InjectColouredTexture() => InjectColouredTexture(ContentPictures.Fetch(sheets[currentSheet].Image));

    public void InjectColouredTexture(Texture? picture)
    {
        if (picture == null)
            return;
        CanvasController.UndoList.Keep();
        CanvasController.Page.Paint(page =>
        {
            Array.Clear(CanvasController.Stickers);
            picture.DrawOn(page, 0, 0);
            // Comes after the picture, which would otherwise cover the lines.
            CanvasController.PageConfig!.Outline?.DrawOn(page, 0, 0);
        });
        CanvasController.MarkChanged();
    }
}
