using System.Numerics;

namespace Engine;

/// <summary>
/// Places the children of its object, those that are switched on, in their order. Switched off, it leaves them where they are.
/// </summary>
public abstract class LayoutGroup : LayoutPart, IArrange
{
    readonly List<SceneObject> placed = [];
    Padding padding;
    Anchor alignment = Anchor.TopLeft;

    public Padding Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Where the children stand, all together, when there is room to spare.</summary>
    public Anchor Alignment
    {
        get => alignment;
        set => Change(ref alignment, value);
    }

    public abstract Vector2 Measure(float width);

    public abstract void Arrange();

    /// <summary>The children that take part.</summary>
    protected List<SceneObject> Children
    {
        get
        {
            placed.Clear();
            foreach (var child in Object.Children)
            {
                if (child is { ActiveSelf: true, IsDestroyed: false } && child.Get<LayoutElement>() is not { IsIgnored: true })
                    placed.Add(child);
            }
            return placed;
        }
    }

    /// <summary>
    /// The upper left corner, from that of the object with y down, of a block that follows padding and alignment.
    /// </summary>
    protected Vector2 CornerOf(Vector2 block)
    {
        var align = Building.PlaceOf(alignment);
        var room = Transform.Size - new Vector2(padding.Left + padding.Right, padding.Bottom + padding.Top) - block;
        return new(padding.Left + room.X * align.X, padding.Top + room.Y * (1 - align.Y));
    }

    /// <summary>Puts a child's upper left corner at a place, measured from the object's own with y down.</summary>
    protected static void Put(SceneObject child, Vector2 corner, Vector2 size)
    {
        var transform = child.Transform;
        transform.AnchorMin = transform.AnchorMax = new(0, 1);
        transform.Anchored = new(corner.X + size.X * transform.Pivot.X, -corner.Y - size.Y * (1 - transform.Pivot.Y));
    }
}
