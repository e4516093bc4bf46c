using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Lets all figures on its object stand still at the end of an activity.</summary>
public sealed class DisableSkeletalAnimationsOnTransition : Component
{
    protected override void OnStart()
    {
        GameController.gameCompleted += Disable;
        ReadalongBookEvents.bookCompleted += Disable;
    }

    protected override void OnDestroy()
    {
        GameController.gameCompleted -= Disable;
        ReadalongBookEvents.bookCompleted -= Disable;
    }

    public void Disable()
    {
        foreach (var figure in Object.FindAll<SkeletonGraphic>())
            figure.TimeScale = 0;
    }
}
