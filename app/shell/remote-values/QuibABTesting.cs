/*
 * Waits for the Firebase analytics service, then copies first the defaults and then the remote
 * values into the shared QuibABDefaults.ConfigValues. OnInitializedEvent tells listeners such as
 * QuibABTestUi that the values can be read.
 */
using System.Globalization;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Puts the values from afar into <see cref="QuibABDefaults"/> once the service that knows them is ready.</summary>
public sealed class QuibABTesting : BehaviourSingleton<QuibABTesting>
{
    bool isInitialized;

    public event Action? OnInitializedEvent;

    protected override void OnEnable() =>
        AnalyticServicesEventsBroadcaster.Instance?.AnalyticServiceInitiated.AddListener(AnalyticsInitiated);

    protected override void OnDisable() =>
        AnalyticServicesEventsBroadcaster.Instance?.AnalyticServiceInitiated.RemoveListener(AnalyticsInitiated);

    public void AnalyticsInitiated(AvailableAnalyticServices service)
    {
        if (service == AvailableAnalyticServices.Firebase)
            InitializeFirebase();
    }

    public void InitializeFirebase()
    {
        // A repeated signal from the service must not write the values and raise the event again.
        if (isInitialized)
            return;
        // Defaults go first because later writes win: a default of 1 and a remote "3" for the same
        // key leave "3".
        SetRemoteConfigDefaults();
        ActivateRemoteConfig();
    }

    public void SetRemoteConfigDefaults()
    {
        // Invariant text keeps numbers readable for GetAbTest, which parses them with the same
        // culture.
        foreach (var (key, value) in QuibABDefaults.Defaults)
            QuibABDefaults.ConfigValues[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    }

    /// <summary>What the service says goes before the defaults.</summary>
    public void ActivateRemoteConfig()
    {
        foreach (var (key, value) in RemoteConfiguration.Values)
            QuibABDefaults.ConfigValues[key] = value;
        isInitialized = true;
        OnInitializedEvent.Raise();
    }
}
