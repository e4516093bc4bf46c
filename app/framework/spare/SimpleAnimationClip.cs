/*
 * Ties a figure's animations to a stretch of a sequence: the track turns a clip into a behaviour,
 * which reads names and loop flags from that clip when it starts and stops.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Lets a figure play one animation during the clip and another after it.</summary>
public sealed class SimpleAnimationClip : SequenceClip
{
    public required SkeletalAnimationWrapper animator;
    public string playString = "";
    public bool playLoop;
    public string pauseString = "";
    public bool pauseLoop;
}

public sealed class SimpleAnimationTrack(string name = "") : SequenceTrack(name)
{
    /// <summary>
    /// The cast throws for any other kind of clip.
    /// </summary>
    public override SequenceBehaviour CreateBehaviour(SequenceClip clip) =>
        new SimpleAnimationBehaviour((SimpleAnimationClip)clip);
}

public sealed class SimpleAnimationBehaviour(SimpleAnimationClip clip) : SequenceBehaviour
{
    protected override void OnClipStart() => clip.animator.PlayAnimation(clip.playString, clip.playLoop);

    /// <summary>
    /// Plays whatever isStillPlaying says; with a blank name the wrapper only logs an error, and
    /// the first animation stays.
    /// </summary>
    protected override void OnClipStop(bool isStillPlaying) => clip.animator.PlayAnimation(clip.pauseString, clip.pauseLoop);
}
