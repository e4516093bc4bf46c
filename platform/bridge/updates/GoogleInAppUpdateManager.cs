using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>This app comes from no store, so no store has an update for it.</summary>
public sealed class GoogleInAppUpdateManager : IInAppUpdateManager
{
    public IEnumerator<Wait> CheckForUpdate(Action callback)
    {
        callback();
        yield break;
    }
}
