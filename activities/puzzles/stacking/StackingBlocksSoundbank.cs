using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>The music, and the knock of wood on wood.</summary>
public sealed class StackingBlocksSoundbank : SoundController
{
    /// <summary>The squared speed from which on a knock is as loud as it gets.</summary>
    const float HardestKnock = 2000;

    /// <summary>Knocks closer together than this are heard as one.</summary>
    const double SecondsOfAKnock = 0.06;

    double lastKnock;
    float lastLoudness;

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
        _Music.Stop();
    }

    void SceneStarted() => _Music.Play(1);

    /// <summary>
    /// In a heap many blocks hit each other at once. Only the hardest are heard, or they would drown the voices.
    /// </summary>
    void BlocksCollision(float velocity)
    {
        var loudness = Math.Clamp(velocity / HardestKnock, 0, 1);
        if (Game.Time - lastKnock < SecondsOfAKnock && loudness <= lastLoudness)
            return;
        (lastKnock, lastLoudness) = (Game.Time, loudness);
        _collisionSFXAsset.Play(loudness);
    }
}
