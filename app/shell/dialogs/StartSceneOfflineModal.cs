using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says at the start that there is nothing to play yet, and looks again as often as somebody asks.</summary>
public sealed class StartSceneOfflineModal : ModalController
{
    public override void OnConfirmationPressed() => Game.Quit();

    public override void OnCancelPressed()
    {
        Conceal();
        AppController.Instance!.DataManager.TryAgain();
    }
}
