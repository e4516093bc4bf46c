/*
 * Keeps one running transfer per video id in videoDownloads. DownloadVideoAsset answers at once if
 * the file exists, joins a running transfer if there is one, and otherwise starts a new one. The
 * entry leaves the map either through the first complete callback or through
 * CancelDownloadingVideo.
 */
namespace KVT.VornPlatform.Core;

/// <content>Videos, each in a file of its own and with one transfer however many wait for it.</content>
public sealed partial class StorageControllerCore
{
    readonly Dictionary<string, IDownloadVideoAssetHelper> videoDownloads = [];

    public event EventHandler<VideoDeletedEventsArgs>? VideoDeleted;

    /// <summary>
    /// An id that FileNames refuses counts as not downloaded, so DeleteDownloadedVideo, which asks
    /// here first, deletes nothing for it.
    /// </summary>
    public bool IsVideoAssetDownloaded(string videoId) =>
        FileNames.IsSafe(videoId) && fileSystem.FileExists(utils.GetDownloadedVideoAssetPath(videoId));

    public void DownloadVideoAsset(string videoId, string videoUrl,
        Action<bool, string>? downloadCompleteCallback, Action<float>? downloadProgressCallback)
    {
        if (videoId is null)
            throw new ArgumentNullException(nameof(videoId), "videoId parameter is null");
        if (videoUrl is null)
            throw new ArgumentNullException(nameof(videoUrl), "videoUrl parameter is null");

        if (IsVideoAssetDownloaded(videoId))
        {
            // The answer comes before this method returns. False here means that no transfer took
            // place, not that the video is missing.
            downloadCompleteCallback?.Invoke(false, videoId);
            return;
        }
        if (IsVideoDownloading(videoId))
        {
            RegisterToDownloadingVideo(videoId, downloadCompleteCallback, downloadProgressCallback);
            return;
        }

        var download = iocFactory.GetDownloadVideoAssetHelperObject(videoId, videoUrl);
        // Registered first, so the entry is already gone when the caller's callback runs and that
        // callback can start the same video again.
        download.AddCompleteCallback((_, id) => videoDownloads.Remove(id));
        download.AddCompleteCallback(downloadCompleteCallback);
        download.AddProgressCallback(downloadProgressCallback);
        // Has to precede StartDownload, which runs on this thread up to its first wait. If
        // creating the file fails there, the callbacks run at once, and an entry added afterwards
        // would stay for good.
        videoDownloads[videoId] = download;
        download.StartDownload();
    }

    public bool IsVideoDownloading(string videoId) => videoDownloads.ContainsKey(videoId);

    public void RegisterToDownloadingVideo(string videoId,
        Action<bool, string>? downloadCompleteCallback, Action<float>? downloadProgressCallback)
    {
        if (videoId is null)
            throw new ArgumentNullException(nameof(videoId), "video id parameter is null");
        // With no transfer under way the callbacks are dropped and hear nothing.
        if (!videoDownloads.TryGetValue(videoId, out var download))
            return;
        download.AddCompleteCallback(downloadCompleteCallback);
        download.AddProgressCallback(downloadProgressCallback);
    }

    public bool CancelDownloadingVideo(string videoActivityId)
    {
        if (string.IsNullOrWhiteSpace(videoActivityId))
            throw new ArgumentNullException(nameof(videoActivityId), "[StorageControllerCore][CancelDownloadingVideo]"
                + "The video activity Id passed is either null, empty or contains white space.");
        // Removed here because a cancelled transfer runs no complete callback. The id is free at
        // once, even while the old transfer is still winding down.
        if (!videoDownloads.Remove(videoActivityId, out var download))
            return false;
        download.CancelDownload();
        return true;
    }

    public bool DeleteDownloadedVideo(string videoId)
    {
        bool exists = IsVideoAssetDownloaded(videoId);
        if (exists)
        {
            dataManager.RemoveVideoFromDownloadedList(videoId);
            fileSystem.DeleteFile(utils.GetDownloadedVideoAssetPath(videoId));
            ForgetVideoDate(videoId);
        }
        // Raised even if there was nothing to delete; the argument tells which.
        VideoDeleted.Raise(this, new VideoDeletedEventsArgs(exists));
        return exists;
    }

    /// <summary>Whether a video is available offline is asked of its date alone.</summary>
    void ForgetVideoDate(string videoId) => playerPrefsManager.SetVideoDownloadedDate(videoId, DateTime.MinValue);
}
