using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// A part that reaches from where it hangs to something else, such as a cable to its hook:
/// <c>cable.With&lt;StretchesTo&gt;(it => it.Target = hook)</c>. Its picture hangs down from its upper end.
/// </summary>
public sealed class StretchesTo : Component
{
    public SceneObject? Target;

    /// <summary>Turns the target along, as a rope turns what hangs on it.</summary>
    public bool TurnsTarget;

    protected override void OnCreate() => Transform.Pivot = new(0.5f, 1);

    protected override void OnLateFrame()
    {
        if (!Target.Exists() || Transform.Parent is not { } space)
            return;
        var end = space.ToLocal(Target.Transform.Position);
        var way = new Vector2(end.X - Transform.LocalX, end.Y - Transform.LocalY);
        Transform.Size = Transform.Size with { Y = way.Length() / Transform.LocalScale.Y };
        Transform.LocalAngle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 90;
        if (TurnsTarget)
            Target.Transform.Angle = Transform.Angle;
    }
}
