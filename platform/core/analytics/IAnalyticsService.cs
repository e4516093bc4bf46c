namespace KVT.VornPlatform.Core;

/// <summary>One receiver of analytics events.</summary>
public interface IAnalyticsService
{
    AvailableAnalyticServices AvailableAnalyticServiceType { get; set; }
    string AnalyticServiceId { get; set; }
    void StartAnalyticsService();
    void ShutdownAnalyticsService();
    void LogEvent(string eventName, AnalyticsEventType analyticsEventType);
    void LogEvent(AnalyticsEventMeta analyticsEvent);
    void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType);
    void SetAnalyticServiceTypeAndIds();
    void TriggerOnAnalyticServiceInitiatedEvent();
    void CustomStart();
}
