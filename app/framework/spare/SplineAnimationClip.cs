using Engine;

namespace QUIB.Framework;

/// <summary>Moves a figure along a spline, with one animation on the way and another when it is there.</summary>
public sealed class SplineAnimationClip : SplineTweenClip
{
    public SkeletalAnimationWrapper? animator;
    public string playString = "";
    public bool playLoop;
    public string pauseString = "";
    public bool pauseLoop;
}

public sealed class SplineAnimationTrack(string name = "") : SplineTweenTrack(name)
{
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) =>
        new SplineAnimationBehaviour((SplineAnimationClip)clip);
}

public sealed class SplineAnimationBehaviour(SplineAnimationClip clip) : SplineTweenBehaviour(clip)
{
    protected override void OnClipStart() => clip.animator.OrNone()?.PlayAnimation(clip.playString, clip.playLoop);

    protected override void OnClipStop(bool isStillPlaying) =>
        clip.animator.OrNone()?.PlayAnimation(clip.pauseString, clip.pauseLoop);
}
