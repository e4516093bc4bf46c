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
    bool readyForInteraction;

    /// <summary>Of what <see cref="TeaPartyGameController.ItemSprites"/> holds.</summary>
    public int ItemID = -1;

    public required Image image;
    public required EventTrigger trigger;
    public required Blueprint itemBlueprint;

    public TeaPartyItemType ItemType { get; private set; }

    public Sprite? ItemSprite { get; private set; }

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
        Tween.Scale(Object, 1, ChangeSeconds).Ease(Ease.OutBack).OnComplete(() => readyForInteraction = true);
    }

    public void Hide(Action? hidden = null)
    {
        readyForInteraction = false;
        Tween.Scale(Object, 0, ChangeSeconds).Ease(Ease.InBack).OnComplete(() => hidden?.Invoke());
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging || !readyForInteraction)
            return;
        Hop();
        OnOptionTapped.Raise();
        TeaPartyGameController.Instance?.ShowWay(this);
    }

    void Hop() => PressAnimation.SquashAndStretch(image.Object);

    void DragBegin(PointerData pointer)
    {
        if (!readyForInteraction || TeaPartyGameController.Instance is not { IsInteracting: false, AllowInput: true } game)
            return;
        currentItem = itemBlueprint.CopyTo<TeaPartyItem>(Object.Parent);
        currentItem.ItemID = ItemID;
        currentItem.Init(ItemType, ItemSprite!, size);
        currentItem.Appear(Transform.Anchored, pointer);
        game.OnItemDragBegin(currentItem);
    }

    void Drag(PointerData pointer)
    {
        if (currentItem.Exists())
            TeaPartyGameController.Instance?.OnItemDrag(currentItem, pointer);
    }

    void DragEnd(PointerData pointer)
    {
        if (currentItem.Exists())
            TeaPartyGameController.Instance?.OnItemDragEnd(currentItem, pointer);
        Hop();
    }
}
