using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>From a tap on the map or on a tile to the activity's scene.</summary>
public sealed partial class ZorlaAppController
{
    const string ACTIVITY_PLAYS_PREFIX = "ACTIVITY_PLAYS_";
    const string ACTIVITY_DATE_PREFIX = "ACTIVITY_DATE_";
    const float LaunchLockSeconds = 1.5f;

    public string videoPlayerScene = VideoPlayerScene.Name;
    public string downloadVideoPlayerScene = DownloadVideoPlayerScene.Name;
    public string singalongScene = VideoPlayerScene.Name;
    public string preloaderScene = PreloaderSceneController.SceneName;
    public string zuvededodivScene = "ZuveDedodiv";

    /// <summary>A chosen activity needs the network, and there is none.</summary>
    public static Signal OfflineContentRequested = new();

    /// <summary>Whether content that is not on the device may be fetched now.</summary>
    public static bool IsOnline =>
        Instance is { simulateOffline: false, MiscNativeSupport: { } device } && device.MayUseNetwork();

    public IActivityDataObject? CurrentActivityData => activityData;

    /// <summary>The record that was current before the last launch.</summary>
    public IActivityDataObject? LastActivityData { get; private set; }

    /// <summary>Set for a moment after each launch; tiles ignore taps meanwhile.</summary>
    public bool LoadingActivity { get; private set; }

    /// <summary>Launches since the start or the last pause.</summary>
    public int ActivitiesThisSession { get; private set; }

    /// <summary>Since when the app is open without a pause.</summary>
    public DateTime AppOpenTime { get; private set; } = DateTime.UtcNow;

    /// <summary>When the child last chose an activity, and began to wait for it.</summary>
    public DateTime WaitStartTime { get; private set; } = DateTime.UtcNow;

    /// <summary>Seconds until the activity chosen last was there.</summary>
    public double LastWaitTime { get; private set; }

    /// <summary>Seconds that the child has waited for activities since the start or the last pause.</summary>
    public double TotalWaitTime { get; private set; }

    void OnMapItemSelected(string id)
    {
        var category = id switch
        {
            "ArtHouse" => "create",
            "Band" => "sing",
            "DudedaRuded" => "home",
            "Playground" => "play",
            "School" => "learn",
            "Theatre" => "watch",
            _ => "",
        };
        if (category != "")
            SelectedGallery.Value = category;
        NavigateTo(zuvededodivScene);
        session["visited_" + id] = "true";
        var visits = session.TryGetValue("gallery_count_" + category, out var count) ? int.Parse(count) : 0;
        session["gallery_count_" + category] = (visits + 1).ToString();
    }

    void OnGalleryItemSelected(IActivityDataObject record) => NavigateToActivityScene(record, false, false);

    /// <summary>Opens an activity, by way of the preloader when its files have yet to come.</summary>
    public void NavigateToActivityScene(IActivityDataObject? record, bool overrideAvailabilityCheck, bool bypassSameSceneCheck)
    {
        if (record == null || LoadingActivity || sceneTransitionInProgress)
            return;
        LoadingActivity = true;
        Delay(LaunchLockSeconds, DeactivateActivityLoadBlocker);

        if (FindWay(record, overrideAvailabilityCheck) is not { } scene)
        {
            Log.Warning("ZorlaAppController :: No type routing detected for or user offline for online activity " + record.Id);
            return;
        }
        LastActivityData = activityData;
        activityData = record;
        CountPlay(record);
        DataManager.CurrentActivity = record;
        // Another activity of the same kind plays in the same scene, which has to be loaded again for it.
        var isReload = scene == Application.CurrentSceneId || bypassSameSceneCheck && LevelIsAvailable(scene);
        NavigateTo(scene, isReload);
        ActivitiesThisSession++;
        BeginLoggingWaitTime();
    }

    public void BeginLoggingWaitTime() => WaitStartTime = DateTime.UtcNow;

    void ResetCounters()
    {
        ActivitiesThisSession = 0;
        LastWaitTime = TotalWaitTime = 0;
        AppOpenTime = WaitStartTime = DateTime.UtcNow;
    }

    public void DeactivateActivityLoadBlocker() => LoadingActivity = false;

    /// <summary>The scene to open for an activity now; none when there is none or the network is missing.</summary>
    string? FindWay(IActivityDataObject record, bool overrideAvailabilityCheck)
    {
        var scene = GetSceneFromDataType(record);
        if (scene == null || record.IsAvailableOffline())
            return scene;
        if (ActivityFiles.AreHere(record))
        {
            PlayerPrefsManager.SetUpdateTimeOfActivity(record);
            return scene;
        }
        if (!IsOnline)
        {
            OfflineContentRequested.Raise();
            return null;
        }
        return overrideAvailabilityCheck || record is VideoDataObject ? scene : preloaderScene;
    }

    void CountPlay(IActivityDataObject record)
    {
        PlayerPrefsManager.SetActivityBeenViewed(record, true);
        PlayerPrefsManager.IncrementActivityPlayedCounter(record);
        var plays = ACTIVITY_PLAYS_PREFIX + record.Id;
        Preferences.SetInt(plays, Preferences.GetInt(plays) + 1);
        Preferences.SetString(ACTIVITY_DATE_PREFIX + record.Id, DateTime.UtcNow.Ticks.ToString());
    }

    /// <summary>What children have started, most often first.</summary>
    public List<IActivityDataObject> GetFavourites() =>
    [
        .. DataManager.GetActivityDataObjects().OfType<IActivityDataObject>()
            .Where(record => Preferences.HasKey(ACTIVITY_PLAYS_PREFIX + record.Id))
            .OrderByDescending(record => Preferences.GetInt(ACTIVITY_PLAYS_PREFIX + record.Id)),
    ];

    public void ForgetPlays()
    {
        Preferences.DeleteKeys(ACTIVITY_PLAYS_PREFIX);
        Preferences.DeleteKeys(ACTIVITY_DATE_PREFIX);
        PlayerPrefsManager.ForgetPlays();
    }

    public string? GetSceneFromDataType(IActivityDataObject? record) => record switch
    {
        null => null,
        VideoDataObject video => GetVideoScene(video),
        _ => ActivityKinds.SceneOf(record),
    };

    protected override string GetActivitySceneName(IActivityDataObject? record) => GetSceneFromDataType(record) ?? "";

    /// <summary>A film belongs to another scene as soon as it is on the device, also while it is watched.</summary>
    bool IsSceneOf(IActivityDataObject? record, string scene) => record is VideoDataObject
        ? scene == videoPlayerScene || scene == singalongScene || scene == downloadVideoPlayerScene
        : scene == GetActivitySceneName(record);

    string GetVideoScene(VideoDataObject video) =>
        Application.StorageControllerCore.IsVideoAssetDownloaded(video.Id) ? downloadVideoPlayerScene
        : DataManager.GetActivityCategory(video) == "sing" ? singalongScene
        : videoPlayerScene;

    void OnSceneReady(string scene)
    {
        if (activityData == null)
            return;
        if (scene == preloaderScene)
            _ = DataManager.PreloadActivityAsync(activityData.Id);
        else if (IsSceneOf(activityData, scene))
            TotalWaitTime += LastWaitTime = (DateTime.UtcNow - WaitStartTime).TotalSeconds;
    }

    void OnPreloaderSequenceComplete()
    {
        NavigateToActivityScene(activityData, true, false);
        // If the network has gone meanwhile, nothing opens, and the child shall not stand before a full bar.
        if (!sceneTransitionInProgress)
            NavigateBack();
    }

    /// <summary>
    /// Keeps activities and the preloader out, so that the way back leads to where the first activity was chosen.
    /// </summary>
    protected override void AddSceneToHistory(string scene)
    {
        if (LastActivityData != null && IsSceneOf(LastActivityData, scene))
            Log.Note("[ZorlaAppController][AddSceneToHistory] Prevented activity " + scene + " from being added to history");
        else if (scene != preloaderScene && !IsSceneOf(activityData, scene))
            base.AddSceneToHistory(scene);
        else
            Log.Note("[ZorlaAppController][AddSceneToHistory] Prevented preloader and/or " + scene
                + " from being added to history");
    }
}
