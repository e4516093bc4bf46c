using System.Numerics;

namespace Engine;

/// <summary>What a finger does to an object. Enter and exit come only while it is down.</summary>
public enum PointerKind { Down, Up, Click, Enter, Exit, BeginDrag, Drag, EndDrag, Drop }

/// <summary>One finger, or the mouse button, from press to release.</summary>
public sealed class PointerData
{
    const float MostSlide = 64;
    const float SecondsToRest = 0.5f;

    /// <summary>Who has moved something waits longer with it, perhaps for the other hand.</summary>
    const float SecondsToRestInDrag = 3;

    /// <summary>A finger that lies still moves by so many pixels.</summary>
    const float Tremble = 12;

    public required int Finger { get; init; }

    /// <summary>Screen pixels from the lower left.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>
    /// Way since the last event of the same kind of movement. What brings back a finger that was taken away counts as none: no hand
    /// went there.
    /// </summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Set once the finger has gone far enough to drag; a click that ends a drag still says so.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>
    /// The system took the finger away. Before its drag ends, one more brings it back to where it was pressed, with whatever it
    /// carries: only who draws, turns or scrolls by its place has to ask.
    /// </summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>The finger is nearly where it was pressed: small ones slide while they tap.</summary>
    public bool IsNearPress => Vector2.Distance(Position, PressPosition) < MostSlide;

    /// <summary>
    /// Lies there and does nothing, as the thumb of a small hand does at the edge of a touch screen. All others play as if it were
    /// not there.
    /// </summary>
    public bool IsResting => !HasInHand && SecondsStill > SecondsToRest;

    /// <summary>Exactly the object whose picture lay under the finger, before any handler of this event ran.</summary>
    public SceneObject? Hit { get; internal set; }

    /// <summary>Exactly the object whose picture was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that takes the drag.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>
    /// The place in the world under the finger, as the camera sees it that shows the pressed object, and in its depth.
    /// </summary>
    public Vector3 World => Pressed.Exists()
        ? Camera.Showing(Pressed).ToWorld(Position, Pressed.Transform.Position.Z)
        : Camera.Main.ToWorld(Position);

    /// <summary>
    /// Lets another object take over the drag, such as something new that a child pulls out of a drawer: it ends for the old one
    /// and begins for the new one.
    /// </summary>
    public void HandTo(SceneObject it) => Input.HandOver(this, it);

    /// <summary>See <see cref="Touch.Way"/>.</summary>
    internal readonly List<Vector2> Way = [];

    internal readonly double PressedAt = Game.Time;

    /// <summary>Whether another finger may take what this one holds.</summary>
    internal bool GivesWay => SecondsStill > (HasInHand ? SecondsToRestInDrag : SecondsToRest);

    /// <summary>Nobody holds a strip that only slid along under a thumb.</summary>
    internal bool HasInHand => IsDragging && Dragged.Exists() && Dragged.Get<ScrollView>() == null;

    double SecondsStill => Game.Time - busy.At;

    /// <summary>When and where it was last pressed or dragged along.</summary>
    (double At, Vector2 Place) busy = (Game.Time, new(float.PositiveInfinity));

    /// <summary>It has moved on in a drag.</summary>
    internal void Stir()
    {
        if (Vector2.Distance(Position, busy.Place) > Tremble)
            busy = (Game.Time, Position);
    }

    internal SceneObject? Down;
    internal SceneObject? Lifted;
    internal SceneObject? Clickable;
    internal SceneObject? Over;

    /// <summary>Holds that object no longer, also when it comes back.</summary>
    internal void LetGo(SceneObject it)
    {
        // What took the drag took the tap with it.
        if (IsDragging && Dragged == it)
            Clickable = null;
        GiveUp(it);
        Hit = Unless(it, Hit);
        Pressed = Unless(it, Pressed);
        Over = Unless(it, Over);
    }

    internal bool Holds(SceneObject it) => Down == it || Lifted == it || Clickable == it || Dragged == it;

    /// <summary>Another finger takes it.</summary>
    internal void GiveUp(SceneObject it)
    {
        Dragged = Unless(it, Dragged);
        Down = Unless(it, Down);
        Lifted = Unless(it, Lifted);
        Clickable = Unless(it, Clickable);
    }

    static SceneObject? Unless(SceneObject gone, SceneObject? held) => held == gone ? null : held;
}
