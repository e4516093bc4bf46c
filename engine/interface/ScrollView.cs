using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its content under its own rectangle by a finger, with a run-out. The drag takes the tap from whatever was pressed in it.
/// Content that is smaller than the view stays put.
/// </summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The share of the speed that is left after one second of running out.</summary>
    const float RunOut = 0.135f;

    // Units per second below which the eye sees no more movement.
    const float SlowestSpeed = 10;

    // How quickly the measured speed follows the finger's, per step.
    const float SpeedGrip = 0.4f;

    SceneObject? content;
    int? finger;
    Vector2 grip;
    Vector2 last;

    /// <summary>What moves; the first child when none is set.</summary>
    public SceneObject? Content
    {
        get => (content ??= Object.Children.Count > 0 ? Object.Children[0] : null).OrNone();
        set => content = value;
    }

    public bool IsHorizontal { get; set; } = true;

    public bool IsVertical { get; set; } = true;

    /// <summary>Keeps the view filled. Off for content that wraps around.</summary>
    public bool IsClamped { get; set; } = true;

    /// <summary>Runs on after the finger has let go.</summary>
    public bool HasInertia { get; set; } = true;

    /// <summary>Speed of the content in its parent's units per second.</summary>
    public Vector2 Velocity { get; set; }

    public bool IsDragging => finger != null;

    /// <summary>Comes whenever the content has moved by a finger, run-out or position set here.</summary>
    public event Action? Moved;

    /// <summary>From 0 at the left end to 1 at the right end. Setting it ends a run-out.</summary>
    public float HorizontalPosition
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    /// <summary>From 0 at the foot to 1 at the top. Setting it ends a run-out.</summary>
    public float VerticalPosition
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    public Vector2 Position
    {
        get
        {
            if (Content == null)
                return Vector2.Zero;
            var (hidden, room) = Hidden;
            return new(Share(hidden.X, room.X), Share(hidden.Y, room.Y));

            static float Share(float hidden, float room) => room > 0 ? Math.Clamp(hidden / room, 0, 1) : 0;
        }
        set
        {
            Velocity = Vector2.Zero;
            if (Content == null)
                return;
            var (hidden, room) = Hidden;
            var wanted = Vector2.Clamp(value, Vector2.Zero, Vector2.One) * room;
            MoveBy(new(room.X > 0 ? hidden.X - wanted.X : 0, room.Y > 0 ? hidden.Y - wanted.Y : 0));
        }
    }

    public virtual void OnBeginDrag(PointerData pointer)
    {
        if (!IsRunning || IsDragging || Content == null)
            return;
        finger = pointer.Finger;
        grip = PlaceOf(pointer) - ContentPlace;
        last = ContentPlace;
        Velocity = Vector2.Zero;
    }

    public virtual void OnDrag(PointerData pointer)
    {
        if (finger != pointer.Finger || Content == null)
            return;
        var way = PlaceOf(pointer) - grip - ContentPlace;
        MoveBy(new(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0));
    }

    public virtual void OnEndDrag(PointerData pointer)
    {
        if (finger != pointer.Finger)
            return;
        finger = null;
        if (!HasInertia || pointer.IsCancelled)
            Velocity = Vector2.Zero;
        // The last stretch of a quick swipe comes together with its end.
        else if (Content != null && ContentPlace != last)
            MeasureSpeed();
    }

    protected override void OnCreate()
    {
        // The gaps between the tiles scroll too.
        if (Object.Get<Graphic>() is not { CatchesTouch: true })
            Object.Touchable();
    }

    protected override void OnLateFrame()
    {
        if (Content == null)
            return;
        if (IsDragging)
        {
            // At each step, so that a finger which rests before it lets go leaves no speed.
            MeasureSpeed();
            return;
        }
        if (Velocity == Vector2.Zero)
            return;
        Velocity *= MathF.Pow(RunOut, Game.StepSeconds);
        if (Velocity.Length() < SlowestSpeed)
            Velocity = Vector2.Zero;
        // The end of the content stops it.
        var (freeX, freeY) = MoveBy(Velocity * Game.StepSeconds);
        Velocity = new(freeX ? Velocity.X : 0, freeY ? Velocity.Y : 0);
    }

    protected override void OnDisable()
    {
        finger = null;
        Velocity = Vector2.Zero;
    }

    /// <summary>Ends a run-out. The fingers that are down in the view tap nothing when they are lifted, however late that is.</summary>
    protected void Halt()
    {
        Velocity = Vector2.Zero;
        foreach (var finger in Input.Fingers)
        {
            if (finger.Clickable?.FindAbove<ScrollView>() == this)
                finger.Clickable = null;
        }
    }

    /// <summary>
    /// Moves the content by a whole number of its own repetitions, unseen, also while a finger or its speed moves it.
    /// </summary>
    protected void Shift(Vector2 way)
    {
        Content!.Transform.Anchored += way;
        grip -= way;
        last += way;
    }

    void MeasureSpeed()
    {
        Velocity = Vector2.Lerp(Velocity, (ContentPlace - last) / Game.StepSeconds, SpeedGrip);
        last = ContentPlace;
    }

    Transform View => Content!.Parent!.Transform;

    Vector2 ContentPlace => new(Content!.Transform.LocalX, Content.Transform.LocalY);

    Vector2 PlaceOf(PointerData pointer) => View.FromScreen(pointer.Position);

    /// <summary>How much of the content lies beyond the left and lower edge of the view, and how much does in all.</summary>
    (Vector2 Before, Vector2 InAll) Hidden
    {
        get
        {
            var scale = new Vector2(Content!.Transform.LocalScale.X, Content.Transform.LocalScale.Y);
            var rect = Content.Transform.Rect;
            return (View.Rect.Min - ContentPlace - rect.Min * scale, rect.Size * scale - View.Size);
        }
    }

    /// <summary>Moves the content as far as it may go and answers for both directions whether nothing stopped it.</summary>
    (bool X, bool Y) MoveBy(Vector2 way)
    {
        var (hidden, room) = Hidden;
        var free = (Limit(ref way.X, hidden.X, room.X), Limit(ref way.Y, hidden.Y, room.Y));
        if (way != Vector2.Zero)
        {
            Content!.Transform.Anchored += way;
            Moved.Raise();
        }
        return free;

        bool Limit(ref float way, float hidden, float room)
        {
            if (!IsClamped || way == 0)
                return true;
            var rest = room > 0 ? Math.Clamp(hidden - way, 0, room) : hidden;
            if (rest == hidden - way)
                return true;
            way = hidden - rest;
            return false;
        }
    }
}
