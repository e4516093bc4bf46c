using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Says that there is no network; one for the whole run.</summary>
public sealed class OfflineMessageModal : AccountMessageModal
{
    static OfflineMessageModal? _instance;

    protected override void OnCreate()
    {
        if (_instance.Exists() && _instance != this)
        {
            Object.Destroy();
            return;
        }
        _instance = this;
        Object.KeepAcrossScenes();
        base.OnCreate();
    }
}
