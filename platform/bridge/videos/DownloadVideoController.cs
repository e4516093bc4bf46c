using Engine;
using KVT.VornPlatform.Core;
using Screen = Engine.Screen;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Plays one video: the downloaded file, or else what the video host offers for this screen. It shows the
/// <see cref="Distractor"/> while the video is on its way, and the poster before and after it.
/// </summary>
public class DownloadVideoController : Component
{
    const float WideRatio = 16f / 9;
    const float PosterOutSeconds = 1;
    const float PosterInSeconds = 0.5f;
    const float PanelOutAfter = 0.25f;
    const float PanelOutSeconds = 0.5f;

    bool wasPlaying;
    bool hasFailed;

    /// <summary>The activity whose downloaded file is played; none for other films.</summary>
    string? downloaded;

    /// <summary>The picture has started.</summary>
    public event Action? VideoLoaded;

    public SceneObject? videoSceneObject;
    public VideoPlayer? video;
    public VideoPlayerUI? ui;
    public Distractor? distractor;
    public VideoRescue? rescue;

    /// <summary>Fades by the first canvas group on it or below.</summary>
    public SceneObject? poster;

    /// <summary>Seconds played, seconds in all, and the share from 0 to 1.</summary>
    public event Action<float, float, float>? progressUpdated;

    public event Action? completed;
    public event Action<bool>? playingStateUpdated;

    protected override void OnCreate()
    {
        SetupProps();
        StartListening();
        if (Screen.Ratio > WideRatio && video.Exists())
            video.Fit = VideoFit.Vertically;
    }

    protected override void OnDestroy() => StopListening();

    protected override void OnFrame()
    {
        if (video.Exists())
            OnVideoProgress(video.Time, video.FrameCount / video.FrameRate);
    }

    /// <summary>A video that the child had paused stays so.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused)
        {
            wasPlaying = video.Exists() && video.IsPlaying;
            Pause();
        }
        else if (wasPlaying)
        {
            Play();
        }
    }

    protected virtual void SetupProps()
    {
        ui ??= Object.Find<VideoPlayerUI>(inactive: true);
        video ??= Object.Find<VideoPlayer>(inactive: true);
        HideVideo();
    }

    protected virtual void StartListening()
    {
        if (ui != null)
        {
            ui.pausePressed += Pause;
            ui.playPressed += Play;
            ui.rewindPressed += Rewind;
            ui.fastForwardPressed += FastForward;
            ui.seeked += SeekPercent;
        }
        if (video != null)
            Follow(video);
    }

    protected virtual void StopListening()
    {
        if (ui != null)
        {
            ui.pausePressed -= Pause;
            ui.playPressed -= Play;
            ui.rewindPressed -= Rewind;
            ui.fastForwardPressed -= FastForward;
            ui.seeked -= SeekPercent;
        }
        if (video == null)
            return;
        video.Failed -= OnVideoError;
        video.PlayingStarted -= OnVideoStarted;
        video.EndReached -= OnVideoComplete;
    }

    void Follow(VideoPlayer player)
    {
        player.Failed += OnVideoError;
        player.PlayingStarted += OnVideoStarted;
        player.EndReached += OnVideoComplete;
    }

    // Loading

    public void QueueVideo(string activityID)
    {
        if (VideoSource.FindFile(activityID) is { } file)
        {
            downloaded = activityID;
            Run(VideoLoaderProcess(file));
            return;
        }
        Log.Info("Not downloaded. loading from vimeo");
        QueueVideoByVimeoId((AppController.Instance!.DataManager.GetActivityDataObject(activityID) as VimeoDataObject)?.VimeoId);
    }

    public void QueueVideoByVimeoId(string? id, string posterUrl = "")
    {
        distractor.OrNone()?.Show();
        Pause();
        Run(VideoSource.Find(id, PlayLink));
    }

    void PlayLink(string? link)
    {
        if (link == null)
        {
            Fail();
            return;
        }
        Log.Info("DownloadVideoController :: Vimeo link detected as " + link);
        Run(VideoLoaderProcess(link));
    }

    /// <summary>Plays a file or an address as soon as it is ready.</summary>
    public IEnumerator<Wait> VideoLoaderProcess(string filePath)
    {
        if (!video.Exists())
        {
            video = videoSceneObject!.Add<VideoPlayer>();
            Follow(video);
        }
        video.Speaker = video.Object.Add<AudioSource>();
        video.Source = filePath;
        video.Prepare();
        while (!video.IsPrepared)
            yield return Wait.Frame;
        video.Speed = 1;
        ShowVideo();
        Play();
    }

    // Playing

    public virtual void Play()
    {
        // While the video host is still being asked there is nothing to open.
        if (video.Exists() && video.Source != "")
            video.Play();
        playingStateUpdated.Raise(true);
    }

    public virtual void Pause()
    {
        video.OrNone()?.Pause();
        playingStateUpdated.Raise(false);
    }

    public virtual void FastForward()
    {
    }

    public virtual void Rewind()
    {
    }

    /// <summary>Moves to a time in milliseconds.</summary>
    public virtual void Seek(int time)
    {
        if (video.Exists())
            video.Time = time / 1000f;
    }

    public virtual void SeekPercent(float percent)
    {
        if (video.Exists())
            video.Time = video.FrameCount / video.FrameRate * percent;
    }

    public virtual void HideVideo() => SetAlpha(0);

    public virtual void ShowVideo() => SetAlpha(1);

    public virtual void FadeVideo(float time)
    {
        if (!video.Exists())
            return;
        ShowVideo();
        Tween.Alpha(video, 0, time);
    }

    void SetAlpha(float alpha)
    {
        if (video.Exists())
            video.Alpha = alpha;
    }

    // What the player reports

    protected virtual void OnVideoProgress(float timeCurrent, float timeTotal) =>
        progressUpdated.Raise(timeCurrent, timeTotal, timeTotal > 0 ? timeCurrent / timeTotal : 0);

    protected virtual void OnVideoError(VideoPlayer source, string message)
    {
        Log.Error("DownloadVideoController.OnVideoError: " + message);
        // It would fail for good; without it the film comes from its host, or can be fetched anew.
        if (downloaded != null && VideoPlayer.IsAvailable)
            AppController.Instance.OrNone()?.StorageController.StorageControllerCore.DeleteDownloadedVideo(downloaded);
        Fail();
    }

    protected virtual void OnVideoStarted(VideoPlayer source)
    {
        distractor.OrNone()?.Hide();
        VideoLoaded.Raise();
        FadePoster(0, PosterOutSeconds);
    }

    protected virtual void OnVideoComplete(VideoPlayer source)
    {
        // A broken video ends at once. That is no reason to celebrate it.
        if (hasFailed)
            return;
        videoSceneObject?.SetActive(false);
        Pause();
        FadePoster(1, PosterInSeconds);
        FadeVideo(PosterInSeconds);
        if (ui.Exists() && ui.Get<CanvasGroup>() is { } panel)
            Tween.Alpha(panel, 0, PanelOutSeconds).After(PanelOutAfter).OnComplete(() => panel.Object.SetActive(false));
        completed.Raise();
    }

    void Fail()
    {
        hasFailed = true;
        distractor.OrNone()?.Show();
        rescue.OrNone()?.GiveUp();
    }

    void FadePoster(float alpha, float seconds)
    {
        if (poster.OrNone()?.Find<CanvasGroup>() is { } group)
            Tween.Alpha(group, alpha, seconds);
    }
}
