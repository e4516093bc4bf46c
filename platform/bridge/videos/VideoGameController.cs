using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Leads the activity of a downloaded video: hands it to the player, and ends with it.</summary>
public sealed class VideoGameController : GameController
{
    const string PosterKey = "videoplayer_poster_bg";

    public DownloadVideoController? downloadVideo;

    /// <summary>Shown before and after the video.</summary>
    public Image? posterImage;

    /// <summary>The category of the video, whose other activities are the next and previous ones.</summary>
    public string activityFilter = "";
    public List<IActivityDataObject> activities = [];

    /// <summary>The player of the running scene.</summary>
    public static DownloadVideoController? DownloadedPlayer { get; private set; }

    /// <summary>The length of the video loaded last, as in 1:05.</summary>
    public static string totalTime { get; private set; } = "";

    /// <summary>The child wants to see this one instead.</summary>
    public static Signal<IActivityDataObject> selected = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        DownloadedPlayer = null;
    }

    protected override void SetupProps()
    {
        base.SetupProps();
        (activityFilter, activities) = VideoNeighbours.Find(activityData);
    }

    protected override void OnStart()
    {
        ShowPoster(posterImage);
        base.OnStart();
        if (downloadVideo != null)
        {
            DownloadedPlayer = downloadVideo;
            downloadVideo.VideoLoaded += SetTotalVideoTimeString;
            if (activityData != null)
                downloadVideo.QueueVideo(activityData.Id);
        }
        StartGame();
    }

    protected override void StartListening()
    {
        base.StartListening();
        if (downloadVideo != null)
            downloadVideo.completed += EndGame;
    }

    protected override void StopListening()
    {
        base.StopListening();
        if (downloadVideo == null)
            return;
        downloadVideo.completed -= EndGame;
        if (DownloadedPlayer == downloadVideo)
            DownloadedPlayer = null;
    }

    public int GetActivityIndex() => VideoNeighbours.IndexOf(activities, activityData);

    public void NextVideo() => Open(VideoNeighbours.After(activities, GetActivityIndex()));

    public void PrevVideo() => Open(VideoNeighbours.Before(activities, GetActivityIndex()));

    public void SetTotalVideoTimeString() =>
        totalTime = VideoNeighbours.Duration(
            DownloadedPlayer.OrNone()?.video is { } video ? video.FrameCount / video.FrameRate : 0);

    /// <summary>How much of a video has been seen, for reports.</summary>
    public static string getDurationPercentOfVideo(IActivityDataObject? record) =>
        record is IVideoDataObject ? $"{VideoScrubberController.percentProgress * 100:F2}%" : "Not Video";

    /// <summary>Dresses the poster in the current theme; without one it stays as the scene made it.</summary>
    internal static void ShowPoster(Image? poster)
    {
        if (!poster.Exists() || AppController.Instance.OrNone() is not { } app)
            return;
        try
        {
            if (app.DataManager.GetCurrentThemeCustomizationObject() is { } theme
                && app.ThemeDataProvider.GetThemedAsset<Sprite>(PosterKey, theme) is { } picture)
                poster.Sprite = picture;
        }
        catch (Exception error)
        {
            Log.Warning($"The poster of the theme cannot be shown: {error.Message}");
        }
    }

    static void Open(IActivityDataObject? video)
    {
        if (video != null)
            selected.Raise(video);
    }
}
