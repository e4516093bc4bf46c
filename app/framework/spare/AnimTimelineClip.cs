/*
 * Ties a figure's animations to a tween clip: the track makes a behaviour for each clip, which
 * plays playString when the clip starts and pauseString when it stops.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Moves a figure that plays one animation on its way and another when it is there.</summary>
public sealed class AnimTimelineClip : TimelineTweenClip
{
    public string playString = "";
    public bool playLoop = true;
    public string pauseString = "";
    public bool pauseLoop = true;
    public SkeletalAnimationWrapper? animator;
}

public sealed class AnimTimelineTrack(string name = "") : TimelineTweenTrack(name)
{
    /// <summary>
    /// The cast throws for any other kind of clip, so this track must hold only AnimTimelineClip.
    /// </summary>
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) => new AnimTimelineBehaviour((AnimTimelineClip)clip);
}

public sealed class AnimTimelineBehaviour(AnimTimelineClip clip) : TimelineTweenBehaviour(clip)
{
    protected override void OnClipStart() => clip.animator.OrNone()?.PlayAnimation(clip.playString, clip.playLoop);

    protected override void OnClipStop(bool isStillPlaying)
    {
        base.OnClipStop(isStillPlaying);
        // Runs however the clip stops, since isStillPlaying goes only to the base.
        clip.animator.OrNone()?.PlayAnimation(clip.pauseString, clip.pauseLoop);
    }
}
