/*
 * Puts an engine source behind IAudioSource for the music and effect players. The members reach it
 * through Source, which looks it up on first use and keeps it. Where the object has none, each
 * access logs an error, reads give null, 0 or false, and writes and plays do nothing.
 */
using Engine;

namespace QUIB.Framework;

public interface IAudioSource
{
    SoundClip? Clip { get; set; }
    float Volume { get; set; }
    bool IsPlaying { get; }
    void PlayAndSetClip(SoundClip? clip);
    void PlayOneShot(SoundClip? clip);
    void PlayOneShot(SoundClip? clip, float volume);
    void Stop();
}

/// <summary>The engine's source on the same object, as the players of sound assets use it.</summary>
public sealed class AudioSourceWrapper : Component, IAudioSource
{
    public AudioSource? _audioSource;

    public SoundClip? Clip
    {
        get => Source?.Clip;
        set
        {
            if (Source is { } source)
                source.Clip = value;
        }
    }

    public float Volume
    {
        get => Source?.Volume ?? 0;
        set
        {
            if (Source is { } source)
                source.Volume = value;
        }
    }

    public bool IsPlaying => Source?.IsPlaying == true;

    AudioSource? Source
    {
        get
        {
            _audioSource ??= Get<AudioSource>();
            if (_audioSource == null)
                Log.Error($"Can't find audio source ({Object.Path})");
            return _audioSource;
        }
    }

    public void PlayAndSetClip(SoundClip? clip)
    {
        // The clip has to be in place first, because Play starts what the source holds.
        Clip = clip;
        Source?.Play();
    }

    public void PlayOneShot(SoundClip? clip) => Source?.PlayOneShot(clip);

    public void PlayOneShot(SoundClip? clip, float volume) => Source?.PlayOneShot(clip, volume);

    public void Stop()
    {
        Source?.Stop();
        // A stopped source holds no clip, so it needs a new one before it can play again.
        Clip = null;
    }
}
