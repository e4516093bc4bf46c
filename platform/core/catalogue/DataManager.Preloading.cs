using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <content>Fetches what is shown and played before it is needed.</content>
public sealed partial class DataManager
{
    /// <summary>
    /// Videos on this device, in the order they were downloaded. Kept as a file for later runs. Each change makes a new list,
    /// since a catalogue may just be read beside the game.
    /// </summary>
    public List<IVimeoDataObject> DownloadedVideosActivityData { get; private set; } = [];

    public async Task<DataResponse> PreloadAllThumbnailsAsync()
    {
        var thumbnails = ListThumbnails();
        storageController.HasThumbnailsPreloadStarted = true;

        var list = await storageController.GetAssetList(thumbnails, AssetListEvents.Thumbnails);

        return list.ResponseType switch
        {
            ResponseType.Successful => new(ResponseType.Successful, "Successfully downloaded all the thumbnails"),
            ResponseType.Error => new(ResponseType.Error, "Error with downloading all the thumbnails due to " + list.Response),
            _ => default,
        };
    }

    List<string> ListThumbnails()
    {
        var isDeviceLowEnd = utils.IsDeviceLowEnd();
        List<string> thumbnails = [];

        foreach (var entry in (ActivitiesJson ?? []).OfType<JObject>())
        {
            // Unlike in the index, an empty "build" hides the entry here.
            if (entry.TextOf("build") is { } build && !CheckCompatibility(build, entry.TextOf("max_build")))
                continue;

            AddThumbnail(entry, entry.ContainsKey("new_thumbnail") ? "new_thumbnail" : "thumbnail");
            AddThumbnail(entry, "foreground_thumbnail");
        }

        return thumbnails;

        void AddThumbnail(JObject entry, string key)
        {
            if (entry.GetThumbnail(key, isDeviceLowEnd) is { } address && !string.IsNullOrWhiteSpace(address))
                thumbnails.Add(address);
        }
    }

    public async Task PreloadActivityAsync(string activityId)
    {
        if (string.IsNullOrWhiteSpace(activityId))
        {
            throw new ArgumentNullException(nameof(activityId),
                "[DataManager][PreloadActivityAsync] The activityId is either null, empty or contains whitespace.");
        }

        var assets = GetActivityJson(activityId) is { } json ? GetActivityAssetList(json) : [];
        await storageController.GetAssetList(assets, activityId);
    }

    void OnAssetListProgress(string loadId, float percent)
    {
        if (loadId != AssetListEvents.Thumbnails)
            PreloadingActivity.Raise(this, new(loadId, PreLoadingStatus.InProgress, DataSource.Server, percent));
        // What comes late must not look like a start that is still under way.
        else if (!hasGivenUpWaiting)
            PreloadingApp.Raise(this, new(percent, PreLoadingStatus.InProgress, DataSource.Server));
    }

    void OnAssetListReady(string eventId, bool isError)
    {
        if (eventId is AssetListEvents.Thumbnails or AssetListEvents.Theme)
            return;

        if (!isError && !string.IsNullOrWhiteSpace(eventId) && GetActivityDataObject(eventId) is { } record)
            playerPrefsManager.SetUpdateTimeOfActivity(record);

        // Also after an error: the child is let in and plays with what is there.
        PreloadingActivity.Raise(this, new(eventId, PreLoadingStatus.Complete, DataSource.Server, 0));
    }

    public async Task DownloadVideo(IVimeoDataObject data, Action<float>? videoDownloadProgressCallback,
        Action<bool>? videoDownloadCompleteCallback)
    {
        if (data == null)
            throw new ArgumentNullException(nameof(data), "[DataManager][DownloadVideo] The Vimeo Data Object passed is null.");

        if (await FindVideoLink(data) is not { } link)
        {
            videoDownloadCompleteCallback?.Invoke(false);
            return;
        }

        storageController.DownloadVideoAsset(data.Id, link,
            (isSuccessful, _) => OnVideoDownloaded(data, isSuccessful, videoDownloadCompleteCallback),
            videoDownloadProgressCallback);
    }

    async Task<string?> FindVideoLink(IVimeoDataObject video)
    {
        try
        {
            var http = await httpClient.HttpsGetAsync(GetVideoConfigurationUrl(video.VimeoId), HttpAttempts);
            return http.ResponseType == ResponseType.Successful ? GetDownloadLinkFromVimeoJson(http.Response) : null;
        }
        catch (Exception error)
        {
            Console.WriteLine($"The video {video.Id} has no link to download it from. {error}");
            return null;
        }
    }

    void OnVideoDownloaded(IVimeoDataObject video, bool isSuccessful, Action<bool>? completeCallback)
    {
        if (isSuccessful)
        {
            playerPrefsManager.SetVideoDownloadedDate(video.Id, DateTime.Now);
            AddVideoToDownloadedList(video);
            LogEvent("video_downloaded", "video_title");
        }

        completeCallback?.Invoke(isSuccessful);

        if (VideoDownloadComplete == null)
            return;

        VideoDownloadComplete.Raise();

        if (isSuccessful)
            LogEvent("Video Downloaded", "Video Title");

        void LogEvent(string name, string titleKey) =>
            analyticsManager.LogEvent(name, new() { [titleKey] = video.Title }, AnalyticsEventType.GameActivity);
    }

    public string GetVideoConfigurationUrl(string? vimeoId)
    {
        var host = string.IsNullOrWhiteSpace(VideoHostUrl) ? BaseQueryUrl : VideoHostUrl;
        return $"{host.TrimEnd('/')}/video/{Uri.EscapeDataString(vimeoId ?? "")}/config";
    }

    /// <summary>The first encoding no wider than the screen; when all are wider, the last one.</summary>
    public string? GetDownloadLinkFromVimeoJson(string jsonString)
    {
        if (string.IsNullOrWhiteSpace(jsonString))
        {
            throw new ArgumentNullException(nameof(jsonString), "[DataManager][GetDownloadLinkfromVimeoJson] the json passed is "
                + "either null, empty or contains only whitespace");
        }

        if (!jsonString.IsAValidJson())
        {
            throw new JsonReaderException(
                $"[DataManager][GetDownloadLinkFromVimeoJson] The json {jsonString.Shorten()} is not a valid json.");
        }

        var encodings = JsonText.ParseObject(jsonString)["request"]?.FindFirstOrDefaultToken("files")
            ?.FindFirstOrDefaultToken("progressive") as JArray ?? [];

        foreach (var encoding in encodings)
        {
            var width = encoding.FindFirstOrDefaultToken("width").AsText();
            var isTooWide = width != null && utils.Screen.Width < int.Parse(width);

            if (isTooWide && encoding != encodings.Last)
                continue;

            if (encoding.FindFirstOrDefaultToken("url").AsText() is { } link)
                return link;
        }

        return null;
    }

    public void AddVideoToDownloadedList(IVimeoDataObject videoData)
    {
        if (videoData == null)
        {
            throw new ArgumentNullException(nameof(videoData),
                "[DataManager][AddVideoToDownloadedList] The vimeo data object passed is null.");
        }

        if (!videoData.HasDownloadedVideoExpired())
            DownloadedVideosActivityData = [.. DownloadedVideosActivityData, videoData];

        SaveDownloadedVideos();
    }

    public void RemoveVideoFromDownloadedList(string activityId)
    {
        if (string.IsNullOrWhiteSpace(activityId))
        {
            throw new ArgumentNullException(nameof(activityId),
                "[DataManager][RemoveVideoFromDownloadedList] The video activity Id is either null, empty or contains white space.");
        }

        DownloadedVideosActivityData = DownloadedVideosActivityData.FindAll(video => video.Id != activityId);
        SaveDownloadedVideos();
    }

    void SaveDownloadedVideos()
    {
        var videos = new JArray(DownloadedVideosActivityData.Select(video => video.GetActivityJson()));

        try
        {
            storageController.SaveLocalJson(LocalVideosActivityDataJsonFileName, videos.ToString());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            ReportDataRetrievalFailure("List of downloaded videos", OnFailureLogKey, error.ToString());
        }
    }

    /// <summary>Takes over what earlier runs have downloaded, as far as it is still there.</summary>
    void ReadDownloadedVideos()
    {
        try
        {
            var text = storageController.GetLocalJson(LocalVideosActivityDataJsonFileName);
            if (string.IsNullOrWhiteSpace(text))
                return;

            var all = JsonText.ParseArray(text).OfType<JObject>()
                .Select(dataObjectsFactory.GetNewVimeoDataObject)
                .DistinctBy(video => video.Id)
                .Where(video => !string.IsNullOrWhiteSpace(video.Id) && storageController.IsVideoAssetDownloaded(video.Id))
                .ToList();

            // Damaged preferences take the dates along, but not the films.
            foreach (var undated in all.Where(video => playerPrefsManager.GetVideoDownloadedDate(video.Id) == DateTime.MinValue))
                playerPrefsManager.SetVideoDownloadedDate(undated.Id, DateTime.Now);

            var videos = all.ToLookup(video => video.HasDownloadedVideoExpired());
            DownloadedVideosActivityData = [.. DownloadedVideosActivityData, .. videos[false]];

            foreach (var expired in videos[true])
                storageController.DeleteDownloadedVideo(expired.Id);
        }
        catch (Exception error)
        {
            ReportDataRetrievalFailure("List of downloaded videos", OnFailureLogKey, error.ToString());
        }
    }

    public void DeletePersistentData()
    {
        storageController.DeletePersistentData();

        DownloadedVideosActivityData =
            DownloadedVideosActivityData.FindAll(video => storageController.IsVideoAssetDownloaded(video.Id));
        SaveDownloadedVideos();

        hasGivenUpWaiting = false;
        _ = FetchThumbnailsAnew();

        async Task FetchThumbnailsAnew()
        {
            var thumbnails = await ErrorsAsOutcome(PreloadAllThumbnailsAsync);
            if (thumbnails.ResponseType == ResponseType.Error)
                ReportDataRetrievalFailure("Thumbnails", OnFailureLogKey, thumbnails.Response);
        }
    }

    public void ResetData() => Initialize(creators, CategoryFilterList);

    public void TryAgain()
    {
        if (isBehindTheGame && IsOnlySlow)
            _ = WaitOn();
        else
            ResetData();
    }

    async Task WaitOn()
    {
        await Task.WhenAny(Loading, Task.Delay(LongestFirstStart * Patience));
        if (!playerPrefsManager.IsFirstRunCompleted)
            PreloadingApp.Raise(this, new(0, PreLoadingStatus.Error, DataSource.Internal));
    }
}
