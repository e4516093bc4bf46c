/*
 * Hands its clips to a MusicPlayer, which Play looks up and keeps for later calls. Before the
 * first Play, Stop and SetVolume do nothing and GetVolume gives 1. An asset without clips returns
 * early, so music under way goes on.
 */
namespace QUIB.Framework;

/// <summary>Music; one piece plays at a time.</summary>
public sealed class MusicAsset(params string[] sounds) : AudioClipAssetBase(sounds)
{
    MusicPlayer? _MusicPlayer;

    public override bool isLooping { get; set; }

    public override AudioType AudioType => AudioType.Music;

    public override IPlaybackSession Play(float volume = 1)
    {
        if (AudioFiles.Count == 0)
        {
            Engine.Log.Error($"{Name} asset does not contain any audioclips");
            return new BasicPlaybackSession();
        }
        _MusicPlayer = Find(_MusicPlayer);
        // Set on each play, because the pieces share one source and would otherwise inherit the
        // loop setting of the piece before.
        _MusicPlayer?.LoopMusic(isLooping);
        _MusicPlayer?.Play(this);
        return new BasicPlaybackSession();
    }

    /// <summary>Silences whatever music plays.</summary>
    public override void Stop() => _MusicPlayer?.Stop();

    public float GetVolume() => _MusicPlayer?.GetVolume() ?? 1;

    public void SetVolume(float volume) => _MusicPlayer?.SetVolume(volume);
}
