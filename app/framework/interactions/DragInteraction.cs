using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lets an object follow the finger inside a container, and judges where it comes to.</summary>
public class DragInteraction : ActivityInteraction
{
    public enum DragRegisterMode
    {
        /// <summary>Succeeds as soon as the finger reaches the target, once for each <see cref="SetTarget"/>.</summary>
        DragTo,

        /// <summary>Succeeds or fails when it is let go, by whether it touches the target.</summary>
        DragAndDrop,

        /// <summary>Succeeds wherever it is let go.</summary>
        DragToMove,
    }

    bool dragging;
    bool unblockTap;
    bool targetFound;
    Vector3 scale;

    public DragRegisterMode dragMode;

    /// <summary>The object moves only inside one.</summary>
    public SceneObject? container;

    public SceneObject? target;
    public DragAnimationData animationData = DragAnimationData.Default;

    /// <summary>Which moments of a drag count.</summary>
    public bool useStartDrag = true;
    public bool useDrag = true;
    public bool useEndDrag = true;

    public event Action? OnDragged;
    public event Action? OnDragFailed;
    public event Action? OnDragStarted;
    public event Action? OnDragEnded;

    /// <summary>From the begin of a drag until its end can no longer be taken for a tap.</summary>
    public bool BlockTap { get; private set; }

    protected bool IsDragging => dragging;

    protected static Camera View => InteractionSystem.Instance?.InteractionCamera.OrNone() ?? Camera.Main;

    protected override void Register()
    {
        if (useStartDrag)
            AddTriggerEntry(PointerKind.BeginDrag, OnDragBegin);
        if (useDrag)
            AddTriggerEntry(PointerKind.Drag, OnDrag);
        if (useEndDrag)
            AddTriggerEntry(PointerKind.EndDrag, OnDragEnd);
        scale = Transform.LocalScale;
    }

    public void SetTarget(SceneObject? target)
    {
        if (target.Exists())
            (this.target, targetFound) = (target, false);
    }

    public void AddSuccessCallback(Action action) => OnDragged += action;

    public void AddFailCallback(Action action) => OnDragFailed += action;

    public void CompleteDrag(bool successful)
    {
        Completed();
        (successful ? OnDragged : OnDragFailed).Raise();
    }

    protected virtual void OnDragBegin(PointerData data)
    {
        if (dragging)
            return;
        dragging = true;
        OnDragStarted.Raise();
        InteractionAnimations.AnimatePick(Object, animationData, scale);
        BlockTap = true;
    }

    protected virtual void OnDrag(PointerData data)
    {
        if (!dragging)
            return;
        if (container.Exists())
            Transform.Anchored = container.Transform.FromScreen(data.Position, View);
        LookForTarget(data);
    }

    protected void LookForTarget(PointerData data)
    {
        if (dragMode != DragRegisterMode.DragTo || targetFound)
            return;
        if (!target.Exists() || !target.Transform.IsUnder(data.Position, View))
            return;
        targetFound = true;
        CompleteDrag(true);
    }

    protected virtual void OnDragEnd(PointerData data)
    {
        if (!dragging)
            return;
        dragging = false;
        OnDragEnded.Raise();
        InteractionAnimations.AnimateDrop(Object, animationData, scale);
        if (dragMode == DragRegisterMode.DragToMove)
            CompleteDrag(true);
        else if (dragMode == DragRegisterMode.DragAndDrop && target.Exists())
            CompleteDrag(AreaOf(Object).Overlaps(AreaOf(target)));
        unblockTap = true;
    }

    protected override void OnLateFrame()
    {
        if (unblockTap)
            BlockTap = unblockTap = false;
    }

    // Whoever is switched off in mid-drag hears nothing of its end, and shall be free for the next one.
    protected override void OnDisable() => dragging = BlockTap = unblockTap = false;

    /// <summary>In the world, also when it is mirrored.</summary>
    static Box AreaOf(SceneObject it)
    {
        var area = it.Transform.WorldRect;
        return new(Vector2.Min(area.Min, area.Max), Vector2.Abs(area.Size));
    }
}
