using KVT.VornPlatform.Core.IoC;

namespace KVT.VornPlatform.Core;

/// <summary>A factory that takes what it hands out from the registry's container.</summary>
public interface IVornFactory
{
    void InjectContainer(Container container);
}
