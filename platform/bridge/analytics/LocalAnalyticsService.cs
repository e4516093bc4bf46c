using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Stands where a client of an outside analytics service would: it notes in the file of this run what it is told,
/// and sends nothing.
/// </summary>
public abstract class LocalAnalyticsService(AvailableAnalyticServices type, string purpose) : Component, IAnalyticsService
{
    /// <summary>The categories that this service is told of.</summary>
    public AnalyticsEventType AllowedAnalyticsEventTypes { get; set; } =
        AnalyticsEventType.GameActivity | AnalyticsEventType.UserProperty | AnalyticsEventType.Trigger;

    public AvailableAnalyticServices AvailableAnalyticServiceType { get; set; }
    public string AnalyticServiceId { get; set; } = "";

    public abstract void CustomStart();

    public void TriggerOnAnalyticServiceInitiatedEvent() =>
        AnalyticServicesEventsBroadcaster.Instance?.AnalyticServiceInitiated.Invoke(type);

    public void StartAnalyticsService() { }
    public void ShutdownAnalyticsService() { }
    public void SetAnalyticServiceTypeAndIds() => AvailableAnalyticServiceType = type;

    public void LogEvent(string eventName, AnalyticsEventType analyticsEventType) =>
        LogEvent(new AnalyticsEventMeta(eventName, null, analyticsEventType));

    public void LogEvent(AnalyticsEventMeta analyticsEvent) =>
        Note(analyticsEvent.EventCategory, $"{analyticsEvent.EventName}, {analyticsEvent.Parameters?.Count ?? 0} parameters");

    public void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType) =>
        Note(analyticsEventType, $"{propertyName} is {propertyValue}");

    void Note(AnalyticsEventType category, string what)
    {
        if ((AllowedAnalyticsEventTypes & category) != 0)
            Log.Note($"Noted for {purpose}, not sent: {what}");
    }
}
