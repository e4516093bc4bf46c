using Engine;
using KVT.VornPlatform.Core.IoC;

namespace KVT.VornPlatform.Bridge;

/// <summary>Starts the platform with the first scene and lives for the whole run.</summary>
public class AppController : Component
{
    public static AppController? Instance { get; private set; }

    public Container Container { get; private set; } = null!;
}
