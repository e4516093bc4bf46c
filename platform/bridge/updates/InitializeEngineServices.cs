using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Says when the services outside the app can be asked. Here they are part of the app and always ready.</summary>
public sealed class InitializeEngineServices : Component
{
    static InitializeEngineServices() => Game.WasReset += EngineServicesInitialized.Forget;

    public static EngineEventVorn EngineServicesInitialized { get; } = new();

    protected override void OnStart() => EngineServicesInitialized.Invoke();
}
