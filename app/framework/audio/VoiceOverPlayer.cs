/*
 * Speaks lines through one source, so each new line cuts off the one before. VoiceOverAsset runs
 * its session as a coroutine on this component, and the session calls Play for each line in its
 * queue.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

public interface IVoiceOverPlayer
{
    SoundClip? CurrentClip { get; }
    void StartupCoroutine(IEnumerator<Wait> routine);
    void Play(AudioClipAssetBase asset, VoPlaybackSession? session = null);
    void Stop();
}

/// <summary>Speaks one line at a time.</summary>
public sealed class VoiceOverPlayer : Component, IVoiceOverPlayer
{
    public AudioSource? _voiceOverPlayer;

    VoPlaybackSession? _currentSession;

    public SoundClip? CurrentClip => _voiceOverPlayer!.Clip;

    public bool IsSpeaking => _voiceOverPlayer!.IsPlaying;

    public void StartupCoroutine(IEnumerator<Wait> routine) => Run(routine);

    public void Play(AudioClipAssetBase asset, VoPlaybackSession? session = null)
    {
        var clip = asset.GetNextClipInOrder();
        if (_currentSession != null)
            Stop();
        if (clip == null)
            return;
        // The sound banks speak through sources of their own, which stopping this one would not
        // silence.
        Scenes.FindAll<SoundController>().ForEach(bank => bank.StopVoiceOver());
        // From its start, also when the same line is under way.
        _voiceOverPlayer!.Stop();
        _voiceOverPlayer.Clip = clip;
        _voiceOverPlayer.Play();
        _currentSession = session ?? _currentSession;
    }

    public void Stop()
    {
        _currentSession?.Interrupt();
        _currentSession = null;
        _voiceOverPlayer!.Stop();
        // With the clip gone, CurrentClip no longer matches what a waiting session last spoke, so
        // that session ends instead of going on to its next line.
        _voiceOverPlayer.Clip = null;
    }
}
