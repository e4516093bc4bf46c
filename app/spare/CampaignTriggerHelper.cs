using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports moments that a campaign may wait for. Where it stands, and under which name, says the scene.</summary>
public abstract class CampaignTriggerHelper : Component
{
    /// <summary>Goes with the next event only.</summary>
    protected Dictionary<string, string> _payload = [];

    protected virtual void GeneratePayload()
    {
    }

    public void TriggerCampaignEvent(string triggerEventName)
    {
        AppController.Instance!.AnalyticsManager.LogEvent(triggerEventName, _payload, AnalyticsEventType.GameActivity);
        // The event may still wait for its services.
        _payload = [];
    }
}
