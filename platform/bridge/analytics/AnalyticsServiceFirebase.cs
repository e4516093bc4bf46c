using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>In the place of the app-analytics service. It is ready one frame after the start, the last of all.</summary>
public sealed class AnalyticsServiceFirebase() : LocalAnalyticsService(AvailableAnalyticServices.Firebase, "statistics")
{
    public override void CustomStart() => Run(ReportReady());

    IEnumerator<Wait> ReportReady()
    {
        yield return Wait.Frame;
        TriggerOnAnalyticServiceInitiatedEvent();
    }
}
