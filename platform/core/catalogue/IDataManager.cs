using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>The content catalogue: loads it, keeps it for days without a network, and answers what the app may show.</summary>
public interface IDataManager
{
    void UpdateIoCObjectReferences(IApplicationCore application);

    string TestOnlineJson { get; set; }
    string BaseProdUrl { get; set; }
    string BaseStageUrl { get; set; }
    string BaseDevUrl { get; set; }
    string BaseQueryUrl { get; set; }
    string AllCategoryFileName { get; set; }
    string ThemeCustomizationFileName { get; set; }

    /// <summary>How long a child waits for the service while nothing comes.</summary>
    TimeSpan Patience { get; set; }

    /// <summary>Where players and downloads ask for the files of a video. Empty: the content service itself answers.</summary>
    string VideoHostUrl { get; set; }

    event EventHandler<PreloadingAppEventArgs> PreloadingApp;
    event EventHandler<PreloadingActivityEventArgs> PreloadingActivity;
    event EventHandler<DataParsedEventsArgs> ActivitiesParsed;
    event EventHandler<DataParsedEventsArgs> ThemeCustomizationParsed;
    event Action VideoDownloadComplete;

    /// <summary>The activity being opened or played; set by the app controller.</summary>
    IActivityDataObject? CurrentActivity { get; set; }

    JArray? ActivitiesJson { get; }
    JArray? ThemeCustomizationJson { get; }
    DataQueryMode QueryMode { get; }
    bool IsFallingBackToInternalData { get; }

    /// <summary>A list is being read beside the game.</summary>
    bool IsReading { get; }

    IReadOnlyDictionary<string, string> SuccessfullyParsedJsons { get; }

    /// <summary>Starts a load and returns at once; <see cref="PreloadingApp"/> tells how it ends.</summary>
    void Initialize(IReadOnlyDictionary<string, Func<IActivityDataObject>>? customActivityDataObjectsCreatorFuncs = null,
        IReadOnlyList<string>? appCustomCategories = null);

    IThemeCustomizationDataObject? GetCurrentThemeCustomizationObject();

    List<string> GetActivityAssetList(JObject activityData);
    List<IActivityDataObject> GetFilteredActivitiesForCategory(string categoryName);
    JObject? GetActivityJson(string id);
    IActivityDataObject? GetActivityDataObject(string id);

    /// <summary>As <see cref="GetActivityDataObject"/>, but only what may be shown and played in this version.</summary>
    IActivityDataObject? GetValidActivityObject(string id);

    string? GetActivityCategory(IActivityDataObject? activityDataObject);

    Task DownloadVideo(IVimeoDataObject data, Action<float>? videoDownloadProgressCallback,
        Action<bool>? videoDownloadCompleteCallback);

    /// <summary>The address of the list of a video's files, to be read with <see cref="GetDownloadLinkFromVimeoJson"/>.</summary>
    string GetVideoConfigurationUrl(string? vimeoId);

    string? GetDownloadLinkFromVimeoJson(string jsonString);
    void AddVideoToDownloadedList(IVimeoDataObject videoData);
    void RemoveVideoFromDownloadedList(string activityId);
    Task PreloadActivityAsync(string activityId);
    void DeletePersistentData();
    void ResetData();

    /// <summary>For who has waited in vain: goes on with a load that is only slow, and begins a new one otherwise.</summary>
    void TryAgain();

    /// <summary>One slot for each catalogue entry, empty where the entry is of no use in this build.</summary>
    IReadOnlyList<IActivityDataObject?> GetActivityDataObjects();
}
