using Engine;

namespace QUIB.Framework;

/// <summary>
/// Plays the animations of one figure and changes its skin. What the figure lacks is logged, and it goes on as it was.
/// </summary>
public abstract class SkeletalAnimationWrapper : Component
{
    protected AnimationState? AnimationState { get; set; }

    protected Skeleton? Skeleton { get; set; }

    /// <summary>The last one that could be played.</summary>
    public string CurrentAnimation { get; private set; } = "";

    /// <param name="endTime">Ends it after so many seconds, also when it loops; 0 for its own end.</param>
    /// <param name="parallelTrack">Plays it once on top of the other one.</param>
    public void PlayAnimation(string animation, bool loop, float endTime = 0, bool parallelTrack = false)
    {
        if (string.IsNullOrWhiteSpace(animation))
        {
            Log.Error("[AnimatedSkeletalWrapper] Animation name can not be empty.");
            return;
        }
        if (AnimationState == null)
        {
            Log.Error("[AnimatedSkeletalWrapper] Animation state can not be empty.");
            return;
        }
        try
        {
            var entry = parallelTrack
                ? AnimationState.SetAnimation(1, animation, false)
                : AnimationState.SetAnimation(0, animation, loop);
            CurrentAnimation = animation;
            if (endTime > 0)
                entry.EndTime = endTime;
        }
        catch (ArgumentException)
        {
            Log.Error($"[AnimatedSkeletalWrapper] Unable to play animation \"{animation}\" on {Object.Name}.");
        }
    }

    public void SetSkin(string skinName)
    {
        if (Skeleton == null)
        {
            Log.Error($"[AnimatedSkeletalWrapper] Unable to set the skin for {Object.Name}: the skeleton is missing.");
            return;
        }
        if (string.IsNullOrWhiteSpace(skinName))
            Log.Error("[AnimatedSkeletalWrapper] The skin name is missing.");
        try
        {
            Skeleton.SetSkin(skinName);
        }
        catch (ArgumentException error)
        {
            Log.Error($"[AnimatedSkeletalWrapper] Unable to set skin \"{skinName}\" for {Object.Name}: {error.Message}");
        }
    }

    /// <summary>Answers the figure to use from now on: the given one, or that on the own object.</summary>
    protected SkeletonGraphic? Bind(SkeletonGraphic? figure)
    {
        figure = figure.OrNone() ?? Get<SkeletonGraphic>();
        if (figure == null)
        {
            Log.Error($"[{GetType().Name}] {Object.Name} has no figure, so its animation state can not be set.");
            return null;
        }
        figure.Initialise();
        (AnimationState, Skeleton) = (figure.AnimationState, figure.Skeleton);
        return figure;
    }
}
