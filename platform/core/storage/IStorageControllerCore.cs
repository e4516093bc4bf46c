namespace KVT.VornPlatform.Core;

/// <summary>The files of the content on the device: keeps each address's file at the address's path below one folder.</summary>
public interface IStorageControllerCore
{
    void UpdateIoCObjectReferences(IApplicationCore applicationCore);

    event EventHandler<VideoDeletedEventsArgs> VideoDeleted;

    /// <summary>Transfers under way; 0 when idle.</summary>
    int ConcurrentConnections { get; }

    /// <summary>A copy of the addresses downloaded since the start.</summary>
    List<string> EverythingDownloaded { get; set; }

    int MaxDownloadAttempts { get; }

    /// <summary>Attempts made per address. Lock the map itself around every access.</summary>
    Dictionary<string, int> DownloadAttempts { get; }

    /// <summary>Makes a file that arrives fit for this device before it is kept. Called beside the game.</summary>
    Func<byte[], byte[]>? Fit { get; set; }

    string LocalDataDirectoryPath { get; }
    bool HasThumbnailsPreloadStarted { get; set; }

    bool IsVideoAssetDownloaded(string videoId);
    void AddProtectedDirectory(string directoryName);
    bool DeleteDownloadedVideo(string videoId);

    /// <summary>Downloads what is not yet on the device, then raises <see cref="AssetListReady"/>.</summary>
    Task<DataResponse> GetAssetList(IReadOnlyList<string> assetUrlList, string eventId);

    Task<DataResponse> DownloadAsset(string assetUrl);
    void DownloadVideoAsset(string videoId, string videoUrl,
        Action<bool, string>? downloadCompleteCallback, Action<float>? downloadProgressCallback);
    bool IsVideoDownloading(string videoId);
    List<IDownloadedActivityFileMetaData>? GetDownloadedActivityData();
    void RegisterToDownloadingVideo(string videoId,
        Action<bool, string>? downloadCompleteCallback, Action<float>? downloadProgressCallback);

    /// <summary>The size of all downloaded files in bytes.</summary>
    float GetActivityDirectoryFileSize();

    bool CancelDownloadingVideo(string videoActivityId);

    /// <summary>A list has finished: its event id, and whether files of it are missing on the device.</summary>
    event Action<string, bool> AssetListReady;

    /// <summary>One more file of a list has arrived: the list's event id and the fraction done.</summary>
    event Action<string, float> AssetListProgress;

    string GetFullPath(string assetUrl);
    event Action PersistentDataDeleted;
    bool DeletePersistentData();

    /// <summary>A text kept under a name, or none.</summary>
    string? GetLocalJson(string jsonId);

    void SaveLocalJson(string jsonId, string json);
}
