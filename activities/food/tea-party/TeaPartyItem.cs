using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

public enum TeaPartyItemType { Hat, Edible, Balloon }

/// <summary>Something on its way to a guest: from the tray, or one of the balloons.</summary>
public sealed class TeaPartyItem : Component
{
    const float AppearSeconds = 0.1f;
    const float VanishSeconds = 0.08f;
    const float ReturnSeconds = 0.3f;

    Vector2 defaultPosition;
    Vector2 grip;
    Tween? change;

    /// <summary>There for what a child takes by itself, and not out of an option.</summary>
    public EventTrigger? trigger;

    /// <summary>Gives itself to all its pieces.</summary>
    public TeaPartyGameController controller = null!;

    public required Image image;
    public int ItemID = -1;

    /// <summary>The balloon has been given.</summary>
    public bool IsUsed;

    public static Signal OnTapped = new();

    public TeaPartyItemType Type { get; private set; }

    public Sprite Sprite => image.Sprite!;

    protected override void OnStart()
    {
        defaultPosition = Transform.Anchored;
        trigger?.On(PointerKind.Click, Tap).On(PointerKind.BeginDrag, DragBegin).On(PointerKind.Drag, Drag)
            .On(PointerKind.EndDrag, DragEnd);
    }

    public void Init(TeaPartyItemType type, Sprite sprite, Vector2 size)
    {
        Type = type;
        image.Sprite = sprite;
        Transform.Size = size;
    }

    /// <summary>Comes out of an option.</summary>
    public void Appear(Vector2 place, PointerData pointer)
    {
        Transform.Anchored = place;
        Transform.UniformScale = 0;
        change = Tween.Scale(Object, 1.1f, AppearSeconds).Ease(Ease.OutBack);
        Grip(pointer);
    }

    /// <summary>Stays under the finger where it was seized.</summary>
    public void Follow(PointerData pointer) => Transform.Anchored = PlaceOf(pointer.Position) + grip;

    /// <summary>Vanishes, or flies back to where it was.</summary>
    public void ResetItem(bool destroy)
    {
        change?.Cancel();
        change = destroy
            ? Tween.Scale(Object, 0, VanishSeconds).Ease(Ease.InBack).OnComplete(Object.Destroy)
            : Tween.Anchored(Object, defaultPosition, ReturnSeconds).Ease(Ease.OutBack);
    }

    /// <summary>There is none of its kind.</summary>
    public void Leave()
    {
        IsUsed = true;
        Object.SetActive(false);
    }

    void Grip(PointerData pointer) => grip = Transform.Anchored - PlaceOf(pointer.PressPosition);

    Vector2 PlaceOf(Vector2 screenPoint) => Object.Parent!.Transform.FromScreen(screenPoint);

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        PressAnimation.SquashAndStretch(image.Object);
        OnTapped.Raise();
        controller.Tutorial.ShowMove();
    }

    void DragBegin(PointerData pointer)
    {
        if (controller.IsInteracting)
            return;
        change?.Cancel();
        Grip(pointer);
        controller.OnItemDragBegin(this);
    }

    void Drag(PointerData pointer) => controller.OnItemDrag(this, pointer);

    void DragEnd(PointerData pointer) => controller.OnItemDragEnd(this, pointer);
}
