using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>The two boards that carry the boxes. The lower one is short: the cart stands before it.</summary>
public sealed class ShoppingShelvesGrid : Component
{
    /// <summary>More boxes would stand outside the screen.</summary>
    public const int Places = 7;

    IReadOnlyList<ItemShelfController> shelfControllers = [];

    public required SceneObject lower;
    public required SceneObject upper;

    public void Add(IReadOnlyList<ItemShelfController> shelves)
    {
        shelfControllers = shelves;
        var isOdd = shelves.Count % 2 == 1;
        var below = isOdd ? 3 : 2;
        for (var i = 0; i < shelves.Count; i++)
            shelves[i].Object.SetParent(i < below ? lower : upper, keepWorld: false);
        Indent(lower, isOdd ? 0 : 170);
        Indent(upper, isOdd ? 184 : 236);
    }

    public ItemShelfController? GetShelf(int id) => shelfControllers.FirstOrDefault(shelf => shelf.id == id);

    static void Indent(SceneObject row, float left)
    {
        if (row.Get<Grid>() is { } grid)
            grid.Padding = grid.Padding with { Left = left };
    }
}
