using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A sticker in its drawer. A child pulls it out to the right, onto the paper, or taps it and then the paper, again and again.
/// </summary>
public class StampController : Component
{
    const float PulledOutFrom = 50;
    const float WobbleDelay = 0.25f;
    const float WobbleAngle = 12;

    bool isPutBack;
    Tween? _SelectedAnimation;

    /// <summary>What is printed on the page.</summary>
    public required Texture stampTexture;

    /// <summary>Shows the sticker.</summary>
    public required Image imageComponent;

    /// <summary>How large it is outside its drawer, against its picture.</summary>
    public float _PulledOutScale = 1;

    /// <summary>How it moves when it lands; without one it only drops.</summary>
    public Blueprint? stampAnimation;

    /// <summary>Its sound has this name.</summary>
    public string StickerAudioName = "Default";

    /// <summary>A finger holds it, outside its drawer.</summary>
    public bool IsOut { get; protected set; }

    /// <summary>The one that was chosen last.</summary>
    public static StampController? currentStamp { get; private set; }

    public static Signal<StampController> stampSelected = new();

    /// <summary>A finger chooses one in its drawer, or pulls it out.</summary>
    public static Signal taken = new();

    public static Signal<StampController> StampDragBegin = new();

    /// <summary>Carries the place on the screen.</summary>
    public static Signal<Vector2> StampOnDrag = new();

    public static Signal StampDragEnd = new();

    /// <summary>It went back to its drawer.</summary>
    public static Signal StampPlacedBack = new();

    /// <summary>It was let go there.</summary>
    public static Signal<Vector2, StampController> PerformStamping = new();

    protected override void OnStart()
    {
        // The drawer hears of a drag first, and may hand the sticker out.
        Object.Add<DragViewCustom>(it => it.WayOut = new(PulledOutFrom, 0)).Pulled += PullOut;
        Object.GetOrAdd<EventTrigger>()
            .On(PointerKind.Click, Tap).On(PointerKind.Drag, OnDrag).On(PointerKind.EndDrag, OnDragEnd);
        stampSelected += OnAnyStampSelected;
    }

    protected override void OnDestroy()
    {
        if (currentStamp == this)
            currentStamp = null;
    }

    protected override void OnDisable()
    {
        if (IsOut)
            PutBack();
        IsOut = false;
    }

    /// <summary>Takes this one into the hand.</summary>
    public void SelectMe()
    {
        PressAnimation.SquashAndStretch(Object);
        currentStamp = this;
        stampSelected.Raise(this);
        Delay(WobbleDelay, WaitAndActivate);
    }

    protected virtual void PullOut(PointerData data)
    {
        SelectMe();
        taken.Raise();
        (IsOut, isPutBack) = (true, false);
        PickUp(data.Position);
    }

    protected virtual void OnDrag(PointerData data)
    {
        if (!IsOut || isPutBack)
            return;
        Carry(data.Position);
        if (data.Position.X - data.PressPosition.X < PulledOutFrom)
            PutBack();
    }

    protected virtual void OnDragEnd(PointerData data)
    {
        if (!IsOut)
            return;
        IsOut = false;
        if (!isPutBack)
            PerformStamping.Raise(data.Position, this);
        LayDown();
    }

    /// <summary>Lets it fly back to its drawer.</summary>
    public void PutBack()
    {
        isPutBack = true;
        StampPlacedBack.Raise();
    }

    protected void PickUp(Vector2 position)
    {
        StampDragBegin.Raise(this);
        Carry(position);
    }

    protected static void Carry(Vector2 position) => StampOnDrag.Raise(position);

    protected static void LayDown() => StampDragEnd.Raise();

    void Tap(PointerData data)
    {
        if (!data.IsNearPress)
            return;
        // The drawer may still roll, and would take the chosen one out of sight.
        PulledOut.Tell();
        SelectMe();
        taken.Raise();
    }

    void WaitAndActivate()
    {
        if (currentStamp != this)
            return;
        _SelectedAnimation?.Cancel();
        var picture = imageComponent.Transform;
        _SelectedAnimation = Tween.Value(picture.Object, 0, MathF.Tau, 2, time =>
            picture.LocalAngle = WobbleAngle * MathF.Sin(time)).PingPong();
    }

    void OnAnyStampSelected(StampController stamp)
    {
        _SelectedAnimation?.Cancel();
        imageComponent.Transform.LocalAngle = 0;
    }
}
