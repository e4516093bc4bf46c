using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>
/// A sticker on the set. It stays where it is dropped, in front of what stands further back, and turns round when it is tapped.
/// Dropped at the foot of the screen it goes back into the tray.
/// </summary>
public sealed class DragAndDroppable : Component, IPointerClick
{
    const float FlipSeconds = 0.2f;

    /// <summary>It has come from the tray with this drag, where it may still fall back.</summary>
    bool isNew = true;

    Tween? flip;

    public required DragOnto Drag;

    /// <summary>The foot of the window: it counts where the finger lets go, not where the sticker is.</summary>
    public required SceneObject Bin;

    /// <summary>One that lay on the set is carried about. Carries whether it begins.</summary>
    public static Signal<bool> Carried = new();

    public static Signal Placed = new();
    public static Signal Flipped = new();

    public event Action? PutAway;

    protected override void OnCreate()
    {
        Drag.StaysWhereDropped = true;
        Drag.PickedUp += BeginDrag;
        Drag.Missed += Land;
    }

    /// <summary>A finger may leave the picture, a sticker may not.</summary>
    protected override void OnLateFrame()
    {
        var camera = Camera.Showing(Object);
        var middle = camera.ToScreen(Transform.WorldCenter);
        var inside = DragOnto.OnStage(middle);
        if (inside != middle)
            Transform.Position += camera.ToWorld(inside) - camera.ToWorld(middle);
    }

    /// <summary>Mirrors the picture.</summary>
    public void Flip()
    {
        if (flip is { IsDone: false })
            return;
        flip = Tween.ScaleX(Object, -Transform.LocalScale.X, FlipSeconds).Ease(Ease.OutBack);
        Flipped.Raise();
    }

    void IPointerClick.OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging)
            Flip();
    }

    void BeginDrag(DragOnto drag)
    {
        if (!isNew)
            Carried.Raise(true);
    }

    void Land(DragOnto drag)
    {
        if (Bin.Transform.IsUnder(drag.DroppedAt))
            Leave();
        else
            Stay();
    }

    void Stay()
    {
        LayerItems(Object.Parent!);
        EndDrag();
        isNew = false;
        Placed.Raise();
    }

    void Leave()
    {
        EndDrag();
        isNew = true;
        PutAway.Raise();
    }

    void EndDrag()
    {
        if (!isNew)
            Carried.Raise(false);
    }

    /// <summary>Whoever stands lower on the set stands nearer.</summary>
    static void LayerItems(SceneObject set)
    {
        foreach (var item in set.Children.OrderByDescending(Foot).ToList())
            item.MoveToFront();
    }

    static float Foot(SceneObject item) =>
        item.Transform.LocalY + item.Transform.Rect.Min.Y * MathF.Abs(item.Transform.LocalScale.Y);
}
