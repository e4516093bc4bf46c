using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Plays videos of the video host, which it knows by their ids there.</summary>
public sealed class VimeoPlayer : Component
{
    bool hasFailed;

    /// <summary>Shows the picture; it lies on this object or below it.</summary>
    public required VideoPlayer video;

    /// <summary>The length is known and the first picture stands.</summary>
    public event Action? MetadataLoaded;

    public event Action? EndReached;
    public event Action<VideoPlayer, string>? Failed;

    public bool IsLoaded { get; private set; }

    public bool IsPlaying => video.Exists() && video.IsPlaying;

    /// <summary>From 0 to 1.</summary>
    public float Progress => Duration > 0 ? video.Time / Duration : 0;

    /// <summary>Seconds.</summary>
    public float Duration => video.Exists() ? video.Length : 0;

    protected override void OnCreate()
    {
        video.Failed += Fail;
        video.EndReached += End;
    }

    public void Load(string? vimeoId) => Run(VideoSource.Find(vimeoId, LoadLink));

    /// <summary>Opens a file, or an address that needs no asking.</summary>
    public void LoadLink(string? link)
    {
        if (link == null)
            Fail(video, "The video host has no file that can be played.");
        else
            Run(Open(link));
    }

    public void Play()
    {
        if (IsLoaded)
            video.Play();
    }

    public void Pause() => video.Pause();

    /// <summary>Moves to a share of the length.</summary>
    public void Seek(float share) => video.Time = Duration * share;

    IEnumerator<Wait> Open(string link)
    {
        video.Source = link;
        video.Prepare();
        yield return Wait.Until(() => video.IsPrepared);
        IsLoaded = true;
        MetadataLoaded.Raise();
    }

    void Fail(VideoPlayer source, string message)
    {
        hasFailed = true;
        Failed.Raise(source, message);
    }

    /// <summary>A broken video ends at once, which is no end worth telling.</summary>
    void End(VideoPlayer source)
    {
        if (!hasFailed)
            EndReached.Raise();
    }
}
