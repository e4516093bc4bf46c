namespace KVT.VornPlatform.Core;

public readonly record struct AnalyticsEventMeta(
    string EventName, Dictionary<string, string>? Parameters, AnalyticsEventType EventCategory);
