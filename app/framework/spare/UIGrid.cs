using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lays things out in rows, from the right if it shall, and goes on where it stopped when it gets more.</summary>
public sealed class UIGrid : Component
{
    readonly List<SceneObject> row = [];
    int nextColumn;
    int nextRow;
    int placed;
    int itemsPerRow;
    bool isLastRow;
    float rowStart;

    public float cellSizeX = 300;
    public float cellSizeY = 300;
    public float cellSpacingX = 200;
    public float cellSpacingY = 200;

    /// <summary>Items in a row.</summary>
    public int column = 3;

    /// <summary>How much further to the right each row begins than the one before.</summary>
    public float xOffSpacing = 50;

    public bool alignRight = true;

    public void PlaceItems(IReadOnlyList<SceneObject> objs)
    {
        row.Clear();
        itemsPerRow = column;
        for (var i = 0; i < objs.Count; i++)
        {
            Place(objs[i]);
            if (alignRight)
                Order(objs[i], left: objs.Count - 1 - i);
            if (++nextColumn < column)
                continue;
            nextColumn = 0;
            nextRow++;
            if (!isLastRow)
                rowStart += xOffSpacing;
        }
    }

    void Place(SceneObject item)
    {
        item.Name = placed++.ToString();
        item.SetParent(Object);
        item.Transform.Anchored = new(
            rowStart + cellSpacingX * (alignRight ? column - nextColumn : nextColumn),
            cellSpacingY * nextRow);
        item.Transform.Size = new Vector2(cellSizeX, cellSizeY);
    }

    /// <summary>
    /// What stands further to the right comes later among the children, of which the first is none of the items.
    /// </summary>
    void Order(SceneObject item, int left)
    {
        row.Add(item);
        if (row.Count < itemsPerRow)
            return;
        // Each move shifts the others, so a short row is moved from its other end.
        var places = Enumerable.Range(0, itemsPerRow);
        foreach (var place in isLastRow ? places.Reverse() : places)
            row[place].SiblingIndex = nextRow * column + itemsPerRow - place;
        row.Clear();
        if (left >= column || isLastRow)
            return;
        isLastRow = true;
        itemsPerRow = left;
    }
}
