/*
 * Draws a random looping animation on creation and again at each disabling, so the next one is
 * already set when the figure reappears.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Gives a figure another of its animations each time it appears.</summary>
public sealed class AutoSkeletalAnimationOnEnable : Component
{
    public List<string> _AnimationNames = [];

    SkeletonGraphic? _Animator;

    protected override void OnCreate()
    {
        _Animator = Get<SkeletonGraphic>();
        Pick();
    }

    protected override void OnDisable() => Pick();

    void Pick()
    {
        // An empty list has no index to draw, so the figure is left as it is.
        if (_Animator == null || _AnimationNames.Count == 0)
            return;
        _Animator.Initialise(overwrite: true);
        _Animator.AnimationState?.SetAnimation(0, _AnimationNames[Game.Chance.Next(_AnimationNames.Count)], loop: true);
    }
}
