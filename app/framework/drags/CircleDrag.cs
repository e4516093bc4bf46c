using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Something that a finger turns by going round it, like a dial, a wheel or a spoon in a bowl:
/// <c>dial.Touchable().With&lt;CircleDrag&gt;(it => it.TurnsAlong = true)</c>.
/// </summary>
public sealed class CircleDrag : Component, IBeginDrag, IDrag, IEndDrag
{
    PointerData? finger;
    Vector2? last;

    /// <summary>Turns the object itself under the finger.</summary>
    public bool TurnsAlong;

    /// <summary>Where the middle is, and how flat the round is seen, as in a bowl; the object itself when not set.</summary>
    public SceneObject? Around;

    /// <summary>Nearer to the middle a tremble would be half a round. In units of what holds <see cref="Around"/>.</summary>
    public float LeastDistance = 30;

    /// <summary>Degrees since the last event, against the clock.</summary>
    public event Action<float>? Turned;

    public event Action? Began;
    public event Action? Ended;

    public bool IsHeld => finger != null;

    /// <summary>From the middle to the finger, of length 1.</summary>
    public Vector2 Direction => Vector2.Normalize(last ?? Vector2.UnitY);

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        finger = pointer;
        last = null;
        Began.Raise();
        Follow(pointer.PressPosition);
    }

    void IDrag.OnDrag(PointerData pointer)
    {
        // What was turned stays so.
        if (!pointer.IsCancelled)
            Follow(pointer.Position);
    }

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
        var middle = (Around.OrNone() ?? Object).Transform;
        var arm = middle.Parent!.FromScreen(place) - new Vector2(middle.LocalX, middle.LocalY);
        if (arm.Length() < LeastDistance)
            return;
        var before = last ?? arm;
        last = arm;
        if (before != arm)
            Turn(before.DegreesTo(arm));
    }

    void Turn(float degrees)
    {
        if (TurnsAlong)
            Transform.LocalAngle += degrees;
        Turned.Raise(degrees);
    }
}
