/*
 * Answers the core's questions from the engine, the preferences, the app's folders and the network
 * interfaces, mostly afresh on each call. The quality level is the exception: memory is weighed
 * once, when the object is made. The network answers build on each other: bundled content counts
 * as online, and only without it do the interfaces decide between offline, mobile data and local
 * network.
 */
using System.Net.NetworkInformation;
using Engine;
using KVT.VornPlatform.Core;
using Screen = KVT.VornPlatform.Core.Screen;

namespace KVT.VornPlatform.Bridge.Helpers;

/// <summary>Tells the core about the engine and this computer.</summary>
public sealed class MiscNativeSupport : IMiscNativeSupport
{
    const int LowMemoryMegabytes = 1699;
    const int LowQuality = 1;
    const int NormalQuality = 2;

    /// <summary>
    /// The limit itself still counts as low: 1699 gives 1, 1700 gives 2.
    /// </summary>
    readonly int qualityLevel = Computer.MemoryMegabytes <= LowMemoryMegabytes ? LowQuality : NormalQuality;

    public Platforms GetCurrentPlatform() => Platforms.Google;

    public string GetApplicationVersion() => typeof(MiscNativeSupport).Assembly.GetName().Version!.ToString(fieldCount: 3);

    public Screen GetScreenInformation() => new(Engine.Screen.Width, Engine.Screen.Height);
    public int GetSceneCountInBuildSettings() => Scenes.Names.Count;
    /// <summary>
    /// The index starts at 0 and must stay below GetSceneCountInBuildSettings.
    /// </summary>
    public string GetScenePathByBuildIndex(int index) => $"Scenes/{Scenes.Names[index]}.scene";

    /// <summary>Bundled content needs no network, so it is always within reach.</summary>
    public InternetReachabilityStatus GetInternetReachabilityStatus() =>
        IsContentBundled || NetworkInterface.GetIsNetworkAvailable()
            ? InternetReachabilityStatus.NetVerified
            : InternetReachabilityStatus.Offline;

    public NetworkReachability GetCurrentNetworkConnection() =>
        GetInternetReachabilityStatus() == InternetReachabilityStatus.Offline ? NetworkReachability.NotReachable
        : !IsContentBundled && HasModemOnly() ? NetworkReachability.ReachableViaCarrierDataNetwork
        : NetworkReachability.ReachableViaLocalAreaNetwork;

    public bool IsCellularDataAccessAllowedByApp() => AppController.Instance!.PlayerPrefsManager.IsCellularDataAllowed;

    public void SetPlayerPrefsString(string key, string value) => Preferences.SetString(key, value);
    public string GetPlayerPrefsString(string key) => Preferences.GetString(key);
    public string GetPersistantDataPath() => AppFolders.Content;
    public int GetQualityLevel() => qualityLevel;

    /// <summary>Linux gives modems for mobile data names such as "wwan0" and "wwp0s20".</summary>
    static bool HasModemOnly()
    {
        // Loopback is left out because its name would make the test below fail even when a modem
        // is the only real connection.
        var connections = NetworkInterface.GetAllNetworkInterfaces().Where(it =>
            it.OperationalStatus != OperationalStatus.Down && it.NetworkInterfaceType != NetworkInterfaceType.Loopback).ToList();
        // TrueForAll is true for an empty list, hence the count. "wwan0" alone gives true, "wwan0"
        // beside "eth0" false.
        return connections.Count > 0 && connections.TrueForAll(it => it.Name.StartsWith("ww", StringComparison.Ordinal));
    }

    /// <summary>
    /// Before there is an AppController the address is null, TryCreate fails and the content counts
    /// as not bundled.
    /// </summary>
    static bool IsContentBundled =>
        Uri.TryCreate(AppController.Instance?._baseProdUrl, UriKind.Absolute, out var address) && BundledContent.IsFor(address);
}
