namespace QUIB.Activities.Firetruck;

/// <summary>Odrey peeps out of a bush, and jumps out when somebody has found her.</summary>
public sealed class FiretruckOdreyBush : FiretruckCollectible
{
    public override void Play()
    {
        anim!.AnimationState?.PlayOnce(animName, "Wave");
        OdreyInteract();
    }

    public override void Init() => PlayAnimation("Idle_InBush", loop: true);
}
