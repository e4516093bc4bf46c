using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Wraps one source and reports, once per play-through, that its sound has come to the end.</summary>
public class AudioSourceController : StandardController
{
    public AudioSource? AudioSource;

    /// <summary>So many seconds before its end a sound counts as over.</summary>
    public float EndAudioTolerance = 0.05f;

    public event Action? OnAudioCompleted;

    public bool IsPlaying => AudioSource.Exists() && AudioSource.IsPlaying;

    public float AudioPlaybackTime
    {
        get => AudioSource!.Position;
        set => AudioSource!.Position = value;
    }

    public float AudioClipVolume
    {
        get => AudioSource!.Volume;
        set => AudioSource!.Volume = value;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SetupProps();
    }

    protected override void SetupProps()
    {
        base.SetupProps();
        AudioSource ??= Get<AudioSource>();
    }

    protected override void OnFrame()
    {
        if (!AudioSource.Exists() || AudioSource.Clip is not { } clip)
            return;
        // A source that ended between two frames still rests at the clip's end, so no end is missed.
        if (AudioSource.Position < clip.Length - EndAudioTolerance)
            return;
        OnAudioComplete();
        AudioSource.Stop();
    }

    public void Play() => AudioSource!.Play();

    public void Pause() => AudioSource!.Pause();

    public void FadeDown(float fadeTime = 1) => AudioSource!.FadeOut(fadeTime);

    public void FadeUp(float fadeTime = 1) => AudioSource!.FadeIn(fadeTime);

    public void Fade(float targetVolume, float fadeTime) => AudioSource!.FadeToTarget(targetVolume, fadeTime);

    public void OnAudioComplete() => OnAudioCompleted.Raise();
}
