using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Tells when analytics services are ready, start and stop, and when the app pauses and goes on.</summary>
public sealed class AnalyticServicesEventsBroadcaster : Component
{
    static AnalyticServicesEventsBroadcaster? instance;

    static readonly PerRun<EngineEventVorn> Initialized = new(() => new());

    public static AnalyticServicesEventsBroadcaster? Instance => instance.OrNone();
    public static EngineEventVorn AnalyticServicesEventsBroadcasterInitialized => Initialized.Value;

    /// <summary>A service is ready.</summary>
    public EngineEventVorn<AvailableAnalyticServices> AnalyticServiceInitiated { get; } = new();

    public EngineEventVorn<AnalyticServicesEventsArgs?> AnalyticServicesStarted { get; } = new();
    public EngineEventVorn<AnalyticServicesEventsArgs?> AnalyticServicesStopped { get; } = new();

    public event Action? AnalyticsServicesPaused;
    public event Action? AnalyticsServicesResumed;

    /// <summary>Called by the initializer on the same object, before any service begins.</summary>
    public void CustomAwake()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
        Game.Quitting += OnQuitting;
        AnalyticServicesEventsBroadcasterInitialized.Invoke();
    }

    protected override void OnPause(bool paused) => (paused ? AnalyticsServicesPaused : AnalyticsServicesResumed).Raise();

    void OnQuitting() => AnalyticServicesStopped.Invoke(null);
}
