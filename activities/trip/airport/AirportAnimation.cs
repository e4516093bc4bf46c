using Engine;

namespace QUIB.Activities.Motorhome;

/// <summary>Greets whoever comes to the airport, when it is first seen.</summary>
public sealed class AirportAnimation : Component
{
    const float Seconds = 2;

    public required SkeletonGraphic skeletalUI;
    public required string OnEnableAnim;

    protected override void OnStart()
    {
        skeletalUI.AnimationState!.SetAnimation(0, OnEnableAnim, loop: true).EndTime = Seconds;
        skeletalUI.AnimationState.AddAnimation(0, "idle", loop: true);
    }
}
