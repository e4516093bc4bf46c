using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The services that an analytics event speaks of, with their user ids in the same order.</summary>
public sealed class AnalyticServicesEventsArgs
{
    public List<AvailableAnalyticServices> AvailableAnalyticServicesTypes { get; } = [];
    public List<string> AvailableAnalyticServicesId { get; } = [];
}
