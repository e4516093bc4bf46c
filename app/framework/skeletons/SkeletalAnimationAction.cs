using Engine;

namespace QUIB.Framework;

/// <summary>Plays a figure's animations by name, one at once or several in a row.</summary>
public sealed class SkeletalAnimationAction : Component
{
    public SkeletonGraphic? mySkeleton;
    public bool loop;

    /// <summary>Queues an animation at the start.</summary>
    public bool queueAnimation;

    public string queueAnimationName = "";

    /// <summary>Seconds from the beginning of the animation before to the queued one.</summary>
    public float queueDelay = 0.5f;

    AnimationState? State => (mySkeleton ??= Get<SkeletonGraphic>())?.AnimationState;

    protected override void OnStart()
    {
        if (queueAnimation)
            State?.AddAnimation(0, queueAnimationName, loop, queueDelay);
    }

    public void PlayAnimation(string clipName) => State?.SetAnimation(0, clipName, loop);

    public void PlayAnimation(string clipName, bool looping)
    {
        loop = looping;
        PlayAnimation(clipName);
    }

    public void QueueAnimation(string clipName) => State?.AddAnimation(0, clipName, loop: false, queueDelay);

    public void QueueAnimationLooped(string clipName) => State?.AddAnimation(0, clipName, loop: true, queueDelay);

    /// <summary>Plays one after the other; the last one may go on for ever. A single one waits for what plays now.</summary>
    public void PlayAnimationSequence(IReadOnlyList<string> animations, bool loopEnd)
    {
        for (var i = 0; i < animations.Count; i++)
        {
            if (i == animations.Count - 1)
                State?.AddAnimation(0, animations[i], loopEnd);
            else if (i == 0)
                State?.SetAnimation(0, animations[i], loop: false);
            else
                State?.AddAnimation(0, animations[i], loop: false);
        }
    }
}
