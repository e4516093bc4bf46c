using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Hears from the service for campaigns when one of them comes and goes.</summary>
public sealed class SwrveMessageListener
{
    public void OnShow() => SwrveCampaignController.Instance.OrNone()?.OnCampaignShown.Raise();

    public void OnDismiss() => SwrveCampaignController.Instance.OrNone()?.OnCampaignDismissed.Raise();
}
