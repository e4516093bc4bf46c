using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Says when the services outside the app can be asked. Here they are part of the app and always ready.</summary>
public sealed class InitializeEngineServices : Component
{
    static readonly PerRun<EngineEventVorn> Initialized = new(() => new());

    public static EngineEventVorn EngineServicesInitialized => Initialized.Value;

    protected override void OnStart() => EngineServicesInitialized.Invoke();
}
