using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Switches its object off when there is no network, or when the catalogue could not be loaded anew.</summary>
public sealed class HideIfOffline : Component
{
    protected override void OnStart()
    {
        if (AppController.Instance.OrNone() is not { } app)
            return;
        if (app.MiscNativeSupport.GetInternetReachabilityStatus() == InternetReachabilityStatus.Offline
            || app.DataManager.IsFallingBackToInternalData)
            Object.SetActive(false);
    }
}
