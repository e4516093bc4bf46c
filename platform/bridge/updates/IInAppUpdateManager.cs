using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Brings the app up to date while it runs.</summary>
public interface IInAppUpdateManager
{
    /// <summary>Calls back when there is no update, or when one failed.</summary>
    IEnumerator<Wait> CheckForUpdate(Action callback);
}
