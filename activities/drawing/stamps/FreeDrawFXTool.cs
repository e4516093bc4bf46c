using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>A wand that strews little pictures for as long as a finger goes over the paper.</summary>
public sealed class FreeDrawFXTool : StampController
{
    /// <summary>Where the finger is, as long as it strews.</summary>
    Vector2? place;

    float timer;

    /// <summary>What it strews, by chance.</summary>
    public required Texture[] Stamps;

    /// <summary>Seconds from one to the next.</summary>
    public float StampingDelay = 1;

    public int StampingCount { get; private set; }

    public int NumberOfStampsPerSound = 2;

    /// <summary>The next one is the first that this finger strews.</summary>
    public bool BeginsAnew { get; private set; }

    /// <summary>Whether a wand is in the child's hand.</summary>
    public static bool _FXIsActive => ToolController._CurrentTool?.currentStamp is FreeDrawFXTool;

    /// <summary>Strews one picture at a place of the screen.</summary>
    public static event Action<Vector2, FreeDrawFXTool, Texture>? PerformFXStamping;

    protected override void OnStart()
    {
        base.OnStart();
        ZorlaScreenCameraController.canvasBeginDragging += OnCanvasBeginDrag;
        ZorlaScreenCameraController.canvasDragging += OnCanvasDrag;
        ZorlaScreenCameraController.canvasEndDragging += OnCanvasEndDrag;
    }

    protected override void OnFrame()
    {
        timer += Game.StepSeconds;
        if (place is not { } under || timer <= StampingDelay)
            return;
        timer = 0;
        PerformFXStamping.Raise(under, this, Stamps[Game.Chance.Next(Stamps.Length)]);
        StampingCount++;
        BeginsAnew = false;
    }

    protected override void PullOut(PointerData data)
    {
        base.PullOut(data);
        StampingCount = 0;
        Begin(data.Position);
    }

    protected override void OnDrag(PointerData data)
    {
        if (place == null)
            return;
        place = data.Position;
        Carry(data.Position);
    }

    protected override void OnDragEnd(PointerData data) => End();

    void OnCanvasBeginDrag(Vector2 position)
    {
        if (currentStamp != this)
            return;
        Begin(position);
        PickUp(position);
    }

    void OnCanvasDrag(Vector2 position)
    {
        if (place == null)
            return;
        place = position;
        Carry(position);
    }

    void OnCanvasEndDrag(Vector2 position) => End();

    void Begin(Vector2 position)
    {
        place = position;
        timer = StampingDelay;
        BeginsAnew = true;
    }

    void End()
    {
        if (place == null)
            return;
        place = null;
        LayDown();
    }
}
