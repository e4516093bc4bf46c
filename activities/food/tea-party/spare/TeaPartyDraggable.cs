using System.Numerics;
using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>What becomes of a thing that was dropped.</summary>
public enum TeaPartyTouchEndType { Destroy, Reset }

/// <summary>A base for things that follow a finger in their own way, and know where they came from.</summary>
public class TeaPartyDraggable : Component
{
    /// <summary>Hears the finger; the first one of the scene when none is set.</summary>
    public EventTrigger? trigger;

    public TeaPartyTouchEndType TouchEndBehavior;

    protected Vector2 defaultPosition;

    protected override void OnCreate()
    {
        defaultPosition = Transform.Anchored;
        trigger ??= Scenes.Find<EventTrigger>();
        trigger?.On(PointerKind.BeginDrag, DragBegin).On(PointerKind.Drag, Drag).On(PointerKind.EndDrag, DragEnd);
    }

    protected virtual void DragBegin(PointerData data)
    {
    }

    protected virtual void Drag(PointerData data)
    {
    }

    protected virtual void DragEnd(PointerData data)
    {
    }

    public void ResetPosition()
    {
        if (TouchEndBehavior == TeaPartyTouchEndType.Destroy)
            Object.Destroy();
        else
            Transform.Anchored = defaultPosition;
    }
}
