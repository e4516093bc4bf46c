using Engine;

namespace QUIB.Framework;

/// <summary>Starts a figure with several animations at once, each on a track of its own.</summary>
public sealed class PlayAnimationLayered : Component
{
    public List<string> animationClips = [];
    public bool loop;

    protected override void OnStart()
    {
        for (var track = 0; track < animationClips.Count; track++)
            Get<SkeletonGraphic>()?.AnimationState?.SetAnimation(track, animationClips[track], loop);
    }
}
