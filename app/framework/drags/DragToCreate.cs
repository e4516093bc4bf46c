using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A shelf from which the child drags something new. Games make the thing in <see cref="OnSelecteded"/> and let it follow
/// <see cref="OnDragged"/>.
/// </summary>
public class DragToCreate : TutorialHintUI
{
    /// <summary>Without one, nothing can be dragged out.</summary>
    public EventTrigger? eventTrigger;

    public event Action<PointerData>? OnDragged;

    protected override void OnStart() => eventTrigger.OrNone()?
        .On(PointerKind.BeginDrag, Select).On(PointerKind.Drag, Drag).On(PointerKind.EndDrag, OnEndDrag);

    /// <summary>A drag began; carries the place in the world of the object under the finger.</summary>
    public virtual void OnSelecteded(Vector2 p)
    {
    }

    public virtual void OnEndDrag(PointerData pointer)
    {
    }

    void Select(PointerData pointer)
    {
        if (pointer.Hit.Exists())
            OnSelecteded(new(pointer.Hit.Transform.X, pointer.Hit.Transform.Y));
    }

    void Drag(PointerData pointer) => OnDragged.Raise(pointer);
}
