using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A handle that a finger drags along its parent, from its left end to its right one.</summary>
public sealed class VideoScrubberController : Component
{
    /// <summary>Where the finger holds the handle.</summary>
    Vector3 dragOffset;

    SceneObject parent = null!;

    /// <summary>The place of the handle that moved last, from 0 to 1.</summary>
    public static float percentProgress;

    public bool dragging { get; private set; }

    public event Action<float>? dragged;

    protected override void OnStart()
    {
        parent = Object.Parent!;
        Object.GetOrAdd<EventTrigger>()
            .On(PointerKind.BeginDrag, OnDragStart)
            .On(PointerKind.Drag, OnDrag)
            .On(PointerKind.EndDrag, OnDragStop);
    }

    protected override void OnFrame() => percentProgress = Transform.LocalX / parent.Transform.Width;

    protected override void OnDisable() => dragging = false;

    public void OnDragStart(PointerData pointer)
    {
        dragging = true;
        dragOffset = Transform.Position - PlaceOf(pointer);
    }

    public void OnDrag(PointerData pointer)
    {
        Transform.X = (PlaceOf(pointer) + dragOffset).X;
        Transform.LocalX = Math.Clamp(Transform.LocalX, 0, parent.Transform.Width);
        percentProgress = Transform.LocalX / parent.Transform.Width;
        dragged.Raise(percentProgress);
    }

    public void OnDragStop(PointerData pointer) => dragging = false;

    Vector3 PlaceOf(PointerData pointer) => Camera.Showing(Object).ToWorld(pointer.Position, Transform.Position.Z);
}
