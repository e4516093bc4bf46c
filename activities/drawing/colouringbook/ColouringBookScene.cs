/*
 * Builds the whole scene in code and wires its parts by hand. The drawing table comes first, since
 * its canvas, palette and bucket go into the game controller at the end. The picker starts
 * switched off; the controller opens it, and the panel hands the chosen page's number back through
 * its event.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>The drawing table with pages to colour in, and a magic bucket.</summary>
public static class ColouringBookScene
{
    public const string Name = "ColouringBook";

    public static void Build(SceneObject root)
    {
        // Set inside the callback, which has to run before the table's constructor returns: the
        // controller below takes the bucket.
        ColouringBookBucketFill bucket = null!;
        const int Size = ZorlaCanvasController.PageSize;
        var table = new DrawingTable(root, Size, Size, it =>
            bucket = it.Lay(it.Table.Child("Bucket"), "bucket",
                new ColouringBookBucketFill { Canvas = it.Canvas, Palette = it.Palette }));
        var pages = AddPile(table.Table.Child("Pages").At(Anchor.TopLeft, 240, -40).Sized(150, 150));

        var picker = root.Child("Page Picker").With<Canvas>(canvas => canvas.Order = 10).Off();
        var veil = picker.Child("Veil").Stretched().Plain("#3a2b3399").Touchable();
        // The panel scales this grid to the screen by its cells and gaps: five pages make two
        // rows, 2 * (256 + 34) + 34 = 614 high.
        picker.Child("Pages").Stretched().With(out Grid rows, it =>
            (it.Cell, it.Spacing, it.Columns, it.Alignment) = (new(256), new(34), 4, Anchor.Center));
        var panel = new ColouringSheetsPanel { SheetItemBlueprint = Page, Rows = rows };
        picker.With(panel).With<IdleClock>(clock => clock.Idled += panel.ShowPages);
        // A tap beside the pages keeps the current one; with none yet, the pages hop instead.
        veil.OnTapBeside(panel.KeepPage);

        root.Child("Game").With(new ColouringBookGameController
        {
            mainCanvas = table.Table,
            CanvasController = table.Canvas,
            pallet = table.Palette,
            SheetsPanel = panel,
            ColouringSheetButton = pages,
            Bucket = bucket,
        });
        root.Child("Scene").With<ColouringBookSceneController>();
    }

    static BackgroundSelectButton AddPile(SceneObject it)
    {
        var mid = Paper("Middle Page", 14, "#d9ccf5");
        var front = Paper("Upper Page", -4, Colour.White);
        front.Child("Lines").Stretched(5).With(out Image lines);
        var pile = new BackgroundSelectButton { previewImage = lines, front = front, mid = mid };
        // This click only moves the papers; the controller adds its own, which opens the picker.
        it.With(pile).OnClick(pile.AnimateClick).With<DisableWhenDrawing>();
        return pile;

        SceneObject Paper(string name, float angle, Colour colour)
        {
            var paper = it.Child(name).Stretched(8).Turned(angle).Plain(colour, 16).Touchable();
            paper.Get<Image>()!.Shadow = new(3, -6);
            return paper;
        }
    }

    static readonly Blueprint Page = new("Page", it =>
    {
        const float Corner = 18;
        var chosen = it.Child("Chosen").Stretched(-14).Plain("#ffc83d", 30);
        it.Child("Paper").Stretched().Plain(Colour.White, Corner).Touchable().With(out Button button);
        it.Child("Drawing").Stretched().With(out Image drawing, image => image.CornerRadius = Corner);
        // Switched off once the page has a drawing, which contains the lines already.
        it.Child("Lines").Stretched().With(out Image lines, image => image.CornerRadius = Corner);
        it.With(new ColouringSheetItem { Drawing = drawing, SheetIcon = lines, Outline = chosen, Button = button });
    });
}
