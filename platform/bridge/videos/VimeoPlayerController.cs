using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Leads the activity of a video that comes from the video host, and its panel.</summary>
public sealed class VimeoPlayerController : GameController
{
    const float SecondsToHide = 4;
    const float PosterOutSeconds = 0.5f;
    const float PosterOutAfter = 2;
    const float EndSeconds = 0.3f;
    const float PosterAfterEnd = 0.5f;

    /// <summary>The child was watching when the app was minimised.</summary>
    bool wasPlaying;

    public VimeoPlayer? vimeoPlayer;
    public Distractor? distractor;
    public VideoRescue? rescue;
    public CanvasGroup? poster;
    public Image? posterImage;

    /// <summary>What lies around the picture.</summary>
    public CanvasGroup? frame;

    /// <summary>Keeps touches between the panel's buttons from the picture.</summary>
    public SceneObject? raycastBlocker;

    /// <summary>Lies over the picture and brings the panel.</summary>
    public SceneObject? UIButton;

    public Transition? videoControllerTransition;

    public string activityFilter = "";
    public List<IActivityDataObject> activities = [];

    public static VimeoPlayer? PlayerInstance { get; private set; }

    public static Signal VideoCompleted = new();

    /// <summary>The child wants to see this one instead.</summary>
    public static Signal<IActivityDataObject> selected = new();

    protected override void SetupProps()
    {
        base.SetupProps();
        (activityFilter, activities) = VideoNeighbours.Find(activityData);
    }

    protected override void OnStart()
    {
        base.OnStart();
        VideoGameController.ShowPoster(posterImage);
        if (vimeoPlayer != null)
        {
            QueueVideo();
            PlayerInstance = vimeoPlayer;
        }
        StartGame();
    }

    protected override void StartListening()
    {
        base.StartListening();
        SeekSlider.Seeking += ResetUITimer;
        if (vimeoPlayer != null)
            vimeoPlayer.Failed += OnVideoError;
    }

    protected override void StopListening()
    {
        base.StopListening();
        if (vimeoPlayer == null)
            return;
        if (PlayerInstance == vimeoPlayer)
            PlayerInstance = null;
        vimeoPlayer.Failed -= OnVideoError;
        vimeoPlayer.MetadataLoaded -= OnVideoLoaded;
        vimeoPlayer.EndReached -= OnVideoComplete;
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
        {
            wasPlaying = vimeoPlayer is { IsPlaying: true };
            vimeoPlayer?.Pause();
        }
        else if (wasPlaying)
        {
            vimeoPlayer?.Play();
        }
    }

    // From loading to the end

    void QueueVideo()
    {
        vimeoPlayer!.MetadataLoaded += OnVideoLoaded;
        // A copy may have arrived since the child chose the video.
        if (VideoSource.FindFile(activityData?.Id) is { } file)
        {
            Log.Info("Playing the downloaded file " + file);
            vimeoPlayer.LoadLink(file);
            return;
        }
        vimeoPlayer.Load((activityData as VimeoDataObject)?.VimeoId);
        distractor?.Show();
    }

    void OnVideoLoaded()
    {
        vimeoPlayer!.MetadataLoaded -= OnVideoLoaded;
        vimeoPlayer.EndReached += OnVideoComplete;
        vimeoPlayer.Play();
        distractor?.Hide();
        if (poster != null)
            Tween.Alpha(poster, 0, PosterOutSeconds).After(PosterOutAfter);
    }

    void OnVideoComplete()
    {
        vimeoPlayer!.Pause();
        UIButton?.SetActive(false);
        VideoCompleted.Raise();
        CancelDelay(nameof(HideUI));
        videoControllerTransition?.Conceal(instant: true);
        raycastBlocker?.SetActive(false);
        if (frame != null)
            Tween.Alpha(frame, 0, EndSeconds);
        if (poster != null)
            Tween.Alpha(poster, 1, EndSeconds).OnComplete(Finish);
        else
            Finish();
    }

    void Finish()
    {
        vimeoPlayer!.Object.SetActive(false);
        EndGame();
        if (poster != null)
            Tween.Alpha(poster, 0, EndSeconds).After(PosterAfterEnd);
    }

    public void OnVideoError(VideoPlayer source, string message)
    {
        Log.Error("DownloadVideoController.OnVideoError: " + message);
        distractor?.Show();
        rescue?.GiveUp();
    }

    // The panel

    public void ShowUI()
    {
        videoControllerTransition?.Reveal();
        ResetUITimer();
    }

    public void HideUI() => videoControllerTransition?.Conceal();

    public void ResetUITimer()
    {
        CancelDelay(nameof(HideUI));
        Delay(SecondsToHide, HideUI);
    }

    // Other videos

    public int GetActivityIndex() => VideoNeighbours.IndexOf(activities, activityData);

    public void NextVideo() => Open(VideoNeighbours.After(activities, GetActivityIndex()));

    public void PrevVideo() => Open(VideoNeighbours.Before(activities, GetActivityIndex()));

    static void Open(IActivityDataObject? video)
    {
        if (video != null)
            selected.Raise(video);
    }

    // For reports

    public static string GetTotalVideoTimeString() =>
        PlayerInstance.OrNone() is { IsLoaded: true } player ? VideoNeighbours.Duration(player.Duration) : "Not video";

    public static string GetVideoSeekPercent() => PlayerInstance.OrNone() switch
    {
        null => "Not video",
        { Progress: < 0 or > 1 } => "100%",
        { } player => $"{player.Progress * 100:F2}%",
    };
}
