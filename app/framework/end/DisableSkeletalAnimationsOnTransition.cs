using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Lets all figures on its object stand still at the end of an activity, until that begins anew.</summary>
public sealed class DisableSkeletalAnimationsOnTransition : Component
{
    readonly List<(SkeletonGraphic Figure, float Speed)> still = [];

    protected override void OnStart()
    {
        GameController.gameCompleted += Disable;
        ReadalongBookEvents.bookCompleted += Disable;
        GameController.gameStarted += EnableAgain;
        ReadalongBookEvents.bookStarted += EnableAgain;
    }

    public void Disable()
    {
        EnableAgain();
        foreach (var figure in Object.FindAll<SkeletonGraphic>())
        {
            still.Add((figure, figure.TimeScale));
            figure.TimeScale = 0;
        }
    }

    void EnableAgain()
    {
        foreach (var (figure, speed) in still)
            figure.TimeScale = speed;
        still.Clear();
    }
}
