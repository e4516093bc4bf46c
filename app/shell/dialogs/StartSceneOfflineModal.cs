using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says at the start that there is nothing to play yet. The app ends with it.</summary>
public sealed class StartSceneOfflineModal : ModalController
{
    public override void OnConfirmationPressed() => Game.Quit();
}
