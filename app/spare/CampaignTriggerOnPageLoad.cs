/*
 * Reports a page, together with the scene before it, once it has stood for the set delay. OnStart
 * runs the waiting routine, and the start of another scene load stops it, so a page left early
 * goes unreported.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports a page on which somebody stays for a moment.</summary>
public sealed class CampaignTriggerOnPageLoad : CampaignTriggerHelper
{
    public const string TriggerPayloadKey = "previous_scene";

    Routine? wait;

    /// <summary>Seconds.</summary>
    public float _delayToTriggerCampaign = 1;

    /// <summary>The scene's own name when empty.</summary>
    public string _triggerEventName = "";

    protected override void OnCreate() => AppController.sceneLoadStarted += CancelLogEvent;

    protected override void OnStart() => wait = Run(WaitingDelayAndLogEvent());

    public IEnumerator<Wait> WaitingDelayAndLogEvent()
    {
        yield return Wait.Seconds(_delayToTriggerCampaign);
        if (_triggerEventName == "")
            _triggerEventName = Scenes.Current.Name;
        GeneratePayload();
        TriggerCampaignEvent("trigger.load_" + _triggerEventName);
    }

    /// <summary>
    /// The routine exists only from OnStart on; a load that starts earlier finds null here and
    /// stops nothing.
    /// </summary>
    public void CancelLogEvent(string scene) => wait?.Stop();

    /// <summary>
    /// Sends an empty text when the history holds no earlier scene.
    /// </summary>
    protected override void GeneratePayload() =>
        _payload[TriggerPayloadKey] = AppController.GetLastSceneInHistory() ?? "";
}
