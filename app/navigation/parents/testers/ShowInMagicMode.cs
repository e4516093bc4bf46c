using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Removes its object from every build that is not made for testers.</summary>
public sealed class ShowInMagicMode : Component
{
    protected override void OnStart()
    {
        if (!AppController.Instance!.PlayerPrefsManager.GetScriptingSymbolAsBool("MAGIC_MODE"))
            Object.Destroy();
    }
}
