using Engine;

namespace QUIB.Framework;

/// <summary>Plays an animation again and again, with a rest in between.</summary>
public sealed class PeriodicAnimation : Component
{
    public string animationName = "";
    public float interval = 2;
    public SkeletalAnimationAction? skeletonAnimation;

    protected override void OnStart() => Repeat(interval, ReplayAnimation);

    public void ReplayAnimation() => skeletonAnimation!.PlayAnimation(animationName);
}
