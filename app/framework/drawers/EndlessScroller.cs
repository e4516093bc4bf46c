using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// What drawers without an end have in common: a finger moves the grid, which runs on a while; items that leave it on one side
/// come back on the other. The grid holds at least one item more than fit into the view, and starts at its anchor; a few that fit
/// stay where they are.
/// </summary>
/// <param name="axis">0 scrolls to the sides, 1 up and down.</param>
public abstract class EndlessScroller(int axis, float mostSpeed) : Component
{
    const float StillBelow = 0.25f;

    float previous;
    float moved;
    float lastStep;
    float seconds;
    bool isDragging;
    bool stampPulled;

    protected abstract Grid Items { get; }

    /// <summary>How much speed is lost in a second.</summary>
    protected abstract float Brake { get; }

    /// <summary>In the grid's units per second.</summary>
    protected float Velocity { get; set; }

    /// <summary>The speed that a drag leaves behind, by its last step and its length in seconds.</summary>
    protected abstract float Fling(float lastStep, float seconds);

    protected override void OnStart()
    {
        Object.GetOrAdd<EventTrigger>()
            .On(PointerKind.BeginDrag, OnBeginDrag).On(PointerKind.Drag, OnDrag).On(PointerKind.EndDrag, OnEndDrag);
        PulledOut.AnItem += Stop;
    }

    protected override void OnDisable() => isDragging = false;

    public virtual void OnBeginDrag(PointerData eventData)
    {
        (isDragging, stampPulled) = (true, false);
        Velocity = moved = lastStep = seconds = 0;
        previous = PlaceOf(eventData);
    }

    public void OnDrag(PointerData eventData)
    {
        if (eventData.IsCancelled)
            return;
        var place = PlaceOf(eventData);
        Scroll(place - previous);
        moved += place - previous;
        previous = place;
    }

    public void OnEndDrag(PointerData eventData)
    {
        if (isDragging && !stampPulled && !eventData.IsCancelled)
            Velocity = Fling(moved != 0 ? moved : lastStep, MathF.Max(seconds, Game.StepSeconds));
        isDragging = false;
    }

    /// <summary>Begins at the first item again.</summary>
    public virtual void OnMenuOpen() => Items.Transform.Anchored = Vector2.Zero;

    protected override void OnFrame()
    {
        (lastStep, moved) = (moved, 0);
        seconds += Game.StepSeconds;
        if (Velocity != 0)
        {
            Scroll(Velocity * Game.StepSeconds);
            var speed = MathF.Min(MathF.Abs(Velocity) - Brake * Game.StepSeconds, mostSpeed);
            Velocity = speed < StillBelow ? 0 : MathF.CopySign(speed, Velocity);
        }
        Wrap();
    }

    void Stop()
    {
        stampPulled = true;
        Velocity = 0;
    }

    void Scroll(float way)
    {
        var length = Items.Object.Children.Count * (Items.Cell + Items.Spacing)[axis] - Items.Spacing[axis];
        if (length > Items.Transform.Parent!.Size[axis])
            Move(way);
    }

    void Move(float way)
    {
        var place = Items.Transform.Anchored;
        place[axis] += way;
        Items.Transform.Anchored = place;
    }

    void Wrap()
    {
        var pitch = (Items.Cell + Items.Spacing)[axis];
        var children = Items.Object.Children;
        if (children.Count == 0 || pitch <= 0)
            return;
        // The first item lies at the top or on the left: it leaves on the way up or to the left.
        var toEnd = axis == 1 ? 1 : -1;
        while (Items.Transform.Anchored[axis] * toEnd > pitch)
        {
            children[0].MoveToFront();
            Move(-pitch * toEnd);
        }
        while (Items.Transform.Anchored[axis] * toEnd < 0)
        {
            children[^1].MoveToBack();
            Move(pitch * toEnd);
        }
    }

    float PlaceOf(PointerData pointer) => Items.Transform.Parent!.FromScreen(pointer.Position)[axis];
}
