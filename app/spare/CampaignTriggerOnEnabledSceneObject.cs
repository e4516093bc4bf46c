using Engine;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports its object each time that it has come into view and stays for a moment.</summary>
public sealed class CampaignTriggerOnEnabledSceneObject : CampaignTriggerHelper
{
    Routine? wait;
    bool _triggerCampaignWasUsed;

    /// <summary>Seconds.</summary>
    public float _delayToTriggerCampaign = 1;

    /// <summary>The object's own name when empty.</summary>
    public string _triggerEventName = "";

    protected override void OnEnable() => wait = Run(Delay());

    /// <summary>Once it has reported, it does so each time, however short it shows.</summary>
    protected override void OnDisable()
    {
        if (!_triggerCampaignWasUsed)
            wait?.Stop();
    }

    public IEnumerator<Wait> Delay()
    {
        yield return Wait.Seconds(_delayToTriggerCampaign);
        GenerateTriggerEventNameAndLogEvent();
    }

    public void GenerateTriggerEventNameAndLogEvent()
    {
        GenerateTriggerEventNameIfNotProvided();
        TriggerCampaignEvent("trigger.load_" + _triggerEventName);
        _triggerCampaignWasUsed = true;
    }

    public void GenerateTriggerEventNameIfNotProvided()
    {
        if (_triggerEventName == "")
            _triggerEventName = Object.Name;
    }
}
