/*
 * Sets the animation its SkeletonGraphic shows; no return to idle is queued here.
 */
using Engine;

namespace QUIB.Activities.Planting;

public sealed class OldrikController : Component
{
    public void PlayIdleAnimation() => Show("idle");

    public void PlayWaveAnimation() => Show("wave");

    public void Snort() => Show("snort");

    void Show(string animation) => Get<SkeletonGraphic>()!.AnimationName = animation;
}
