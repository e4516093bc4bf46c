using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lets an object follow the finger that drags it.</summary>
public sealed class RectDrag : Component
{
    /// <summary>Gets the drags; the one on the own object when none is set.</summary>
    public EventTrigger? mEventTrigger;

    /// <summary>The finger's place is measured in it; the parent when none is set.</summary>
    public SceneObject? mCanvasRect;

    Vector2 mAnchor;

    protected override void OnCreate()
    {
        mEventTrigger ??= Get<EventTrigger>();
        mEventTrigger?.On(PointerKind.Drag, OnDrag);
    }

    protected override void OnDestroy() => mEventTrigger?.Remove(PointerKind.Drag, OnDrag);

    /// <summary>Puts the object under the finger; games also call it, to place a piece where it was let go.</summary>
    public void OnDrag(PointerData eventData) =>
        Transform.Position = Space.ToWorld(Space.FromScreen(eventData.Position) - mAnchor);

    /// <summary>Lets the object follow from where the finger seized it; told when the drag begins.</summary>
    public void KeepGrip(PointerData eventData)
    {
        var place = Space.ToLocal(Transform.Position);
        DragWithAnchor(Space.FromScreen(eventData.PressPosition) - new Vector2(place.X, place.Y));
    }

    /// <summary>Keeps a distance between the finger and the object, in units of the space it moves in.</summary>
    public void DragWithAnchor(Vector2 anchor) => mAnchor = anchor;

    Transform Space => (mCanvasRect.OrNone() ?? Object.Parent)!.Transform;
}
