/*
 * Answers a few device questions with constants so that core code can run without an engine; the
 * remaining members throw NotImplementedException, so code run with it must keep to the constant
 * ones.
 */
namespace KVT.VornPlatform.Core;

/// <summary>Fixed answers for running the core without an engine.</summary>
public sealed class MiscNativeSupportDummy : IMiscNativeSupport
{
    public Screen GetScreenInformation() => new(1024, 768);
    public int GetSceneCountInBuildSettings() => 1;
    /// <summary>
    /// Counts as settled and connected, so a load does not spend time polling.
    /// </summary>
    public InternetReachabilityStatus GetInternetReachabilityStatus() => InternetReachabilityStatus.NetVerified;
    /// <summary>
    /// Anything but 1, which would mark a low-end device.
    /// </summary>
    public int GetQualityLevel() => 10;
    /// <summary>
    /// Not a member of the interface; callers holding an IMiscNativeSupport reach
    /// IsCellularDataAccessAllowedByApp instead.
    /// </summary>
    public bool IsCellularDataAccessAllowed() => true;

    public Platforms GetCurrentPlatform() => throw new NotImplementedException();
    public string GetApplicationVersion() => throw new NotImplementedException();
    public string GetScenePathByBuildIndex(int index) => throw new NotImplementedException();
    public bool IsCellularDataAccessAllowedByApp() => throw new NotImplementedException();
    public NetworkReachability GetCurrentNetworkConnection() => throw new NotImplementedException();
    public void SetPlayerPrefsString(string key, string value) => throw new NotImplementedException();
    public string GetPlayerPrefsString(string key) => throw new NotImplementedException();
    public string GetPersistantDataPath() => throw new NotImplementedException();
}
