namespace KVT.VornPlatform.Core;

/// <summary>The service hub as services and records see it.</summary>
public interface IApplicationCore
{
    /// <summary>Whether the build has a scene of exactly this name.</summary>
    bool IsSceneLoadable(string sceneName);

    IAnalyticsManager AnalyticsManager { get; }
    IPlayerPrefsManager PlayerPrefsManager { get; }
    IErrorLoggingService ErrorLoggingService { get; }
    IStorageControllerCore StorageControllerCore { get; }
    IVornHttpClient HttpClient { get; }
    IMiscNativeSupport MiscNativeSupport { get; }
    IUtils Utils { get; }
    IDataObjectsFactory DataObjectsFactory { get; }
    IDataManager DataManager { get; }
    ITaskHelper TaskHelper { get; }
}
