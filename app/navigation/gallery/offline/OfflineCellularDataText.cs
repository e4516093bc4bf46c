using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Tells grown-ups why something cannot be played now.</summary>
public sealed class OfflineCellularDataText : Component
{
    /// <summary>Shown when there is no connection.</summary>
    public string offlineKey = "";

    /// <summary>Shown when there is one that the app may not use.</summary>
    public string notAvailableKey = "";

    public void UpdateText()
    {
        var device = AppController.Instance!.MiscNativeSupport;
        var isForbidden = device.HasMobileDataOnly() && !device.IsCellularDataAccessAllowedByApp();
        Get<Text>()!.Content = isForbidden ? notAvailableKey : offlineKey;
    }
}
