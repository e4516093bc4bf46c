using System.Numerics;

namespace Engine;

/// <summary>Places children in cells of one size. Without a fixed count it takes as many columns as fit.</summary>
public sealed class Grid : LayoutGroup
{
    Vector2 cell = new(100);
    Vector2 spacing;
    int columns;
    int rows;
    bool byColumns;

    /// <summary>The size that every child gets.</summary>
    public Vector2 Cell
    {
        get => cell;
        set => Change(ref cell, value);
    }

    /// <summary>Room between the cells; less than 0 lets them overlap.</summary>
    public Vector2 Spacing
    {
        get => spacing;
        set => Change(ref spacing, value);
    }

    /// <summary>A fixed number of columns, whatever the width; 0 for none.</summary>
    public int Columns
    {
        get => columns;
        set => Change(ref columns, value);
    }

    /// <summary>A fixed number of rows; 0 for none.</summary>
    public int Rows
    {
        get => rows;
        set => Change(ref rows, value);
    }

    /// <summary>Fills the first column from top to bottom before the second, instead of row after row.</summary>
    public bool ByColumns
    {
        get => byColumns;
        set => Change(ref byColumns, value);
    }

    public override Vector2 Measure(float width)
    {
        // Only then the height decides, which may be waiting for this very answer.
        var (across, down) = Count(Children.Count, new(width, byColumns ? Transform.OwnSize.Y : 0));
        return Block(across, down) + new Vector2(Padding.Left + Padding.Right, Padding.Bottom + Padding.Top);
    }

    public override void Arrange()
    {
        var children = Children;
        if (children.Count == 0)
            return;
        var (across, down) = Count(children.Count, Transform.Size);
        var corner = CornerOf(Block(across, down));
        for (var i = 0; i < children.Count; i++)
        {
            var (column, row) = byColumns ? (i / down, i % down) : (i % across, i / across);
            children[i].Transform.SizeDelta = cell;
            Put(children[i], corner + new Vector2(column, row) * (cell + spacing), cell);
        }
    }

    (int Across, int Down) Count(int children, Vector2 size)
    {
        if (children == 0)
            return (0, 0);
        int across, down;
        if (columns > 0)
            (across, down) = (columns, Needed(columns));
        else if (rows > 0)
            (across, down) = (Needed(rows), rows);
        else if (byColumns)
            (across, down) = (0, Fitting(size.Y - Padding.Top - Padding.Bottom, cell.Y, spacing.Y));
        else
            (across, down) = (Fitting(size.X - Padding.Left - Padding.Right, cell.X, spacing.X), 0);
        if (across == 0)
            across = Needed(down);
        if (down == 0)
            down = Needed(across);
        return (Math.Min(across, children), Math.Min(down, children));

        int Needed(int perLine) => (children + perLine - 1) / perLine;
    }

    static int Fitting(float room, float length, float gap) =>
        length + gap <= 0 ? 1 : Math.Max(1, (int)((room + gap + 0.001f) / (length + gap)));

    Vector2 Block(int across, int down) => across == 0
        ? Vector2.Zero
        : new Vector2(across, down) * cell + new Vector2(across - 1, down - 1) * spacing;
}
