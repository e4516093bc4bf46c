using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// The base of every sound bank. A bank listens from its creation, so it hears what games say in their start steps, and it acts
/// at once on the sources that it is given.
/// </summary>
public abstract class SoundController : BehaviourSingleton<SoundController>
{
    protected AudioSource? _currentVoiceOverSource;

    /// <summary>A line is heard, or about to be.</summary>
    public virtual bool IsSpeaking => _currentVoiceOverSource.OrNone() is { IsPlaying: true };

    public static bool IsAnybodySpeaking => Scenes.FindAll<SoundController>().Exists(bank => bank.IsSpeaking);

    /// <summary>Whether it is one of this speaker, whose lines hang from their <see cref="Mouth"/>.</summary>
    public bool Speaks(string who) => IsSpeaking && _currentVoiceOverSource!.Object.Parent!.Name == who;

    /// <summary>Holds all that somebody says.</summary>
    protected static SceneObject Mouth(SceneObject bank, string who) => bank.FindChild(who) ?? bank.Child(who);

    protected override void OnCreate()
    {
        base.OnCreate();
        StartListening();
    }

    protected override void OnDestroy() => StopListening();

    protected virtual void StartListening()
    {
        AppController.sceneLoadStarted += OnSceneLoadStarted;
        AppController.sceneReadyForTransition += OnSceneLoadCompleted;
    }

    protected virtual void StopListening()
    {
        AppController.sceneLoadStarted -= OnSceneLoadStarted;
        AppController.sceneReadyForTransition -= OnSceneLoadCompleted;
    }

    protected virtual void OnSceneLoadStarted(string scene) { }

    protected virtual void OnSceneLoadCompleted(string scene) { }

    /// <summary>Plays a source. Its own volume is multiplied by the given one unless told otherwise.</summary>
    public void PlayAudio(AudioSource? audioSource, float volume = 1, float delay = 0, bool isVolumeMultiplicative = true)
    {
        var source = Checked(audioSource, "PlayAudio");
        source.Volume = isVolumeMultiplicative ? source.Volume * volume : volume;
        source.PlayDelayed(delay);
    }

    public void PlayRandomAudio(AudioSource?[]? audioSources) =>
        PlayAudio(Pick(audioSources, "PlayRandom"));

    public void PlayRandomAudio(AudioSource?[]? audioSources, float delay) =>
        PlayAudio(Pick(audioSources, "PlayRandomAudio"), 1, delay);

    public void PauseAudio(AudioSource? audioSource) => Checked(audioSource, "PauseAudio").Pause();

    public void ResumeAudio(AudioSource? audioSource) => Checked(audioSource, "ResumeAudio").Resume();

    public void StopAudio(AudioSource? audioSource) => Checked(audioSource, "StopAudio").Stop();

    /// <summary>Fades the source out, then stops it.</summary>
    public void StopAudio(AudioSource? audioSource, float smoothStopTime) =>
        Checked(audioSource, "StopAudio").FadeOut(smoothStopTime);

    public void StopAudio(AudioSource?[]? audioSources)
    {
        foreach (var source in Checked(audioSources, "StopAudio"))
            StopAudio(source);
    }

    public void StopAudio(AudioSource?[]? audioSources, float smoothStopTime)
    {
        foreach (var source in Checked(audioSources, "StopAudio"))
            StopAudio(source, smoothStopTime);
    }

    public void ReplayAudio(AudioSource? audioSource)
    {
        Checked(audioSource, "ReplayAudio").Stop();
        PlayAudio(audioSource);
    }

    /// <summary>Fades every wrapped source on an object and below it; on the bank itself when none is given.</summary>
    public void FadeAllSounds(float targetVolume, float fadeTime, SceneObject? parent = null)
    {
        foreach (var wrapper in (parent ?? Object).FindAll<AudioSourceController>())
            wrapper.Fade(targetVolume, fadeTime);
    }

    public void FadeAllSoundsDown(float fadeTime = 1, SceneObject? parent = null) => FadeAllSounds(0, fadeTime, parent);

    public void FadeAllSoundsUp(float fadeTime = 1, SceneObject? parent = null) => FadeAllSounds(1, fadeTime, parent);

    /// <summary>Speaks a line; only one speaks at a time.</summary>
    public virtual void PlayVoiceOver(AudioSource? audioSource)
    {
        var source = Checked(audioSource, "PlayVoiceOver");
        StopVoiceOver();
        PlayAudio(source);
        _currentVoiceOverSource = source;
    }

    public void StopVoiceOver()
    {
        _currentVoiceOverSource.OrNone()?.Stop();
        _currentVoiceOverSource = null;
    }

    public void StopVoiceOver(float smoothStopTime)
    {
        _currentVoiceOverSource.OrNone()?.FadeOut(smoothStopTime);
        _currentVoiceOverSource = null;
    }

    public bool IsAudioPlaying(AudioSource? audioSource) => Checked(audioSource, "IsAudioPlaying").IsPlaying;

    public bool IsAudioPlaying(AudioSource?[]? audioSources) =>
        Array.Exists(Checked(audioSources, "IsAudioPlaying"), IsAudioPlaying);

    AudioSource Pick(AudioSource?[]? sources, string operation) =>
        Checked(sources, operation)[Game.Chance.Next(sources!.Length)]!;

    static AudioSource Checked(AudioSource? audioSource, string operation) => audioSource.OrNone()
        ?? throw new ArgumentNullException(nameof(audioSource),
            $"[SoundController.{operation}]: The AudioSource object is null.");

    static AudioSource?[] Checked(AudioSource?[]? audioSources, string operation)
    {
        if (audioSources == null)
            throw new ArgumentNullException(nameof(audioSources),
                $"[SoundController.{operation}]: The AudioSource array object is null.");
        if (audioSources.Length == 0)
            throw new ArgumentException($"[SoundController.{operation}]: The AudioSource array object is empty.");
        return audioSources;
    }
}
