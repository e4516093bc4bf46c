using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Something that a finger turns by going round it, like a dial, a wheel or a spoon in a bowl:
/// <c>dial.Touchable().With&lt;CircleDrag&gt;(it => it.TurnsAlong = true)</c>.
/// </summary>
public sealed class CircleDrag : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Near the middle a tremble would be half a round.</summary>
    const float LeastDistance = 30;

    PointerData? finger;
    Vector2? last;

    /// <summary>Turns the object itself under the finger.</summary>
    public bool TurnsAlong;

    /// <summary>Degrees since the last event, against the clock.</summary>
    public event Action<float>? Turned;

    public event Action? Began;
    public event Action? Ended;

    public bool IsHeld => finger != null;

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        finger = pointer;
        last = null;
        Follow(pointer.PressPosition);
        Began.Raise();
    }

    void IDrag.OnDrag(PointerData pointer) => Follow(pointer.Position);

    void IEndDrag.OnEndDrag(PointerData pointer) => LetGo();

    protected override void OnDisable() => LetGo();

    void LetGo()
    {
        if (finger == null)
            return;
        finger = null;
        Ended.Raise();
    }

    void Follow(Vector2 place)
    {
        var arm = place - Camera.Showing(Object).ToScreen(Transform.Position);
        if (arm.Length() < LeastDistance)
            return;
        if (last is { } before)
            Turn(before.DegreesTo(arm));
        last = arm;
    }

    void Turn(float degrees)
    {
        if (TurnsAlong)
            Transform.LocalAngle += degrees;
        Turned.Raise(degrees);
    }
}
