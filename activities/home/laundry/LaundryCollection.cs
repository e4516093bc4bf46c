using Engine;

namespace QUIB.Activities.Laundry;

/// <summary>Holds washing: a basket, the machine, the line.</summary>
public abstract class LaundryCollection : Component
{
    protected readonly List<LaundryItem> Items = [];

    /// <summary>Where pieces lie, in the order in which they come. When there are more, they share.</summary>
    public required SceneObject[] Points;

    /// <summary>How large pieces are here, measured by one in the hand.</summary>
    public float ItemSize = 1;

    public int Count => Items.Count;

    /// <summary>Where the next piece will lie.</summary>
    public SceneObject NextPoint => Points[Items.Count % Points.Length];

    /// <summary>Takes a piece that the child has dropped here.</summary>
    public virtual void Push(LaundryItem item)
    {
        item.OnDrop(NextPoint, ItemSize);
        Items.Add(item);
    }
}
