namespace KVT.VornPlatform.Core;

/// <summary>What the device's connection allows the app to do.</summary>
public static class NetworkUse
{
    /// <summary>Whether there is a network that the app may use.</summary>
    public static bool MayUseNetwork(this IMiscNativeSupport device) =>
        device.IsConnected() && device.GetCurrentNetworkConnection() switch
        {
            NetworkReachability.ReachableViaLocalAreaNetwork => true,
            NetworkReachability.ReachableViaCarrierDataNetwork => device.IsCellularDataAccessAllowedByApp(),
            _ => false,
        };

    /// <summary>Whether the only way to the network is mobile data, which can cost money.</summary>
    public static bool HasMobileDataOnly(this IMiscNativeSupport device) =>
        device.IsConnected() && device.GetCurrentNetworkConnection() == NetworkReachability.ReachableViaCarrierDataNetwork;

    public static bool IsConnected(this IMiscNativeSupport device) =>
        device.GetInternetReachabilityStatus() == InternetReachabilityStatus.NetVerified;
}
