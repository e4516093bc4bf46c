using System.Numerics;

namespace Engine;

/// <summary>
/// Takes what fingers, mouse and keys do and brings it, at one moment of the step, to the objects under them. An event goes
/// from the topmost picture hit to the nearest object upward that handles its kind, and there to every handler in order.
/// </summary>
public static class Input
{
    /// <summary>Screen pixels that a finger moves before a drag begins: small hands tremble.</summary>
    public const float DragThreshold = 20;

    enum Act { Press, Move, Release, Cancel }

    static readonly List<(Act Act, int Finger, Vector2 Place)> Waiting = [];
    static readonly List<PointerData> Held = [];
    static readonly List<Touch> TouchList = [];
    static readonly HashSet<Key> KeysDown = [];
    static readonly List<Key> WaitingKeys = [];
    static readonly List<Key> PressedKeys = [];
    static string waitingText = "";
    static float waitingWheel;

    /// <summary>All fingers on the screen in this step, in the order in which they came down.</summary>
    public static IReadOnlyList<Touch> Touches => TouchList;

    /// <summary>Steps that the wheel turned in this step; it turns what the mouse holds, in place of a second finger.</summary>
    public static float WheelTurn { get; private set; }

    /// <summary>What was typed in this step.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>Where the finger that moved last is, in screen pixels.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>True in the one step in which the key went down; a held key does not repeat.</summary>
    public static bool WasPressed(Key key) => PressedKeys.Contains(key);

    /// <summary>Whether any finger is down.</summary>
    public static bool IsTouched => Held.Count > 0;

    /// <summary>Whether a finger that is down lies on something that caught it.</summary>
    public static bool IsOverInterface(int finger) => Held.Find(pointer => pointer.Finger == finger)?.Pressed.Exists() == true;

    // From the window, or from a test

    public static void Press(int finger, Vector2 place) => Waiting.Add((Act.Press, finger, place));

    public static void Move(int finger, Vector2 place) => Waiting.Add((Act.Move, finger, place));

    public static void Release(int finger, Vector2 place) => Waiting.Add((Act.Release, finger, place));

    public static void Wheel(float steps) => waitingWheel += steps;

    public static void Type(string text) => waitingText += text;

    public static void SetKey(Key key, bool down)
    {
        if (!down)
            KeysDown.Remove(key);
        else if (KeysDown.Add(key))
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

    internal static void Reset()
    {
        Waiting.Clear();
        Held.Clear();
        TouchList.Clear();
        KeysDown.Clear();
        WaitingKeys.Clear();
        PressedKeys.Clear();
        waitingText = Typed = "";
        waitingWheel = WheelTurn = 0;
    }

    /// <summary>Delivers what has come in since the last step.</summary>
    internal static void Deliver()
    {
        PressedKeys.Clear();
        PressedKeys.AddRange(WaitingKeys);
        WaitingKeys.Clear();
        (Typed, waitingText) = (waitingText, "");
        (WheelTurn, waitingWheel) = (waitingWheel, 0);

        TouchList.RemoveAll(touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        for (var i = 0; i < TouchList.Count; i++)
            TouchList[i] = TouchList[i] with { Phase = TouchPhase.Stationary, Delta = default };

        for (var i = 0; i < Waiting.Count; i++)
        {
            var (act, finger, place) = Waiting[i];
            place = Vector2.Clamp(place, Vector2.Zero, Screen.Size);
            PointerPosition = place;
            // Only the last of several moves in a row counts.
            if (act == Act.Move && Waiting.FindIndex(i + 1, next => next.Finger == finger) is var next && next >= 0 && Waiting[next].Act == Act.Move)
                continue;
            var pointer = Held.Find(held => held.Finger == finger);
            switch (act)
            {
                case Act.Press when pointer == null:
                    Begin(finger, place);
                    break;
                case Act.Move when pointer != null:
                    MoveTo(pointer, place);
                    break;
                case Act.Release when pointer != null:
                    End(pointer, place, cancelled: false);
                    break;
            }
        }
        Waiting.Clear();
    }

    static void Begin(int finger, Vector2 place)
    {
        var hit = Drawing.Hit(place)?.Object;
        var pointer = new PointerData { Finger = finger, Position = place, PressPosition = place, Hit = hit, Pressed = hit };
        TouchList.Add(new(finger, TouchPhase.Began, place, default));

        var down = Handler(hit, PointerKind.Down);
        var clickable = Handler(hit, PointerKind.Click);
        var draggable = Handler(hit, PointerKind.Drag) ?? Handler(hit, PointerKind.BeginDrag);
        // What one finger holds takes no press from another.
        pointer.Down = down = Free(down, other => other.Down);
        pointer.Lifted = Free(Handler(hit, PointerKind.Up), other => other.Lifted);
        pointer.Clickable = Free(clickable, other => other.Clickable);
        pointer.Dragged = Free(draggable, other => other.Dragged);
        Held.Add(pointer);
        Hover(pointer);
        Send(down, PointerKind.Down, pointer);

        static SceneObject? Free(SceneObject? it, Func<PointerData, SceneObject?> heldBy) =>
            Held.Exists(other => heldBy(other) == it) ? null : it;
    }

    static void MoveTo(PointerData pointer, Vector2 place)
    {
        var way = place - pointer.Position;
        if (way == Vector2.Zero)
            return;
        pointer.Position = place;
        pointer.Delta = way;
        Note(pointer, TouchPhase.Moved, way);
        pointer.Hit = Drawing.Hit(place)?.Object;
        Hover(pointer);

        if (!pointer.IsDragging && Vector2.Distance(place, pointer.PressPosition) >= DragThreshold)
        {
            pointer.IsDragging = true;
            Send(pointer.Dragged, PointerKind.BeginDrag, pointer);
        }
        if (pointer.IsDragging)
            Send(pointer.Dragged, PointerKind.Drag, pointer);
    }

    static void End(PointerData pointer, Vector2 place, bool cancelled)
    {
        if (!cancelled)
            MoveTo(pointer, place);
        Held.Remove(pointer);
        Note(pointer, cancelled ? TouchPhase.Cancelled : TouchPhase.Ended, default);
        pointer.Hit = Drawing.Hit(place)?.Object;
        var released = Handler(pointer.Hit, PointerKind.Click);
        var target = Handler(pointer.Hit, PointerKind.Drop);

        Send(pointer.Lifted, PointerKind.Up, pointer);
        var isClick = !cancelled && released != null && released == pointer.Clickable
            && (!pointer.IsDragging || pointer.Dragged == null || pointer.Dragged == pointer.Clickable);
        if (isClick)
            Send(released, PointerKind.Click, pointer);
        if (pointer.IsDragging)
        {
            if (!cancelled)
                Send(target, PointerKind.Drop, pointer);
            Send(pointer.Dragged, PointerKind.EndDrag, pointer);
        }
        if (pointer.Over != null)
            Send(pointer.Over, PointerKind.Exit, pointer);
    }

    static void Hover(PointerData pointer)
    {
        var over = Handler(pointer.Hit, PointerKind.Enter) ?? Handler(pointer.Hit, PointerKind.Exit);
        if (over == pointer.Over)
            return;
        var left = pointer.Over;
        pointer.Over = over;
        Send(left, PointerKind.Exit, pointer);
        Send(over, PointerKind.Enter, pointer);
    }

    static void Note(PointerData pointer, TouchPhase phase, Vector2 way)
    {
        var place = TouchList.FindIndex(touch => touch.Finger == pointer.Finger && touch.Phase != TouchPhase.Ended);
        if (place < 0)
            return;
        // A finger that came down in this very step still shows as new.
        var began = TouchList[place].Phase == TouchPhase.Began && phase == TouchPhase.Moved;
        TouchList[place] = new(pointer.Finger, began ? TouchPhase.Began : phase, pointer.Position, TouchList[place].Delta + way);
    }

    /// <summary>The nearest object from here upward that handles this kind.</summary>
    static SceneObject? Handler(SceneObject? from, PointerKind kind)
    {
        for (var it = from; it != null; it = it.Parent)
        {
            foreach (var component in it.Components)
            {
                if (component.IsRunning && Handles(component, kind))
                    return it;
            }
        }
        return null;
    }

    static void Send(SceneObject? to, PointerKind kind, PointerData pointer)
    {
        if (!to.Exists() || !to.IsActive)
            return;
        foreach (var component in to.Components.ToArray())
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
