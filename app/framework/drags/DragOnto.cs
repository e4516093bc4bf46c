using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A thing that a child carries onto a <see cref="DropTarget"/>: <c>apple.Touchable().With&lt;DragOnto&gt;()</c>. It follows the
/// finger from where it was seized, above everything else on its canvas, and flies home when no target takes it. Each finger can
/// hold one.
/// </summary>
/// <remarks>In a grid, put each thing into a cell of its own, or the others close its gap while it is away.</remarks>
public sealed class DragOnto : Component, IPointerDown, IPointerUp, IBeginDrag, IEndDrag
{
    const float LiftSeconds = 0.15f;

    /// <summary>From the edges of the stage to the middle of what stays there, in pixels of the screen.</summary>
    const float Margin = 70;

    const float SecondsIntoReach = 0.2f;

    PointerData? finger;

    /// <summary>From the finger to the thing, in the world.</summary>
    Vector3 grip;

    DropTarget? below;
    Home? home;
    Tween? flight;
    Tween? slide;
    Tween? lift;
    float lifted = 1;

    /// <summary>Where it may land.</summary>
    public IReadOnlyList<DropTarget> Targets = [];

    /// <summary>How much larger it is under a finger.</summary>
    public float LiftedScale = 1.15f;

    /// <summary>
    /// Dropped beside all targets, it stays there instead of flying home, or as near as a finger can always reach it.
    /// </summary>
    public bool StaysWhereDropped;

    /// <summary>How long it glides, home or into a place.</summary>
    public float FlightSeconds = 0.35f;

    /// <summary>Carries the thing while it is away from home; its canvas when none is set.</summary>
    public SceneObject? Above;

    public event Action<DragOnto>? PickedUp;

    /// <summary>A target has taken it. It cannot be dragged then, until it is <see cref="Component.Enabled"/> again.</summary>
    public event Action<DragOnto, DropTarget>? Taken;

    /// <summary>It was dropped on a target that does not take it.</summary>
    public event Action<DragOnto, DropTarget>? Refused;

    /// <summary>It was dropped beside all targets.</summary>
    public event Action<DragOnto>? Missed;

    /// <summary>It has come to rest, at home or in a target's <see cref="DropTarget.Spot"/>.</summary>
    public event Action<DragOnto>? Settled;

    public bool IsHeld => finger != null;

    /// <summary>
    /// Where a finger last let go of it, on the screen, for games that judge for themselves: see <see cref="Missed"/>.
    /// </summary>
    public Vector2 DroppedAt { get; private set; }

    public bool IsFlying => flight is { IsDone: false };

    /// <summary>Flies back to where it was taken from, also when a target has it.</summary>
    public void FlyHome(float? seconds = null, Ease ease = Ease.OutCubic)
    {
        Enabled = true;
        Fly(seconds, ease);
    }

    /// <summary>Glides to the middle of something and stays there as a part of it: its new home.</summary>
    public void SettleIn(SceneObject place)
    {
        home = new(place, [], new(place.Transform.Rect.Center, 0));
        Fly();
    }

    /// <summary>The nearest place on the stage, which every window shows, for the middle of a thing.</summary>
    public static Vector2 OnStage(Vector2 place) => Vector2.Clamp(place, new(Margin), Screen.Size - new Vector2(Margin));

    void IPointerDown.OnPointerDown(PointerData pointer) => Lift(LiftedScale);

    void IPointerUp.OnPointerUp(PointerData pointer) => Lift(1);

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        // Caught in flight, it still belongs where it flew.
        if (!IsFlying)
            home = new(Object.Parent!, [.. Object.Parent!.Children.Skip(Object.SiblingIndex + 1)], Transform.LocalPosition);
        flight?.Cancel();
        slide?.Cancel();
        finger = pointer;
        Object.SetParent(Above ?? TopCanvas.Of(Object)?.Object);
        Object.MoveToFront();
        // Where it was touched, not where the finger had gone far enough to drag.
        grip = Transform.Position - Camera.Showing(Object).ToWorld(pointer.PressPosition, Transform.Position.Z);
        Lift(LiftedScale);
        PickedUp.Raise(this);
    }

    protected override void OnFrame()
    {
        if (finger != null)
            Follow();
    }

    void IEndDrag.OnEndDrag(PointerData pointer)
    {
        if (finger == null)
            return;
        Follow();
        DroppedAt = pointer.Position;
        var target = below;
        LetGo();
        if (target == null)
            DropBeside();
        else if (target.Accepts(this))
            DropInto(target);
        else
            Refuse(target);
        if (Object.Exists())
            Lift(1);
    }

    // Nobody tells a thing that was switched off of the end of its drag.
    protected override void OnDisable()
    {
        if (finger == null || Object.IsDestroyed)
            return;
        LetGo();
        Lift(1);
        Fly();
    }

    protected override void OnDestroy() => Hover(null);

    void DropInto(DropTarget target)
    {
        Enabled = false;
        if (target.Spot.Exists())
            SettleIn(target.Spot);
        Taken.Raise(this, target);
        target.Take(this);
    }

    void Refuse(DropTarget target)
    {
        Fly();
        Refused.Raise(this, target);
        target.Refuse(this);
    }

    void DropBeside()
    {
        if (StaysWhereDropped)
            Stay();
        else
            Fly();
        Missed.Raise(this);
    }

    void Stay()
    {
        Object.SetParent(home!.Parent);
        var camera = Camera.Showing(Object);
        var from = camera.ToScreen(Transform.WorldCenter);
        var way = camera.ToWorld(NearestInReach(from)) - camera.ToWorld(from);
        if (way == Vector3.Zero)
            return;
        var place = Transform.Position;
        // Whatever the game makes of it now comes later, and has the last word.
        slide = Tween.Value(Object, 0, 1, SecondsIntoReach, part => Transform.Position = place + way * part).Ease(Ease.OutCubic);
    }

    /// <summary>On the stage, and under no button.</summary>
    static Vector2 NearestInReach(Vector2 place)
    {
        place = OnStage(place);
        while (Input.ObjectAt(place)?.FindAbove<Button>() != null && place != Screen.Size / 2)
            place = Towards(place, Screen.Size / 2, Margin);
        return place;
    }

    static Vector2 Towards(Vector2 from, Vector2 to, float step) =>
        Vector2.Distance(from, to) <= step ? to : from + Vector2.Normalize(to - from) * step;

    void LetGo()
    {
        finger = null;
        Hover(null);
    }

    void Follow()
    {
        Transform.Position = UnderFinger + grip;
        Hover(NearestTarget());
    }

    void Hover(DropTarget? target)
    {
        if (target == below)
            return;
        var left = below;
        below = target;
        left.OrNone()?.Leave(this);
        target?.Enter(this);
    }

    /// <summary>Among the targets in reach of the finger or of the thing's middle, the nearest one.</summary>
    DropTarget? NearestTarget()
    {
        var middle = Camera.Showing(Object).ToScreen(Transform.WorldCenter);
        DropTarget? nearest = null;
        var least = (Gap: float.MaxValue, ToMiddle: float.MaxValue);
        foreach (var target in Targets)
        {
            if (!target.IsRunning || target.Object == Object)
                continue;
            var (fromThing, fromFinger) = (target.DistanceTo(middle), target.DistanceTo(finger!.Position));
            var distance = fromThing.CompareTo(fromFinger) < 0 ? fromThing : fromFinger;
            if (distance.Gap <= target.Reach && distance.CompareTo(least) < 0)
                (nearest, least) = (target, distance);
        }
        return nearest;
    }

    Vector3 UnderFinger => Camera.Showing(Object).ToWorld(finger!.Position, Transform.Position.Z);

    void Fly(float? seconds = null, Ease ease = Ease.OutCubic)
    {
        flight?.Cancel();
        if (home is not { } to)
            return;
        var from = Transform.Position;
        flight = Tween.Value(Object, 0, 1, seconds ?? FlightSeconds, way =>
        {
            // Home may be moving, too.
            if (to.Parent.Exists())
                Transform.Position = Vector3.Lerp(from, to.Parent.Transform.ToWorld(to.Place), way);
        }).Ease(ease).OnComplete(() => Arrive(to));
    }

    void Arrive(Home at)
    {
        if (!at.Parent.Exists())
        {
            Object.Destroy();
            return;
        }
        Object.SetParent(at.Parent);
        Object.MoveToFront();
        // Others may have come and gone meanwhile. It lies behind what covered it all the same, such as the front of a basket.
        if (at.Covers.FirstOrDefault(it => it.Exists() && it.Parent == at.Parent) is { } cover)
            Object.SiblingIndex = cover.SiblingIndex;
        Transform.LocalPosition = at.Place;
        Settled.Raise(this);
    }

    void Lift(float to)
    {
        lift?.Cancel();
        lift = Tween.Value(Object, lifted, to, LiftSeconds, Grow).Ease(Ease.OutBack);
    }

    void Grow(float size)
    {
        Transform.Squeeze *= size / lifted;
        lifted = size;
    }

    /// <param name="Covers">What lay over it there, from below.</param>
    sealed record Home(SceneObject Parent, SceneObject[] Covers, Vector3 Place);
}
