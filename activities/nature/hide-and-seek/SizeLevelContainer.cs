using Engine;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Makes the landscape as wide as the level wants it.</summary>
public sealed class SizeLevelContainer : Component
{
    protected override void OnCreate() => HideAndSeekGameController.gameLevelSetupCompleted += Resize;

    void Resize(HideAndSeekLevel level) => Transform.Size = new(level.levelWidth, Transform.Height);
}
