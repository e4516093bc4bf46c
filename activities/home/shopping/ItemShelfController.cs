using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>A box of goods on the shelf. A drag on it brings out one of them.</summary>
public sealed class ItemShelfController : DragToCreate, IPointerClick
{
    public required Image sectionImage;

    /// <summary>Shows on the box what is in it.</summary>
    public required Image goods;

    /// <summary>One of them, as large as it leaves the box, for the hand that shows how. It is hidden itself.</summary>
    public required Image one;

    public int id { get; private set; }

    /// <summary>What is taken out of it.</summary>
    public Sprite? itemSprite { get; private set; }

    /// <summary>The finger that drags on this shelf, the first one if there are several.</summary>
    public PointerData? Finger { get; private set; }

    // Both carry the picture of the goods, a place and the shelf.
    public event Action<Sprite?, Vector2, ItemShelfController>? Selected;
    public event Action<Sprite?, Vector2, ItemShelfController>? OnDropped;

    public static Signal selected = new();

    /// <summary>Carries the number of the goods.</summary>
    public static Signal<int> Tapped = new();

    public void InitWithItem(ShoppingItem item)
    {
        id = item.id;
        itemSprite = item.Item;
        sectionImage.Sprite = item.Box ?? item.Item;
        goods.Sprite = one.Sprite = item.Item;
    }

    protected override void OnStart()
    {
        eventTrigger.OrNone()?.On(PointerKind.BeginDrag, pointer => Finger ??= pointer);
        base.OnStart();
    }

    public override void OnSelecteded(Vector2 p)
    {
        Selected.Raise(itemSprite, p, this);
        selected.Raise();
    }

    public override void OnEndDrag(PointerData pointer)
    {
        if (pointer != Finger)
            return;
        Finger = null;
        OnDropped.Raise(itemSprite, pointer.Position, this);
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        Tapped.Raise(id);
    }
}
