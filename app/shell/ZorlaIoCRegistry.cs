using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Adds the app's activity records to the platform's services.</summary>
public sealed class ZorlaIoCRegistry : IoCRegistry
{
    protected override void RegisterReferences()
    {
        ActivityKinds.Register(Container);
        base.RegisterReferences();
    }
}
