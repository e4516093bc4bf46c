using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Something that a child carries around, if it has a <see cref="DragOnto"/>: others only look like it.</summary>
public abstract class GuineaPigDraggable : Component
{
    protected DragOnto? Drag { get; private set; }

    protected override void OnCreate()
    {
        Drag = Get<DragOnto>();
        if (Drag == null)
            return;
        Drag.PickedUp += PickUp;
        Drag.Taken += Take;
        Drag.Missed += Miss;
    }

    public bool IsHeld => Drag is { IsHeld: true };

    public void EnableDragging() => Drag!.Enabled = true;

    public void DisableDragging() => Drag!.Enabled = false;

    protected virtual void OnPickedUp() { }

    /// <summary>It was dropped on a target that takes it, and cannot be dragged now.</summary>
    protected virtual void OnTaken(DropTarget by) { }

    /// <summary>It was dropped beside all targets.</summary>
    protected virtual void OnMissed() { }

    void PickUp(DragOnto drag) => OnPickedUp();

    void Take(DragOnto drag, DropTarget by) => OnTaken(by);

    void Miss(DragOnto drag) => OnMissed();
}
