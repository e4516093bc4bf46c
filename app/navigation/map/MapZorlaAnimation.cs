using Engine;

namespace QUIB.Framework;

/// <summary>A standing Zorla who jumps for joy now and then.</summary>
public sealed class MapZorlaAnimation : Component
{
    public SkeletonGraphic? mySkeleton;

    protected override void OnStart() => Delay(1, Jump);

    void Jump()
    {
        mySkeleton!.AnimationState!.PlayOnce("Zorla_Jump", "Zorla_Idle");
        Delay(MinMax.Between(4.5f, 7.5f), Jump);
    }
}
