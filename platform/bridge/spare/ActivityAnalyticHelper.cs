/*
 * Sends an event as a game activity after turning its details into text, and logs a failure
 * instead of passing it on to the caller.
 */
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Tells of an activity with details of any kind.</summary>
public sealed class ActivityAnalyticHelper : Component
{
    public void FireAnalytics(string eventName, Dictionary<string, object> parameters)
    {
        try
        {
            // A missing app controller or a null detail value throws inside the try, so the whole
            // event is given up and only the log tells of it.
            AppController.Instance!.AnalyticsManager.LogEvent(eventName,
                parameters.ToDictionary(it => it.Key, it => it.Value.ToString() ?? ""), AnalyticsEventType.GameActivity);
        }
        catch (Exception error)
        {
            Log.Error("Firebase sending did not work. with error : " + error.Message);
        }
    }
}
