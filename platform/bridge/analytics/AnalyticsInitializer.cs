/*
 * Gathers the analytics services found on its own object at creation, passes them to the resolved
 * manager, and starts them one by one in OnStart.
 */
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Connects the analytics services on its object with the manager that the app talks to.</summary>
public sealed class AnalyticsInitializer : BehaviourSingletonDoNotDestroy<AnalyticsInitializer>
{
    IAnalyticsManager? _analyticsManager;
    IAnalyticsService[] _analyticServices = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        // If the base call leaves this component destroyed, the array stays empty and OnStart has
        // nothing to start.
        if (!this.Exists())
            return;
        _analyticServices = Object.Components.OfType<IAnalyticsService>().ToArray();
        // Comes before Initialize so that the broadcaster's Instance is already set.
        Get<AnalyticServicesEventsBroadcaster>()?.CustomAwake();
        _analyticsManager?.Initialize(_analyticServices);
    }

    protected override void ResolveReferences() => _analyticsManager = Resolve<IAnalyticsManager>();

    protected override void OnStart()
    {
        foreach (var service in _analyticServices)
            service.CustomStart();
    }
}
