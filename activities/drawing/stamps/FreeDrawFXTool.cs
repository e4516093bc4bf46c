using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Something that flies up where a wand has left a picture.</summary>
/// <param name="Position">Of the screen.</param>
public readonly record struct FXEffect(Blueprint Shape, Vector2 Position, Colour Tint);

/// <summary>A wand that strews little pictures for as long as a finger goes over the paper.</summary>
public sealed class FreeDrawFXTool : StampController
{
    /// <summary>A quick finger leaves them so far apart, in pixels of the screen: they touch each other.</summary>
    const float WidestGap = 92;

    /// <summary>Where the finger is, as long as it strews.</summary>
    Vector2? place;

    /// <summary>Where it strewed last.</summary>
    Vector2 last;

    float timer;

    /// <summary>What it strews, by chance; a wand without any leaves its own picture.</summary>
    public FXStamps[] Stamps = [];

    /// <summary>Seconds from one to the next, where the finger goes slowly.</summary>
    public float StampingDelay = 1;

    /// <summary>What follows the finger; without one it is the wand's own picture.</summary>
    public Blueprint? OnDragAnimation;

    /// <summary>So many seconds later it is gone.</summary>
    public float _DestroyCloneDelay = 0.5f;

    public int StampingCount { get; private set; }

    public int NumberOfStampsPerSound = 2;

    /// <summary>Nothing that this finger strewed has come onto the paper yet.</summary>
    public bool BeginsAnew { get; set; }

    /// <summary>Whether a wand is in the child's hand.</summary>
    public static bool _FXIsActive => ToolController._CurrentTool?.currentStamp is FreeDrawFXTool;

    /// <summary>Strews one picture at a place of the screen.</summary>
    public static Signal<Vector2, FreeDrawFXTool, FXStamps> PerformFXStamping = new();

    public static Signal<FXEffect> PlayAdditionalStampAnimation = new();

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
        if (place is { } under && timer > StampingDelay)
            Strew(under);
    }

    protected override void PullOut(PointerData data)
    {
        base.PullOut(data);
        StampingCount = 0;
        Begin(data.Position);
    }

    protected override void OnDrag(PointerData data)
    {
        // What it has strewn stays, and it strews nothing on its way back.
        if (!data.IsCancelled)
            Follow(data.Position);
    }

    protected override void OnDragEnd(PointerData data)
    {
        IsOut = false;
        End(data.IsCancelled ? last : data.Position);
    }

    void OnCanvasBeginDrag(Vector2 position)
    {
        if (currentStamp != this)
            return;
        Begin(position);
        PickUp(position);
    }

    void OnCanvasDrag(Vector2 position) => Follow(position);

    void OnCanvasEndDrag(Vector2 position) => End(position);

    void Begin(Vector2 position)
    {
        place = position;
        BeginsAnew = true;
        Strew(position);
    }

    void Follow(Vector2 position)
    {
        if (place == null)
            return;
        place = position;
        while (Vector2.Distance(last, position) > WidestGap)
            Strew(last + Vector2.Normalize(position - last) * WidestGap);
        Carry(position);
    }

    void End(Vector2 position)
    {
        if (place == null)
            return;
        Follow(position);
        place = null;
        LayDown();
        if (!BeginsAnew)
            DrawGameController.magicWandApplied.Raise();
    }

    void Strew(Vector2 position)
    {
        (timer, last) = (0, position);
        var stamp = Stamps.Length > 0
            ? Stamps[Game.Chance.Next(Stamps.Length)]
            : new(stampTexture) { StampAnime = stampAnimation };
        PerformFXStamping.Raise(position, this, stamp);
        if (stamp.AdditionalStampAnimation is { } effect)
            PlayAdditionalStampAnimation.Raise(new(effect, position, stamp.AdditionalStampTint));
        StampingCount++;
    }
}
