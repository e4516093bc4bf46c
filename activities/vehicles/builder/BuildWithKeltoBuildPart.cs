using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>A part of a model. It lies on the table, smaller than it is, until it sits in its place.</summary>
public sealed class BuildWithKeltoBuildPart : Component
{
    const float GrowSeconds = 0.1f;
    const float ShrinkSeconds = 0.35f;
    const float PulseSeconds = 0.2f;
    const float GhostSeconds = 3;

    /// <summary>Small fingers need so much of a part, in units of its picture.</summary>
    const float LeastTouch = 230;

    public static Signal<BuildWithKeltoBuildPart> PartPickedUp = new();

    /// <summary>Released where it belongs; it has still to land.</summary>
    public static Signal PlacedCorrectly = new();

    public static Signal PlacedIncorrectly = new();

    /// <summary>Only touched, and not pulled.</summary>
    public static Signal Tapped = new();

    public required DragOnto Drag;

    /// <summary>Where it belongs; its picture is a ghost of the part. Wheels of one size may change places.</summary>
    public required DropTarget Place;

    /// <summary>Beside the size that it has in the model.</summary>
    public float TableScale = 1;

    /// <summary>The scale of the model that is being built.</summary>
    public required float defaultScale;

    public bool IsPlaced { get; private set; }

    /// <summary>It has landed.</summary>
    public event Action<BuildWithKeltoBuildPart>? PartPlacedCorrectly;

    protected override void OnCreate()
    {
        AddLargerColliderIfSmall();
        Drag.PickedUp += PickUp;
        Drag.Taken += Land;
        Drag.Missed += _ => Return();
        Drag.Refused += (_, _) => Return();
        Drag.Settled += _ => Rest();
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tap);
    }

    /// <summary>Lets a thin or small part be touched beside it.</summary>
    void AddLargerColliderIfSmall()
    {
        var size = Vector2.Max(Transform.Size, new(LeastTouch));
        if (size != Transform.Size)
            Object.Child("BiggerCollider").Sized(size.X, size.Y).Touchable();
    }

    /// <summary>A ghost of the part shines in its place for a moment.</summary>
    public void ShowHint()
    {
        var ghost = Place.Get<Graphic>()!;
        Tween.Alpha(ghost, 0.5f, 0.5f);
        Tween.Alpha(ghost, 0, 0.5f).After(GhostSeconds);
    }

    /// <summary>Shows where the part wants to go.</summary>
    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging || IsPlaced)
            return;
        Wobble.Shake(Object);
        ShowHint();
        Tapped.Raise();
    }

    void PickUp(DragOnto _)
    {
        Tween.Scale(Object, defaultScale, GrowSeconds);
        PartPickedUp.Raise(this);
    }

    void Land(DragOnto _, DropTarget place)
    {
        IsPlaced = true;
        PlacedCorrectly.Raise();
    }

    void Return()
    {
        Tween.Scale(Object, defaultScale * TableScale, ShrinkSeconds).Ease(Ease.InOutQuad);
        PlacedIncorrectly.Raise();
    }

    void Rest()
    {
        if (!IsPlaced)
            return;
        Object.Scaled(1);
        Tween.Scale(Object, 1.15f, PulseSeconds).Ease(Ease.InOutSine).PingPong(1);
        PartPlacedCorrectly.Raise(this);
    }
}
