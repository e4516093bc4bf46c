using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>The music, and the knock of wood on wood.</summary>
public sealed class StackingBlocksSoundbank : SoundController
{
    /// <summary>The squared speed from which on a knock is as loud as it gets.</summary>
    const float HardestKnock = 2000;

    public MusicAsset _Music = new("stacking/music") { isLooping = true };
    public SFXAsset _collisionSFXAsset = new("stacking/knock1", "stacking/knock2", "stacking/knock3", "stacking/knock4");

    protected override void StartListening()
    {
        base.StartListening();
        StackingBlocksSceneController.started += SceneStarted;
        StackingBlocksBlock.blockCollision += BlocksCollision;
    }

    protected override void StopListening()
    {
        base.StopListening();
        StackingBlocksSceneController.started -= SceneStarted;
        StackingBlocksBlock.blockCollision -= BlocksCollision;
        _Music.Stop();
    }

    void SceneStarted() => _Music.Play(1);

    void BlocksCollision(float velocity) => _collisionSFXAsset.Play(Math.Clamp(velocity / HardestKnock, 0, 1));
}
