using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>In the place of the customer-engagement service. It is ready at once.</summary>
public sealed class AnalyticsServiceSwrve() : LocalAnalyticsService(AvailableAnalyticServices.Swrve, "messages")
{
    public override void CustomStart() => TriggerOnAnalyticServiceInitiatedEvent();
}
