/*
 * Finds a campaign by number in a list kept from the client and passes it to the client's queue,
 * either at once or after the parental gate has agreed. The first controller created becomes the
 * shared instance and outlives its scene; a later one destroys its own object. Queueing does not
 * block touches: that happens when OnCampaignShown is invoked, and ends with OnCampaignDismissed.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Opens campaigns by their number, and keeps fingers off the app while one lies over it.</summary>
public sealed class SwrveCampaignController : Component
{
    IReadOnlyList<Campaign> _messageCenterCampaignList = [];
    SceneObject? _touchBlockerInstance;

    /// <summary>The service that has the campaigns.</summary>
    public ICampaignClient Client { get; set; } = new NoCampaigns();

    /// <summary>Covers the screen and catches all fingers.</summary>
    public required Blueprint _touchBlockerSceneObject;

    public static SwrveCampaignController? Instance { get; private set; }

    public Action? OnCampaignShown;
    public Action? OnCampaignDismissed;

    protected override void OnCreate()
    {
        if (Instance.Exists())
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepAcrossScenes();
        OnCampaignShown += CampaignShown;
        OnCampaignDismissed += CampaignDismissed;
        _messageCenterCampaignList = Client.MessageCenterCampaigns;
    }

    public void ShowCampaign(int campaignID, bool displayParentalLock)
    {
        // An empty list is asked for again on each call, as the client may have had nothing yet in
        // OnCreate. Once it has entries, it is kept.
        if (_messageCenterCampaignList.Count == 0)
            _messageCenterCampaignList = Client.MessageCenterCampaigns;
        if (campaignID == 0 || _messageCenterCampaignList.Count == 0)
        {
            Log.Warning("[SwrveCampaignController] [ShowCampaign] : No Campaigns found in the Message Center."
                + "Campaign will not be displayed");
            return;
        }
        if (_messageCenterCampaignList.FirstOrDefault(campaign => campaign.Id == campaignID) is not { } found)
        {
            Log.Warning($"[SwrveCampaignController] [ShowCampaign] : {campaignID} Campaign NOT found.");
            return;
        }
        // With the lock, only the gate's callback queues the campaign; without a gate, nothing is
        // queued.
        if (displayParentalLock)
            AppController.Instance!.ParentalAgeGate.OrNone()?.RevealForOneTimeVerification(() => AddCampaignToQueue(found), null);
        else
            AddCampaignToQueue(found);
    }

    public void AddCampaignToQueue(Campaign campaign) => Client.ShowQueued(campaign);

    public void CampaignShown()
    {
        // Copied on the first showing, then only switched on and off.
        _touchBlockerInstance ??= _touchBlockerSceneObject.CopyTo(Object);
        _touchBlockerInstance.SetActive(true);
    }

    public void CampaignDismissed() => _touchBlockerInstance?.SetActive(false);
}
