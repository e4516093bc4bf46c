/*
 * Counts the seconds without a touch and reports a campaign event as each time stamp is passed. A
 * touch resets both clock and index, so the row of reports begins anew.
 */
using System.Globalization;
using Engine;

namespace QUIB.Framework.CampaignTrigger;

/// <summary>Reports that nobody has touched the screen for a while.</summary>
public sealed class CampaignTriggerNoInputDetected : CampaignTriggerHelper
{
    public const string TriggerPayloadKey = "time_elapsed";

    int _currentIndex;
    float _time;

    /// <summary>After how many seconds without a touch to report, in rising order.</summary>
    public List<float> _timeStamps = [];

    public string _triggerEventName = "";

    protected override void OnStart() => IfNoTimeStampsOrTriggerEventNameDestroySelf();

    protected override void OnFrame()
    {
        if (Input.Touches.Count > 0)
            ResetIndexAndTimer();
        else
            _time += Game.StepSeconds;
        // The index is checked first, because it equals Count once all stamps are used. With
        // stamps 10 and 20, one report comes just after each, then nothing until a touch.
        if (_currentIndex == _timeStamps.Count || _time <= _timeStamps[_currentIndex])
            return;
        // Must come before the index moves on, since the payload reads the stamp at _currentIndex.
        GeneratePayload();
        TriggerCampaignEvent("trigger.rest_" + _triggerEventName);
        _currentIndex++;
    }

    public void ResetIndexAndTimer() => (_currentIndex, _time) = (0, 0);

    public void IfNoTimeStampsOrTriggerEventNameDestroySelf()
    {
        if (_triggerEventName == "" && _timeStamps.Count == 0)
            Destroy();
    }

    protected override void GeneratePayload() =>
        _payload[TriggerPayloadKey] = _timeStamps[_currentIndex].ToString(CultureInfo.InvariantCulture);
}
