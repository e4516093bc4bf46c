namespace KVT.VornPlatform.Core;

/// <summary>The front of all analytics services. Calls made before the services are ready are kept and sent later.</summary>
public interface IAnalyticsManager
{
    void LogEvent(string eventName, AnalyticsEventType analyticsEventType);
    void LogEvent(string eventName, Dictionary<string, string>? parameters, AnalyticsEventType analyticsEventType);
    void LogEvent(AnalyticsEventMeta analyticsEvent);
    void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType);
    void StartTimedEvent(string eventName, AnalyticsEventType analyticsEventType);
    void StartTimedEvent(string eventName, Dictionary<string, string>? parameters, AnalyticsEventType analyticsEventType);
    void StartTimedEvent(AnalyticsEventMeta analyticsEvent);
    void StopTimedEvent(string eventName);
    void StopTimedEvent(string eventName, Dictionary<string, string>? parameters);
    void StopTimedEvent(AnalyticsEventMeta analyticsEvent);
    bool CheckIfTimedEventExists(string eventName);
    void Initialize(IAnalyticsService[]? analyticsServices);
}
