/*
 * Shows two scrolling drawers, one upright and one lying, filled with the same animals. Each entry
 * stays in its grid; pulling it makes a new sticker on the page, and the pointer is handed to
 * that, so the same drag goes on with the sticker. The page is made before the drawers, as both
 * fill from it.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Two drawers without an end. Stickers are pulled out to the right or up, and stay where they are dropped.</summary>
static class LookDrawers
{
    static readonly string[] Animals = ["cat", "dog", "frog", "owl", "pig", "hen", "bee", "crab", "fish", "snail"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("jigsaw/background");
        var page = board.Child("Page").Stretched();

        var drawer = Drawer(board.Child("Drawer").At(Anchor.Left, 40, 90).Sized(220, 860));
        // The column is as wide as one cell of 180, which leaves 20 on either side of the drawer.
        var column = drawer.Child("Stickers").At(Anchor.Top).Sized(180, 0).Add<Grid>(Space);
        column.Columns = 1;
        drawer.With(new InfinityScroller { _Grid = column, _OpeningDeacceleration = 900, _Deacceleration = 900 });
        Fill(column, page, new(50, 0));

        var strip = Drawer(board.Child("Strip").At(Anchor.Bottom, 0, 30).Sized(1400, 200));
        var row = strip.Child("Stickers").At(Anchor.Left).Sized(0, 180).Add<Grid>(Space);
        row.Rows = 1;
        strip.With(new InfinityScrollerHorizontal { grid = row });
        Fill(row, page, new(0, 50));
    }

    static void Space(Grid grid) => (grid.Cell, grid.Spacing) = (new(180), new(20));

    static SceneObject Drawer(SceneObject it) => it.Plain(Palette.Paper, cornerRadius: 40).Touchable().With<Mask>();

    /// <summary>
    /// The way out runs across the direction of scrolling: to the right for the upright drawer, up
    /// for the lying one.
    /// </summary>
    static void Fill(Grid grid, SceneObject page, Vector2 wayOut)
    {
        foreach (var animal in Animals)
        {
            var entry = grid.Object.Child(animal).Touchable();
            entry.Child("Picture").Picture($"library/animals/{animal}").Stretched(10).Touchable().Get<Image>()!.KeepsRatio = true;
            entry.Add<DragViewCustom>(it => it.WayOut = wayOut).Pulled += pointer => pointer.HandTo(Sticker(entry, page));
        }
    }

    static SceneObject Sticker(SceneObject entry, SceneObject page)
    {
        // The entry's name is also the name of its picture, so entries must keep the animal's
        // name.
        var sticker = page.Child("Sticker").Picture($"library/animals/{entry.Name}").Touchable()
            .With<DragOnto>(it => it.StaysWhereDropped = true);
        // The sticker has another parent than the entry, so the world position is copied to make
        // it appear right where the entry is.
        sticker.Transform.Position = entry.Transform.Position;
        return sticker;
    }
}
