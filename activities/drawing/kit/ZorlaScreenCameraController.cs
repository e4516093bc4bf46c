using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Follows the finger on the paper, and hands it to whatever tool is chosen: a brush draws, the bucket fills, stamps stamp. One
/// finger at a time draws. A palm changes nothing, whether it comes later or lies there before.
/// </summary>
public sealed class ZorlaScreenCameraController : Component
{
    /// <summary>Who lies still for so long, within so many pixels of the screen, only rests there.</summary>
    const double SecondsToRest = 0.5;
    const float Trembles = 24;

    int? finger;
    (Vector2 Place, double Time) began;
    Vector2 place;
    bool hasMoved;
    Stroke? stroke;

    /// <summary>One that rested when another came; until it comes down again it does nothing.</summary>
    int? palm;

    /// <summary>What the finger has changed by its mere press, by <see cref="UndoList.Kept"/>.</summary>
    int? mark;

    public required LineConfig LineConfig;
    public required ZorlaCanvasController Canvas;

    /// <summary>A finger that began on the paper is still down, and does not merely rest there.</summary>
    public static bool IsDrawing { get; private set; }

    public static Signal<LineConfig> brushStarted = new();
    public static Signal<LineConfig> brushMoving = new();
    public static Signal<LineConfig> brushEnded = new();

    /// <summary>Carries the place on the page in pixels, with y counted from below.</summary>
    public static Signal<Vector2> bucketPressStarted = new();

    // These three carry places on the screen.
    public static Signal<Vector2> canvasBeginDragging = new();
    public static Signal<Vector2> canvasDragging = new();
    public static Signal<Vector2> canvasEndDragging = new();

    public bool IsPalm(int finger) => finger == palm;

    public bool TouchInCanvas(Vector2 position)
    {
        var place = ConvertScreenPositionToCanvasPosition(position);
        return place.X > 0 && place.X < Canvas.Page.Width && place.Y > 0 && place.Y < Canvas.Page.Height;
    }

    /// <summary>In pixels of the page, from its upper left.</summary>
    public Vector2 ConvertScreenPositionToCanvasPosition(Vector2 position)
    {
        var own = Transform.FromScreen(position);
        return new(Canvas.Page.Width / 2f + own.X, Canvas.Page.Height / 2f - own.Y);
    }

    protected override void OnStart()
    {
        Stroke.Practise(Canvas);
        Canvas.Settling.Add(EndStroke);
        // Here, after the bucket: what it fills below a palm is whole before that is taken back.
        Canvas.UndoList.Changing += ForgetPalm;
    }

    protected override void OnDestroy()
    {
        Stroke.GiveRoomBack();
        ColouringBookBucketSplat.GiveRoomBack();
    }

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && (finger == null || IsResting) && Canvas.Initialized
                && IsOnPaper(touch.Position))
            {
                if (finger != null)
                    LeaveToPalm();
                HandleTouchesBegan(touch);
            }
            if (touch.Finger != finger)
                continue;
            if (touch.Way.Count > 0)
                HandleTouchesMoved(touch);
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
                EndStroke();
        }
        IsDrawing = finger != null && !IsResting;
    }

    protected override void OnDisable() => EndStroke();

    /// <summary>Whatever lies over the paper, such as a question, keeps its touches.</summary>
    bool IsOnPaper(Vector2 position) =>
        Input.ObjectAt(position)?.FindAbove<ZorlaScreenCameraController>() == this && TouchInCanvas(position);

    bool IsResting => !hasMoved && Game.Time - began.Time > SecondsToRest;

    /// <summary>The finger that draws turns out to be a palm: another one comes.</summary>
    void LeaveToPalm()
    {
        palm = finger;
        Canvas.UndoList.Settle();
        EndStroke();
    }

    /// <summary>
    /// Whatever comes next shows that the dot, or the paint, below a resting hand was not meant. A wand that rests goes on: what it
    /// strews comes by itself.
    /// </summary>
    void ForgetPalm()
    {
        if (mark == null || finger == null || !IsResting)
            return;
        EndStroke();
        if (mark != Canvas.UndoList.Kept)
            return;
        Canvas.UndoList.Disown();
        Canvas.MarkChanged();
    }

    void HandleTouchesBegan(Touch touch)
    {
        finger = touch.Finger;
        if (palm == finger)
            palm = null;
        (began, place, hasMoved) = ((touch.Position, Game.Time), touch.Position, false);
        IsDrawing = true;
        var before = Canvas.UndoList.Kept;
        // A quick finger draws before the first tool has come.
        var tool = ToolController._CurrentTool.OrNone();
        var start = ConvertScreenPositionToCanvasPosition(touch.Way.Count > 0 ? touch.Way[0] : touch.Position);
        if (tool == null || tool.Brush != null)
        {
            Canvas.UndoList.Keep();
            stroke = new(Canvas, LineConfig, start);
            Canvas.MarkChanged();
            brushStarted.Raise(LineConfig);
        }
        else if (tool is ColouringBookBucketFill)
            bucketPressStarted.Raise(start with { Y = Canvas.Page.Height - start.Y });
        else if (FreeDrawFXTool._FXIsActive)
            canvasBeginDragging.Raise(touch.Position);
        mark = Canvas.UndoList.Kept > before ? Canvas.UndoList.Kept : null;
    }

    void HandleTouchesMoved(Touch touch)
    {
        place = touch.Position;
        hasMoved |= Vector2.Distance(place, began.Place) > Trembles;
        canvasDragging.Raise(place);
        if (stroke == null)
            return;
        var isEnd = touch.Phase == TouchPhase.Ended;
        for (var i = 0; i < touch.Way.Count; i++)
            stroke.To(ConvertScreenPositionToCanvasPosition(touch.Way[i]), isEnd && i == touch.Way.Count - 1);
        Canvas.MarkChanged();
        brushMoving.Raise(LineConfig);
    }

    void EndStroke()
    {
        if (finger == null)
            return;
        finger = null;
        IsDrawing = false;
        canvasEndDragging.Raise(place);
        if (stroke == null)
            return;
        stroke = null;
        brushEnded.Raise(LineConfig);
    }
}
