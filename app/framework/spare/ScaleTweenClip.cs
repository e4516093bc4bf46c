using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Lets an object grow or shrink between the scales of two others, counted from its own.</summary>
public sealed class ScaleTweenClip : SequenceClip
{
    public required SceneObject objectTransform;
    public required SceneObject startScaleReference;
    public required SceneObject endScaleReference;
    public required Curve curve;
}

public sealed class ScaleTweenTrack(string name = "") : SequenceTrack(name)
{
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) => new ScaleTweenBehaviour((ScaleTweenClip)clip);
}

public sealed class ScaleTweenBehaviour(ScaleTweenClip clip) : SequenceBehaviour
{
    /// <summary>The object's own scale, as it was when the clip began.</summary>
    public Vector3 RelativeScale { get; private set; } = clip.objectTransform.Transform.LocalScale;

    protected override void OnClipStart() => RelativeScale = clip.objectTransform.Transform.LocalScale;

    protected override void OnPrepare(float time)
    {
        var (from, to) = (clip.startScaleReference.Transform.LocalScale, clip.endScaleReference.Transform.LocalScale);
        clip.objectTransform.Transform.LocalScale = Vector3.Lerp(from, to, clip.curve.At(time / clip.Length)) * RelativeScale;
    }
}
