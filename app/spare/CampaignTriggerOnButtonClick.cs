/*
 * Turns clicks of the Button on the same object, which must be there at start, into campaign
 * events; without an event name nothing is sent.
 */
using Engine;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports every press of the button beside it.</summary>
public sealed class CampaignTriggerOnButtonClick : CampaignTriggerHelper
{
    public string _triggerEvenName = "";

    protected override void OnStart() => Get<Button>()!.Clicked += ToggleButtonClicked;

    public void ToggleButtonClicked()
    {
        if (_triggerEvenName != "")
            TriggerCampaignEvent("trigger." + _triggerEvenName);
    }
}
