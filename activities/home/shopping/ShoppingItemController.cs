using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>One apple, one bun: on its way into the cart, on the belt, or in the basket.</summary>
public sealed class ShoppingItemController : Component, IPointerClick
{
    const float FlightSeconds = 0.2f;

    /// <summary>Pictures are drawn three times as large.</summary>
    const float PictureScale = 1 / 3f;

    bool mAnimating;
    bool mCollected;
    Vector3 mStartPos;
    PointerData? finger;

    public required Image itemImage;
    public required EventTrigger? trigger;

    public int ID { get; private set; }

    /// <summary>It has flown back to its shelf.</summary>
    public event Action<ShoppingItemController>? OnBack;

    // These carry the thing and the finger's place on the screen. Other fingers on the same thing do not count.
    public static Signal<SceneObject, Vector2> OnDragBegin = new();
    public static Signal<SceneObject, Vector2> OnDrag = new();
    public static Signal<SceneObject, Vector2> OnDragEnd = new();

    public static Signal<ShoppingItemController> Tapped = new();

    public void InitWithSpriteAndID(Sprite? sprite, int id)
    {
        ID = id;
        itemImage.Sprite = sprite;
        itemImage.SetNativeSize();
        Transform.Size *= PictureScale;
    }

    protected override void OnStart() => trigger.OrNone()?
        .On(PointerKind.BeginDrag, BeginDrag).On(PointerKind.Drag, Drag).On(PointerKind.EndDrag, EndDrag);

    // Seized as it rides away from the till, it comes back to be packed.
    protected override void OnDisable() => finger = null;

    /// <summary>Into the cart, at a place inside it.</summary>
    public void Dropped(Vector2 position)
    {
        mCollected = true;
        itemImage.CatchesTouch = false;
        Tween.Anchored(Object, position, FlightSeconds);
    }

    public void OnTouchReleased(ItemShelfController shelf)
    {
        mStartPos = shelf.Transform.Position;
        if (!mCollected)
            PutBack();
    }

    void PutBack()
    {
        if (mAnimating)
            return;
        mAnimating = true;
        Tween.Scale(Object, 0, FlightSeconds).Ease(Ease.InOutSine);
        Tween.Move(Object, mStartPos, FlightSeconds).OnComplete(() => OnBack.Raise(this));
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        Tapped.Raise(this);
    }

    void BeginDrag(PointerData pointer)
    {
        if (finger != null)
            return;
        finger = pointer;
        OnDragBegin.Raise(Object, pointer.Position);
    }

    void Drag(PointerData pointer)
    {
        if (pointer == finger)
            OnDrag.Raise(Object, pointer.Position);
    }

    void EndDrag(PointerData pointer)
    {
        if (pointer != finger)
            return;
        finger = null;
        OnDragEnd.Raise(Object, pointer.Position);
    }
}
