using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>
/// Offers one piece after the other, which the child drags away. It need not meet the piece itself: any drag that begins here
/// pulls it out.
/// </summary>
public abstract class LaundrySource : LaundryCollection
{
    bool isOpen;

    /// <summary>The one that is offered now.</summary>
    public LaundryItem? NextItem { get; private set; }

    public static Signal Tapped = new();

    /// <summary>Whether the child may take pieces.</summary>
    public bool IsOpen
    {
        get => isOpen;
        set
        {
            isOpen = value;
            if (NextItem != null)
                NextItem.Drag.Enabled = value;
        }
    }

    protected override void OnCreate() =>
        Object.GetOrAdd<EventTrigger>().On(PointerKind.BeginDrag, PullOut).On(PointerKind.Click, Tap);

    /// <summary>Puts in a piece that waits until it is its turn.</summary>
    public void Store(LaundryItem item)
    {
        Items.Add(item);
        item.PutInto(Points[0], ItemSize);
        item.Drag.Enabled = false;
        item.Object.SetActive(false);
    }

    /// <summary>Offers any of the pieces that are left.</summary>
    public void SetNextItem()
    {
        NextItem = Items.Count > 0 ? Items[Game.Chance.Next(Items.Count)] : null;
        if (NextItem == null)
            return;
        NextItem.Object.SetActive(true);
        NextItem.Drag.Enabled = isOpen;
        Present(NextItem);
    }

    /// <summary>The offered piece has found its place elsewhere.</summary>
    public virtual void Pop()
    {
        Items.Remove(NextItem!);
        SetNextItem();
    }

    /// <summary>The offered piece comes back. Whatever stands before its place covers it on the way, too.</summary>
    public virtual void Return()
    {
        NextItem!.Object.SetParent(Points[0]);
        NextItem.OnDrop(Points[0], ItemSize);
    }

    protected abstract void Present(LaundryItem item);

    /// <summary>The piece jumps into the hand.</summary>
    void PullOut(PointerData pointer)
    {
        if (NextItem is not { Drag.IsHeld: false } item)
            return;
        if (!isOpen)
        {
            Answer(item);
            return;
        }
        item.Transform.Position = pointer.World with { Z = item.Transform.Position.Z };
        pointer.HandTo(item.Object);
    }

    void Tap(PointerData pointer)
    {
        if (!pointer.IsDragging && NextItem is { Drag.IsHeld: false } item)
            Answer(item);
    }

    static void Answer(LaundryItem item)
    {
        PressAnimation.SquashAndStretch(item.Body);
        Tapped.Raise();
    }
}
