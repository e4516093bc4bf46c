using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets an item of a drawer be pulled out: <c>stamp.With&lt;DragViewport&gt;(it => it.WayOut = new(50, 0))</c>, then
/// <see cref="Pulled"/>. All other drags on the item move the scroll view around it.
/// </summary>
public class DragViewport : Component
{
    /// <summary>A finger that goes so much farther along the drawer than an item has to be pulled only wants to scroll…</summary>
    const float ScrollsFrom = 2;

    /// <summary>…unless it also goes out: the way to a far corner of the page is steep, but not so steep.</summary>
    const float Steepest = 4;

    ScrollView? _ScrollRect;
    bool _IsControllingViewport;
    bool onlyScrolls;

    /// <summary>How far a finger has to pull, and which way, in pixels of the screen. Without it, the game decides.</summary>
    public Vector2 WayOut;

    /// <summary>Now is the time for <see cref="PointerData.HandTo"/>, to give the finger something new to hold.</summary>
    public event Action<PointerData>? Pulled;

    protected override void OnCreate()
    {
        if (!FindScroller())
        {
            Log.Error(Object.Name + " is not within a ScrollRect.");
            Destroy();
            return;
        }
        (Object.Find<EventTrigger>() ?? Object.Add<EventTrigger>())
            .On(PointerKind.BeginDrag, Begin).On(PointerKind.Drag, Drag).On(PointerKind.EndDrag, PassEnd);
    }

    /// <summary>The drawer no longer follows this drag.</summary>
    public virtual void TurnOff() => _IsControllingViewport = false;

    public virtual void TurnOn() => _IsControllingViewport = true;

    protected virtual bool FindScroller() => (_ScrollRect = Object.FindAbove<ScrollView>()) != null;

    protected virtual void PassBegin(PointerData pointer) => _ScrollRect!.OnBeginDrag(pointer);

    protected virtual void PassDrag(PointerData pointer) => _ScrollRect!.OnDrag(pointer);

    protected virtual void PassEnd(PointerData pointer) => _ScrollRect!.OnEndDrag(pointer);

    void Begin(PointerData pointer)
    {
        TurnOn();
        onlyScrolls = false;
        PassBegin(pointer);
    }

    void Drag(PointerData pointer)
    {
        if (!_IsControllingViewport)
            return;
        PassDrag(pointer);
        if (WayOut == Vector2.Zero || onlyScrolls)
            return;
        var needed = WayOut.Length();
        var way = pointer.Position - pointer.PressPosition;
        var outward = Vector2.Dot(way, WayOut / needed);
        var along = (way - WayOut / needed * outward).Length();
        // Who goes down beside an upright drawer may still be on the way to the lower end of the page.
        var isDownBesideIt = WayOut.Y == 0 && way.Y < 0;
        onlyScrolls = !isDownBesideIt && along > needed * ScrollsFrom && along > outward * Steepest;
        if (onlyScrolls || outward <= needed)
            return;
        TurnOff();
        PulledOut.Tell();
        Pulled.Raise(pointer);
    }
}
