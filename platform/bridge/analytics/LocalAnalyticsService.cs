using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Stands where a client of an outside analytics service would: it writes to the app's log and sends nothing.</summary>
public abstract class LocalAnalyticsService(AvailableAnalyticServices type) : Component, IAnalyticsService
{
    readonly string tag = $"[AnalyticsService{type}]";

    /// <summary>The categories that this service is told of.</summary>
    public AnalyticsEventType AllowedAnalyticsEventTypes { get; set; } =
        AnalyticsEventType.GameActivity | AnalyticsEventType.UserProperty | AnalyticsEventType.Trigger;

    public AvailableAnalyticServices AvailableAnalyticServiceType { get; set; }
    public string AnalyticServiceId { get; set; } = "";

    public abstract void CustomStart();

    public void TriggerOnAnalyticServiceInitiatedEvent() =>
        AnalyticServicesEventsBroadcaster.Instance?.AnalyticServiceInitiated.Invoke(type);

    public void StartAnalyticsService() => Log.Info($"{tag} [StartAnalyticsService] : {type} analytics Started");
    public void ShutdownAnalyticsService() => Log.Info($"{tag} [ShutdownAnalyticsService] : {type} analytics Shutdown");
    public void SetAnalyticServiceTypeAndIds() => AvailableAnalyticServiceType = type;

    public void LogEvent(string eventName, AnalyticsEventType analyticsEventType) =>
        LogEvent(new AnalyticsEventMeta(eventName, null, analyticsEventType));

    public void LogEvent(AnalyticsEventMeta analyticsEvent)
    {
        string content = $"{analyticsEvent.EventName} with {analyticsEvent.Parameters?.Count} parameters";
        Log.Info(IsAllowed(analyticsEvent.EventCategory)
            ? $"{tag} [LogEvent] : Logged {type} Event {content}"
            : $"{tag} [LogEvent] : {type} Event NOT Logged. Event {content}");
    }

    public void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType) =>
        Log.Info(IsAllowed(analyticsEventType)
            ? $"{tag} [SetUserProperty] : Updated {type} User property : {propertyName} to {propertyValue}"
            : $"{tag} [SetUserProperty] : {type} User property {propertyName} NOT Logged.");

    bool IsAllowed(AnalyticsEventType category) => (AllowedAnalyticsEventTypes & category) != 0;
}
