using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// A piece that a child drags to its <see cref="hintTarget"/>. On a shelf it has to be pulled up first: moved
/// to the side, it scrolls the shelf. It belongs to the finger that took it, and only one piece is taken at a time.
/// </summary>
public abstract class SmoothieMakerIngredient : Component, IPointerClick
{
    // In the world.
    const float PullUp = 0.3f;
    const float PullSideways = 0.5f;

    const float HoverGrowth = 1.1f;
    const float ReturnSeconds = 0.4f;

    static SmoothieMakerIngredient? held;

    PointerData? finger;
    Vector3 initialDragPos;
    bool pastThresholdX;

    /// <summary>Where it is to be dropped.</summary>
    public SceneObject? hintTarget;

    /// <summary>What follows the finger.</summary>
    public required SceneObject dragTransform;

    /// <summary>Carries the piece while it is out.</summary>
    public SceneObject? draggingLayer;

    /// <summary>It stays where it is.</summary>
    public bool IsLocked;

    /// <summary>How far it rocks above its target, in degrees.</summary>
    public float hoverOverRotateAmount = 15;

    /// <summary>By which sounds know it.</summary>
    public string IngredientName = "";

    /// <summary>Out of the shelf, also on the way back.</summary>
    protected bool pickedUp;

    public bool IsHeld => finger != null;

    public bool IsOnScreen
    {
        get
        {
            var place = Camera.Showing(Object).ToScreen(Transform.Position);
            return place.X > 0 && place.X < Screen.Width && place.Y > 0 && place.Y < Screen.Height;
        }
    }

    // For the shelf, which scrolls along.
    public event Action<PointerData>? OnDragBegin;
    public event Action<PointerData>? OnDrag;
    public event Action<PointerData>? OnDragEnd;

    /// <summary>A piece was dropped where it belongs.</summary>
    public static Signal CorrectSound = new();

    /// <summary>A piece was dropped elsewhere.</summary>
    public static Signal IncorrectSound = new();

    /// <summary>A finger taps or takes a piece.</summary>
    public static Signal Touched = new();

    /// <summary>Carries the name.</summary>
    public static Signal<string> Tapped = new();

    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.IsDragging || finger != null)
            return;
        Answer();
        Touched.Raise();
        Tapped.Raise(IngredientName);
    }

    protected override void OnCreate()
    {
        Object.GetOrAdd<EventTrigger>()
            .On(PointerKind.BeginDrag, Begin).On(PointerKind.Drag, Continue).On(PointerKind.EndDrag, End);
    }

    // Nobody tells a piece that was switched off of the end of its drag.
    protected override void OnDisable()
    {
        if (finger == null || Object.IsDestroyed)
            return;
        LetGo();
        if (pickedUp)
            PutBackItem();
    }

    protected virtual void DragBegins(PointerData pointer)
    {
        initialDragPos = PlaceUnder(pointer);
        OnDragBegin.Raise(pointer);
    }

    protected virtual void DragContinues(PointerData pointer)
    {
        var place = PlaceUnder(pointer);
        if (pickedUp)
        {
            Carry(pointer);
            return;
        }
        if (pastThresholdX)
            OnDrag.Raise(pointer);
        else if (MathF.Abs(place.X - initialDragPos.X) > PullSideways)
            pastThresholdX = true;
        if (place.Y <= initialDragPos.Y + PullUp)
            return;
        TakeOutItem();
        dragTransform.Transform.Position = place;
        OnDragEnd.Raise(pointer);
    }

    protected virtual void DragEnds(PointerData pointer)
    {
        if (!pickedUp)
        {
            OnDragEnd.Raise(pointer);
        }
        else if (IsOverTarget(pointer))
        {
            Place();
            CorrectSound.Raise();
        }
        else
        {
            PutBackItem();
            IncorrectSound.Raise();
        }
    }

    /// <summary>It has left the shelf.</summary>
    protected virtual void TakeOutItem()
    {
        pickedUp = true;
        dragTransform.SetParent(draggingLayer);
    }

    /// <summary>It was dropped where it belongs.</summary>
    protected abstract void Place();

    protected virtual void PutBackItem() =>
        Tween.Follow(dragTransform, Object, ReturnSeconds).Ease(Ease.OutSine).OnComplete(ComeHome);

    protected virtual void ComeHome()
    {
        dragTransform.SetParent(Object);
        pickedUp = false;
    }

    /// <summary>Answers a tap, which moves nothing.</summary>
    protected virtual void Answer() => PressAnimation.SquashAndStretch(dragTransform);

    protected void Carry(PointerData pointer)
    {
        Hover(IsOverTarget(pointer));
        dragTransform.Transform.Position = PlaceUnder(pointer);
    }

    protected bool IsOverTarget(PointerData pointer) => hintTarget.OrNone()?.Transform.IsUnder(pointer.Position) == true;

    void Begin(PointerData pointer)
    {
        if (held.Exists() || pickedUp || IsLocked)
            return;
        (held, finger) = (this, pointer);
        Touched.Raise();
        DragBegins(pointer);
    }

    void Continue(PointerData pointer)
    {
        if (pointer == finger)
            DragContinues(pointer);
    }

    void End(PointerData pointer)
    {
        if (pointer != finger)
            return;
        LetGo();
        DragEnds(pointer);
    }

    void LetGo()
    {
        held = null;
        finger = null;
        Hover(false);
    }

    void Hover(bool isOver)
    {
        var wobble = dragTransform.GetOrAdd<Wobble>();
        (wobble.Angle, wobble.Growth, wobble.IsHovered) = (hoverOverRotateAmount, HoverGrowth, isOver);
    }

    Vector3 PlaceUnder(PointerData pointer) => Camera.Showing(Object).ToWorld(pointer.Position, Transform.Position.Z);
}
