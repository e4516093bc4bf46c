using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DressUp;

/// <summary>Where a child can take a garment from: a compartment of the wardrobe, or a part of the figure.</summary>
public abstract class DressUpClothesPlace : Component
{
    public required DressUpClothesType clothesType;

    /// <summary>What goes into the child's hand.</summary>
    public required DressUpGameDraggedClothing Clothing;

    /// <summary>The garment that belongs here now, also while it is away in a hand.</summary>
    public DressUpClothingData? Data { get; protected set; }

    /// <summary>A finger pulls at the place.</summary>
    public event Action<DressUpClothesPlace, PointerData>? ClothesItemSelected;

    /// <summary>The garment was dropped on a target, or beside all of them: then it comes back by itself.</summary>
    public event Action<DressUpClothesPlace, DropTarget?>? ClothesItemDropped;

    /// <summary>The garment has come back.</summary>
    public event Action<DressUpClothesPlace>? ClothesItemReturned;

    public event Action<DressUpClothesPlace>? Tapped;

    protected override void OnCreate()
    {
        Object.GetOrAdd<EventTrigger>().On(PointerKind.BeginDrag, Select).On(PointerKind.Click, Tap);
        Clothing.Drag.Taken += Drop;
        Clothing.Drag.Missed += Miss;
        Clothing.Drag.Settled += Return;
    }

    public virtual void HandOut(PointerData pointer) => pointer.HandTo(Clothing.Object);

    protected virtual void ShowReturned()
    {
    }

    void Select(PointerData pointer) => ClothesItemSelected.Raise(this, pointer);

    void Tap(PointerData pointer)
    {
        if (!pointer.IsDragging)
            Tapped.Raise(this);
    }

    void Drop(DragOnto drag, DropTarget target)
    {
        Clothing.PutBack();
        ClothesItemDropped.Raise(this, target);
    }

    void Miss(DragOnto drag) => ClothesItemDropped.Raise(this, null);

    void Return(DragOnto drag)
    {
        ShowReturned();
        ClothesItemReturned.Raise(this);
    }
}
