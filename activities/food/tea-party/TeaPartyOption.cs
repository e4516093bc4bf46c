/*
 * Lets a child drag copy after copy of one thing off the tray. Init sets the kind, picture and
 * size, and Show opens the option for input once it has grown. DragBegin makes a fresh
 * TeaPartyItem and reports it to the controller; the pointer stays with the option, so Drag and
 * DragEnd pass its events on for that item.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>One of the things on the tray. However often a child takes it, there is another one.</summary>
public sealed class TeaPartyOption : Component
{
    const float ChangeSeconds = 0.4f;

    TeaPartyItem? currentItem;
    Vector2 size;

    /// <summary>Of what <see cref="TeaPartyGameController.ItemSprites"/> holds.</summary>
    public int ItemID = -1;

    /// <summary>Gives itself to all its pieces.</summary>
    public TeaPartyGameController controller = null!;

    public required Image image;

    public required EventTrigger trigger;
    public required Blueprint itemBlueprint;

    public TeaPartyItemType ItemType { get; private set; }

    public Sprite? ItemSprite { get; private set; }

    /// <summary>Not while what was there before leaves the tray.</summary>
    public bool IsServed { get; private set; }

    public static Signal OnOptionTapped = new();

    protected override void OnCreate() => trigger
        .On(PointerKind.Click, Tap)
        .On(PointerKind.BeginDrag, DragBegin)
        .On(PointerKind.Drag, Drag)
        .On(PointerKind.EndDrag, DragEnd);

    public void Init(TeaPartyItemType type, Sprite sprite, Vector2 itemSize)
    {
        (ItemType, ItemSprite, size) = (type, sprite, itemSize);
        image.Sprite = sprite;
        image.Transform.Size = itemSize;
    }

    public void Show()
    {
        Burst.At(Object, Burst.Click);
        // Taps and drags are refused until the growing has finished.
        Tween.Scale(Object, 1, ChangeSeconds).Ease(Ease.OutBack).OnComplete(() => IsServed = true);
    }

    public void Hide(Action? hidden = null)
    {
        // Cleared before the shrinking starts, so nothing can be taken from an option on its way
        // out.
        IsServed = false;
        Tween.Scale(Object, 0, ChangeSeconds).Ease(Ease.InBack).OnComplete(() => hidden?.Invoke());
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging || !IsServed)
            return;
        Hop();
        OnOptionTapped.Raise();
        controller.ShowWay(this);
    }

    void Hop() => PressAnimation.SquashAndStretch(image.Object);

    void DragBegin(PointerData pointer)
    {
        if (!IsServed || controller is not { IsInteracting: false, AllowInput: true })
            return;
        // Copied under the option's own parent, so that Appear can use the option's anchored
        // position as the item's.
        currentItem = itemBlueprint.CopyTo<TeaPartyItem>(Object.Parent);
        (currentItem.ItemID, currentItem.controller) = (ItemID, controller);
        currentItem.Init(ItemType, ItemSprite!, size);
        currentItem.Appear(Transform.Anchored, pointer);
        controller.OnItemDragBegin(currentItem);
    }

    void Drag(PointerData pointer)
    {
        // No item exists before the first drag, and an earlier one may have been destroyed since.
        if (currentItem.Exists())
            controller.OnItemDrag(currentItem, pointer);
    }

    void DragEnd(PointerData pointer)
    {
        if (currentItem.Exists())
            controller.OnItemDragEnd(currentItem, pointer);
        // Outside the check, so the option hops even when no item was taken.
        Hop();
    }
}
