namespace KVT.VornPlatform.Core;

/// <summary>Everything the core needs to know of the engine and the device it runs on.</summary>
public interface IMiscNativeSupport
{
    Platforms GetCurrentPlatform();

    /// <summary>Dotted numbers only, such as 1.4.0: the catalogue compares them part by part.</summary>
    string GetApplicationVersion();

    Screen GetScreenInformation();
    int GetSceneCountInBuildSettings();

    /// <summary>A path with folders and an extension, such as "Scenes/Map.scene".</summary>
    string GetScenePathByBuildIndex(int index);

    InternetReachabilityStatus GetInternetReachabilityStatus();
    bool IsCellularDataAccessAllowedByApp();
    NetworkReachability GetCurrentNetworkConnection();
    void SetPlayerPrefsString(string key, string value);

    /// <summary>The empty text when the key was never written.</summary>
    string GetPlayerPrefsString(string key);

    /// <summary>The folder of all downloaded content, without a trailing slash.</summary>
    string GetPersistantDataPath();

    /// <summary>1 marks a low-end device.</summary>
    int GetQualityLevel();
}
