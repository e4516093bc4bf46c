using Engine;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports its object each time that it has come into view and stays for a moment.</summary>
public sealed class CampaignTriggerOnEnabledSceneObject : CampaignTriggerHelper
{
    Routine? wait;

    /// <summary>Seconds.</summary>
    public float _delayToTriggerCampaign = 1;

    /// <summary>The object's own name when empty.</summary>
    public string _triggerEventName = "";

    protected override void OnEnable() => wait = Run(Delay());

    protected override void OnDisable() => wait?.Stop();

    public IEnumerator<Wait> Delay()
    {
        yield return Wait.Seconds(_delayToTriggerCampaign);
        GenerateTriggerEventNameAndLogEvent();
    }

    public void GenerateTriggerEventNameAndLogEvent()
    {
        GenerateTriggerEventNameIfNotProvided();
        TriggerCampaignEvent("trigger.load_" + _triggerEventName);
    }

    public void GenerateTriggerEventNameIfNotProvided()
    {
        if (_triggerEventName == "")
            _triggerEventName = Object.Name;
    }
}
