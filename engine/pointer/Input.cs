using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Takes what fingers, mouse and keys do and brings it, at one moment of the step, to the objects under them. An event goes
/// from the topmost picture hit to the nearest object upward that handles its kind, and there to every handler in order.
/// </summary>
public static class Input
{
    /// <summary>
    /// Screen pixels from which on a finger drags: until there it taps. Small hands press long, and slide as they let go. All that
    /// tells a tap from a drag asks <see cref="PointerData.IsDragging"/>.
    /// </summary>
    public const float DragThreshold = 40;

    /// <summary>Whoever lifts a finger later has only rested it there.</summary>
    const float LongestTap = 5;

    // A thing that shrinks under a finger near its edge is still hit by it: so far the finger reaches toward its middle.
    const float TapReach = 0.2f;

    enum Act { Press, Move, Release, Cancel }

    static readonly List<(Act Act, int Finger, Vector2 Place)> Waiting = [];
    static readonly List<PointerData> Held = [];
    static readonly List<Touch> TouchList = [];

    // Ends that came in the step of the touch's beginning, or between two steps: they show in the next one.
    static readonly List<(int Finger, TouchPhase Phase)> LateEnds = [];
    static bool isDelivering;

    static readonly HashSet<Key> KeysDown = [];
    static readonly List<Key> WaitingKeys = [];
    static readonly List<Key> PressedKeys = [];
    static readonly List<Stroke> WaitingStrokes = [];
    static readonly List<Stroke> StrokeList = [];
    static float waitingWheel;

    /// <summary>All fingers on the screen in this step, in the order in which they came down.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    /// <summary>Steps that the wheel turned in this step; it turns what the mouse holds, in place of a second finger.</summary>
    public static float WheelTurn { get; private set; }

    /// <summary>Somebody other than a text field reads what is typed; otherwise the window keeps the keyboard off.</summary>
    public static bool WantsText { get; set; }

    /// <summary>What was typed in this step, one after the other. A held key comes again and again.</summary>
    public static IReadOnlyList<Stroke> Strokes => StrokeList;

    /// <summary>Where the finger that moved last is, in screen pixels.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>True in the one step in which the key went down; a held key does not repeat.</summary>
    public static bool WasPressed(Key key) => PressedKeys.Contains(key);

    /// <summary>Whether any finger does something: one that only rests there does not count.</summary>
    public static bool IsTouched
    {
        get
        {
            foreach (var pointer in Held)
            {
                if (!pointer.IsResting)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Whether a finger that is down was put on something that caught it.</summary>
    public static bool IsOverInterface(int finger) => HeldBy(finger)?.Pressed.Exists() == true;

    /// <summary>Everything that is down now.</summary>
    internal static ReadOnlySpan<PointerData> Fingers => CollectionsMarshal.AsSpan(Held);

    /// <summary>The finger that drags this object, while one does.</summary>
    public static PointerData? FingerDragging(SceneObject it)
    {
        foreach (var pointer in Held)
        {
            if (pointer.IsDragging && pointer.Dragged == it)
                return pointer;
        }
        return null;
    }

    /// <summary>What a finger would meet at a place of the screen now.</summary>
    public static SceneObject? ObjectAt(Vector2 place) => Drawing.Hit(place)?.Object;

    /// <summary>Hands an event on to the nearest object above this one that handles its kind.</summary>
    public static void PassUp(SceneObject from, PointerKind kind, PointerData pointer) =>
        Send(Handler(from.Parent, kind), kind, pointer);

    internal static void HandOver(PointerData pointer, SceneObject to)
    {
        // It may have been lifted meanwhile, and would never let go.
        if (!Held.Contains(pointer))
            return;
        var from = pointer.Dragged;
        pointer.Dragged = to;
        if (!pointer.IsDragging)
            return;
        Send(from, PointerKind.EndDrag, pointer);
        Send(to, PointerKind.BeginDrag, pointer);
    }

    // From the window, or from a test

    public static void Press(int finger, Vector2 place) => Waiting.Add((Act.Press, finger, place));

    public static void Move(int finger, Vector2 place) => Waiting.Add((Act.Move, finger, place));

    public static void Release(int finger, Vector2 place) => Waiting.Add((Act.Release, finger, place));

    /// <summary>The system took the finger away, as for a gesture of its own: it neither taps nor drops.</summary>
    public static void Cancel(int finger) => Waiting.Add((Act.Cancel, finger, PointerPosition));

    public static void Wheel(float steps) => waitingWheel += steps;

    public static void Type(string letters) => WaitingStrokes.Add(new(letters));

    /// <summary>To be called again and again for a held key, as often as it shall repeat what it types.</summary>
    public static void SetKey(Key key, bool down)
    {
        if (!down)
        {
            KeysDown.Remove(key);
            return;
        }
        WaitingStrokes.Add(new("", key));
        if (KeysDown.Add(key))
            WaitingKeys.Add(key);
    }

    /// <summary>Ends every held finger at once: the window lost the focus or was minimised.</summary>
    public static void LoseFocus()
    {
        KeysDown.Clear();
        Waiting.Clear();
        foreach (var pointer in Held.ToArray())
            End(pointer, pointer.Position, cancelled: true);
    }

    /// <summary>
    /// An object was switched off: it hears nothing more of the fingers that are down, and tidies up by itself.
    /// </summary>
    internal static void LetGo(SceneObject it)
    {
        for (var i = 0; i < Held.Count; i++)
            Held[i].LetGo(it);
    }

    internal static void Reset()
    {
        Waiting.Clear();
        Held.Clear();
        TouchList.Clear();
        LateEnds.Clear();
        KeysDown.Clear();
        WaitingKeys.Clear();
        PressedKeys.Clear();
        WaitingStrokes.Clear();
        StrokeList.Clear();
        WantsText = false;
        waitingWheel = WheelTurn = 0;
    }

    /// <summary>Delivers what has come in since the last step.</summary>
    internal static void Deliver()
    {
        PressedKeys.Clear();
        PressedKeys.AddRange(WaitingKeys);
        WaitingKeys.Clear();
        StrokeList.Clear();
        StrokeList.AddRange(WaitingStrokes);
        WaitingStrokes.Clear();
        (WheelTurn, waitingWheel) = (waitingWheel, 0);

        AgeTouches();
        isDelivering = true;
        for (var i = 0; i < Waiting.Count; i++)
        {
            var (act, finger, place) = Waiting[i];
            if (act == Act.Cancel)
            {
                if (HeldBy(finger) is { } taken)
                    End(taken, taken.Position, cancelled: true);
                continue;
            }
            place = Vector2.Min(Screen.Inside(place), Screen.Size + new Vector2(-1, Screen.Beyond - 1));
            PointerPosition = place;
            var pointer = HeldBy(finger);
            if (act == Act.Press)
            {
                // Its release got lost on the way.
                if (pointer != null)
                    End(pointer, pointer.Position, cancelled: true);
                Begin(finger, place);
                continue;
            }
            pointer?.Way.Add(place);
            if (act == Act.Move && pointer != null && !MovesOn(finger, i + 1))
                MoveTo(pointer, place);
            else if (act == Act.Release && pointer != null)
                End(pointer, place, cancelled: false);
        }
        Waiting.Clear();
        isDelivering = false;
    }

    // Of all places that a finger reaches in one step only the last counts for what it holds.
    static bool MovesOn(int finger, int from)
    {
        for (var i = from; i < Waiting.Count; i++)
        {
            if (Waiting[i].Finger == finger)
                return Waiting[i].Act != Act.Press;
        }
        return false;
    }

    static PointerData? HeldBy(int finger)
    {
        foreach (var pointer in Held)
        {
            if (pointer.Finger == finger)
                return pointer;
        }
        return null;
    }

    static void Begin(int finger, Vector2 place)
    {
        var hit = ObjectAt(place);
        var pointer = new PointerData { Finger = finger, Position = place, PressPosition = place, Hit = hit, Pressed = hit };
        pointer.Way.Add(place);
        // A hand plays on, and will tap nothing when it takes away the thumb on which it leans.
        foreach (var other in Held)
        {
            if (other.IsResting)
                other.Clickable = null;
        }
        TouchList.Add(new(finger, TouchPhase.Began, place, default) { Places = pointer.Way });

        pointer.Down = Free(Handler(hit, PointerKind.Down));
        pointer.Lifted = Free(Handler(hit, PointerKind.Up));
        pointer.Clickable = Free(Handler(hit, PointerKind.Click));
        pointer.Dragged = Free(Handler(hit, PointerKind.BeginDrag, PointerKind.Drag, PointerKind.EndDrag));
        Held.Add(pointer);
        Hover(pointer);
        Send(pointer.Down, PointerKind.Down, pointer);
    }

    /// <summary>What one finger holds takes no press from another, but one that only rests there gives it up.</summary>
    static SceneObject? Free(SceneObject? it)
    {
        if (it == null)
            return null;
        foreach (var other in Held.ToArray())
        {
            if (!other.Holds(it))
                continue;
            if (!other.GivesWay)
                return null;
            if (other.Lifted == it)
                Send(it, PointerKind.Up, other);
            if (other.IsDragging && other.Dragged == it)
                Send(it, PointerKind.EndDrag, other);
            other.GiveUp(it);
        }
        return it;
    }

    static void MoveTo(PointerData pointer, Vector2 place)
    {
        var way = place - pointer.Position;
        if (way == Vector2.Zero)
            return;
        pointer.Position = place;
        pointer.Delta = way;
        Note(pointer, TouchPhase.Moved, way);
        pointer.Hit = ObjectAt(place);
        Hover(pointer);

        if (!pointer.IsDragging && Vector2.Distance(place, pointer.PressPosition) >= DragThreshold)
        {
            pointer.IsDragging = true;
            // It begins where the finger had just gone far enough. On a slow machine that lies far back, and what is dragged
            // shall not lag behind by so much.
            pointer.Position = pointer.PressPosition + Vector2.Normalize(place - pointer.PressPosition) * DragThreshold;
            Send(pointer.Dragged, PointerKind.BeginDrag, pointer);
            pointer.Position = place;
        }
        if (!pointer.IsDragging)
            return;
        pointer.Stir();
        Send(pointer.Dragged, PointerKind.Drag, pointer);
    }

    static void End(PointerData pointer, Vector2 place, bool cancelled)
    {
        if (!cancelled)
            MoveTo(pointer, place);
        Held.Remove(pointer);
        pointer.IsCancelled = cancelled;
        Note(pointer, cancelled ? TouchPhase.Cancelled : TouchPhase.Ended, default);
        if (cancelled && pointer.HasInHand)
            PutBack(pointer);
        // Both are asked before any handler hears of the release: a dragged thing catches fingers again in its own.
        pointer.Hit = ObjectAt(pointer.Position);
        var clicked = !cancelled && IsClick(pointer) ? pointer.Clickable : null;
        var target = cancelled ? null : Handler(pointer.Hit, PointerKind.Drop);

        Send(pointer.Lifted, PointerKind.Up, pointer);
        Send(clicked, PointerKind.Click, pointer);
        if (pointer.IsDragging)
        {
            if (IsThere(pointer.Dragged) && target != pointer.Dragged)
                Send(target, PointerKind.Drop, pointer);
            Send(pointer.Dragged, PointerKind.EndDrag, pointer);
        }
        Send(pointer.Over, PointerKind.Exit, pointer);
    }

    /// <summary>Nobody has dropped what the system takes out of a hand: it ends as if the finger had brought it back.</summary>
    static void PutBack(PointerData pointer)
    {
        pointer.Delta = default;
        pointer.Position = pointer.PressPosition;
        Send(pointer.Dragged, PointerKind.Drag, pointer);
    }

    /// <summary>Press and release met the same object, and no other one took the drag.</summary>
    static bool IsClick(PointerData pointer)
    {
        if (!IsThere(pointer.Clickable) || Game.Time - pointer.PressedAt > LongestTap)
            return false;
        if (pointer.IsDragging && pointer.Dragged != null && pointer.Dragged != pointer.Clickable)
            return false;
        if (Handler(pointer.Hit, PointerKind.Click) == pointer.Clickable)
            return true;
        if (pointer.IsDragging || !IsThere(pointer.Pressed))
            return false;
        var pressed = pointer.Pressed.Transform;
        var middle = Camera.Showing(pointer.Pressed).ToScreen(pressed.WorldCenter);
        var hit = ObjectAt(Vector2.Lerp(pointer.Position, middle, TapReach));
        return Handler(hit, PointerKind.Click) == pointer.Clickable;
    }

    static bool IsThere([NotNullWhen(true)] SceneObject? it) => it is { IsActive: true };

    static void Hover(PointerData pointer)
    {
        var over = Handler(pointer.Hit, PointerKind.Enter, PointerKind.Exit);
        if (over == pointer.Over)
            return;
        var left = pointer.Over;
        pointer.Over = over;
        Send(left, PointerKind.Exit, pointer);
        Send(over, PointerKind.Enter, pointer);
    }

    // The list of touches

    static void AgeTouches()
    {
        TouchList.RemoveAll(IsOver);
        for (var i = 0; i < TouchList.Count; i++)
        {
            var touch = TouchList[i];
            touch.Places.Clear();
            var late = LateEnds.FindIndex(end => end.Finger == touch.Finger);
            TouchList[i] = touch with { Phase = late < 0 ? TouchPhase.Stationary : LateEnds[late].Phase, Delta = default };
            if (late >= 0)
                LateEnds.RemoveAt(late);
        }
    }

    static readonly Predicate<Touch> IsOver = touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled;

    static void Note(PointerData pointer, TouchPhase phase, Vector2 way)
    {
        var place = TouchList.FindLastIndex(touch => touch.Finger == pointer.Finger);
        if (place < 0)
            return;
        var touch = TouchList[place] with { Position = pointer.Position, Delta = TouchList[place].Delta + way };
        var isNew = touch.Phase == TouchPhase.Began;
        if (phase != TouchPhase.Moved && (isNew || !isDelivering))
            LateEnds.Add((pointer.Finger, phase));
        else if (!isNew)
            touch = touch with { Phase = phase };
        TouchList[place] = touch;
    }

    // Who gets what

    /// <summary>The nearest object from here upward that handles one of these kinds.</summary>
    static SceneObject? Handler(SceneObject? from, params ReadOnlySpan<PointerKind> kinds)
    {
        for (var it = from; it != null; it = it.Parent)
        {
            for (var i = 0; i < it.Components.Count; i++)
            {
                if (!it.Components[i].IsRunning)
                    continue;
                foreach (var kind in kinds)
                {
                    if (Handles(it.Components[i], kind))
                        return it;
                }
            }
        }
        return null;
    }

    static void Send(SceneObject? to, PointerKind kind, PointerData pointer)
    {
        if (!IsThere(to))
            return;
        // What a button does may switch it off, and the others on its object shall have heard of the tap before.
        foreach (var component in to.Components.OrderBy(it => it is Button).ToArray())
        {
            if (!component.IsRunning || component.IsDestroyed || !Handles(component, kind))
                continue;
            try
            {
                Call(component, kind, pointer);
            }
            catch (Exception error)
            {
                Log.Error($"{component}: {kind} failed", error);
            }
        }
    }

    static bool Handles(Component it, PointerKind kind) => it is EventTrigger trigger ? trigger.Has(kind) : kind switch
    {
        PointerKind.Down => it is IPointerDown,
        PointerKind.Up => it is IPointerUp,
        PointerKind.Click => it is IPointerClick,
        PointerKind.Enter => it is IPointerEnter,
        PointerKind.Exit => it is IPointerExit,
        PointerKind.BeginDrag => it is IBeginDrag,
        PointerKind.Drag => it is IDrag,
        PointerKind.EndDrag => it is IEndDrag,
        PointerKind.Drop => it is IDrop,
        _ => false,
    };

    static void Call(Component it, PointerKind kind, PointerData pointer)
    {
        if (it is EventTrigger trigger)
        {
            trigger.Call(kind, pointer);
            return;
        }
        switch (kind)
        {
            case PointerKind.Down: ((IPointerDown)it).OnPointerDown(pointer); break;
            case PointerKind.Up: ((IPointerUp)it).OnPointerUp(pointer); break;
            case PointerKind.Click: ((IPointerClick)it).OnPointerClick(pointer); break;
            case PointerKind.Enter: ((IPointerEnter)it).OnPointerEnter(pointer); break;
            case PointerKind.Exit: ((IPointerExit)it).OnPointerExit(pointer); break;
            case PointerKind.BeginDrag: ((IBeginDrag)it).OnBeginDrag(pointer); break;
            case PointerKind.Drag: ((IDrag)it).OnDrag(pointer); break;
            case PointerKind.EndDrag: ((IEndDrag)it).OnEndDrag(pointer); break;
            case PointerKind.Drop: ((IDrop)it).OnDrop(pointer); break;
        }
    }
}
