using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Moves an object along a spline.</summary>
public class SplineTweenClip : SequenceClip
{
    public required Spline spline;
    public required SceneObject tweenTransform;
    public required Curve curve;

    /// <summary>Turns the object along its way.</summary>
    public bool useDirection;

    /// <summary>(-1, 1) and the like for pictures that look to the other side.</summary>
    public Vector2 directionMod = Vector2.One;
}

public class SplineTweenTrack(string name = "") : SequenceTrack(name)
{
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) => new SplineTweenBehaviour((SplineTweenClip)clip);
}

public class SplineTweenBehaviour(SplineTweenClip clip) : SequenceBehaviour
{
    protected override void OnPrepare(float time)
    {
        if (!clip.tweenTransform.Exists() || !clip.spline.Exists())
            return;
        var share = clip.curve.At(time / clip.Length);
        clip.tweenTransform.Transform.Position = clip.spline.PointAt(share);
        if (!clip.useDirection)
            return;
        var way = clip.spline.TangentAt(share);
        clip.tweenTransform.Transform.Angle =
            float.RadiansToDegrees(MathF.Atan2(way.Y * clip.directionMod.Y, way.X * clip.directionMod.X));
    }
}
