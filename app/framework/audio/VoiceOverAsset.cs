using Engine;

namespace QUIB.Framework;

/// <summary>A spoken line. A new one cuts the one before; <c>line.Play().Then(next)</c> speaks one after the other.</summary>
public sealed class VoiceOverAsset(params string[] sounds) : AudioClipAssetBase(sounds)
{
    VoiceOverPlayer? _voiceOverPlayer;
    VoPlaybackSession? _currentSession;

    /// <summary>Speech never loops.</summary>
    public override bool isLooping
    {
        get => false;
        set { }
    }

    public override AudioType AudioType => AudioType.VoiceOver;

    /// <summary>False once somebody else speaks.</summary>
    public bool IsHeard => Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true } voice && voice.CurrentClip == CurrentAudioClip;

    public override VoPlaybackSession Play(float volume = 1)
    {
        _currentSession = new VoPlaybackSession(this);
        _voiceOverPlayer = Find(_voiceOverPlayer);
        _voiceOverPlayer?.StartupCoroutine(_currentSession.StartPlaying());
        return _currentSession;
    }

    /// <summary>Silences whoever speaks.</summary>
    public override void Stop() => _voiceOverPlayer?.Stop();

    /// <summary>Speaks through a source of the caller's own.</summary>
    public void PlayFromCutscene(AudioSource source)
    {
        source.Clip = GetNextClipInOrder();
        source.Play();
    }
}
