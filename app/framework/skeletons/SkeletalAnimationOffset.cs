using Engine;

namespace QUIB.Framework;

/// <summary>Lets copies of one figure move out of step.</summary>
public sealed class SkeletalAnimationOffset : Component
{
    /// <summary>How far into its animation a figure may begin, from 0 to 1.</summary>
    public float offsetAmount = 1;

    public float newSpeed = 1;

    protected override void OnStart()
    {
        if (Get<SkeletonGraphic>()?.AnimationState is not { } state)
            return;
        if (offsetAmount > 0 && state.GetCurrent(0) is { } entry)
            entry.Time = Game.Chance.NextSingle() * entry.EndTime * offsetAmount;
        state.TimeScale = newSpeed;
    }
}
