using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Switches off the question about mobile data once it has been allowed and is in use.</summary>
public sealed class HideIfDataNotAllowed : Component
{
    protected override void OnStart()
    {
        if (AppController.Instance.OrNone() is { PlayerPrefsManager.IsCellularDataAllowed: true } app
            && app.MiscNativeSupport.HasMobileDataOnly())
            Object.SetActive(false);
    }
}
