namespace KVT.VornPlatform.Core;

/// <summary>The categories of analytics events; a service's mask is a combination of them.</summary>
[Flags]
public enum AnalyticsEventType
{
    GameActivity = 1,
    UserProperty = 4,
    Trigger = 8,
}
