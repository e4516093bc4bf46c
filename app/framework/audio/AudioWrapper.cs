/*
 * Plays sources that callers hand in and remembers the one last started by PlayVO, so that a new
 * voice can stop the old one. Play starts a source without making it the voice. StopAllAudios goes
 * by a list filled once in OnStart, so sources added later are not in it.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>A sound bank that plays the sources placed under it, with one voice at a time.</summary>
public class AudioWrapper : SoundController
{
    protected AudioSource? currentVOSource
    {
        get => _currentVoiceOverSource;
        set => _currentVoiceOverSource = value;
    }

    protected List<AudioSource> allAudioSources = [];

    protected override void OnStart()
    {
        base.OnStart();
        allAudioSources = Object.FindAll<AudioSource>();
    }

    public void Play(AudioSource? source) => source.OrNone()?.Play();

    public void PlayVO(AudioSource? source)
    {
        if (!source.Exists())
            return;
        Stop(currentVOSource);
        source.Play();
        currentVOSource = source;
    }

    public void Stop(AudioSource? source)
    {
        if (!source.Exists())
            return;
        source.Stop();
        if (source == currentVOSource)
            currentVOSource = null;
    }

    public void Replay(AudioSource? source)
    {
        if (!source.Exists())
            return;
        // Asked before Stop, which clears currentVOSource for the voice; asked afterwards, a
        // replayed voice would start as a plain sound.
        var isVoice = source == currentVOSource;
        Stop(source);
        if (isVoice)
            PlayVO(source);
        else
            Play(source);
    }

    public void StopAllAudios()
    {
        foreach (var source in allAudioSources)
        {
            if (source.IsPlaying)
                source.Stop();
        }
    }
}
