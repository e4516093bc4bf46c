using Engine;

namespace QUIB.Framework;

/// <summary>A figure that is part of the interface.</summary>
public class AnimatedSkeletalUI : SkeletalAnimationWrapper
{
    /// <summary>The one on the own object when none is set.</summary>
    public SkeletonGraphic? skeletonGraphic;

    protected override void OnEnable() => skeletonGraphic = Bind(skeletonGraphic);
}
