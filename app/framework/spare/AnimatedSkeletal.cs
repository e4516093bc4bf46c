using Engine;

namespace QUIB.Framework;

/// <summary>A figure that stands in the world.</summary>
public class AnimatedSkeletal : SkeletalAnimationWrapper
{
    /// <summary>The one on the own object when none is set.</summary>
    public SkeletonGraphic? skeletonAnimation;

    protected override void OnEnable() => skeletonAnimation = Bind(skeletonAnimation);
}
