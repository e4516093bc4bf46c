/*
 * Plays the next clip of an asset through a single wrapped source, so a new piece replaces the old
 * one. The wrapper must be assigned before the first call.
 */
using Engine;

namespace QUIB.Framework;

public interface IMusicPlayer
{
    void Play(AudioClipAssetBase asset);
    void Stop();
    void LoopMusic(bool loop);
    float GetVolume();
    void SetVolume(float volume);
}

/// <summary>Plays one piece of music at a time.</summary>
public sealed class MusicPlayer : Component, IMusicPlayer
{
    public AudioSourceWrapper? _MusicAudioWrapper;

    IAudioSource? _musicAudioSource;

    IAudioSource Source => _musicAudioSource ??= _MusicAudioWrapper!;

    public void Play(AudioClipAssetBase asset) => Source.PlayAndSetClip(asset.GetNextClipInOrder());

    public void Stop() => Source.Stop();

    public void LoopMusic(bool loop)
    {
        // IAudioSource knows nothing of looping, so this reaches for the engine's source beside
        // the wrapper.
        if (_MusicAudioWrapper!.Get<AudioSource>() is { } source)
            source.Loop = loop;
    }

    public float GetVolume() => Source.Volume;

    public void SetVolume(float volume) => Source.Volume = volume;
}
