using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Something in the cab that a finger lifts and moves about. Let go, it flies back to its place.</summary>
public abstract class FiretruckHeld : FiretruckInteractible
{
    /// <summary>How far it leaves its place.</summary>
    const float maxDistance = 384;

    Vector2 startPos;
    bool animating;

    /// <summary>What the finger moves.</summary>
    public required SceneObject container;

    public bool IsHeld { get; private set; }

    protected override bool HasDrag => true;

    protected override void OnStart() => startPos = container.Transform.Anchored;

    public override void BeginDrag(PointerData pointer)
    {
        if (IsHeld || animating)
            return;
        IsHeld = true;
        TellHint();
        Lifted();
    }

    public override void Drag(PointerData pointer)
    {
        if (!IsHeld)
            return;
        var space = container.Parent!.Transform;
        var way = space.FromScreen(pointer.Position) - space.FromScreen(pointer.PressPosition);
        container.Transform.Anchored = startPos + (way.Length() > maxDistance ? Vector2.Normalize(way) * maxDistance : way);
        Shaken();
    }

    public override void EndDrag(PointerData pointer)
    {
        if (!IsHeld)
            return;
        (IsHeld, animating) = (false, true);
        FlyBack(startPos).OnComplete(() => animating = false);
    }

    protected virtual void Lifted()
    {
    }

    protected virtual void Shaken()
    {
    }

    protected abstract Tween FlyBack(Vector2 home);
}
