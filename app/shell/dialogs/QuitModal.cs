using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks on the map whether to stop playing. Only grown-ups can.</summary>
public sealed class QuitModal : ModalController
{
    public override void Reveal()
    {
        // It would come when the map has gone.
        if (AppController.sceneTransitionInProgress || Scenes.Find<ScrollingMapController>() is { IsEntering: true })
            Object.DestroyNow();
        else
            base.Reveal();
    }

    public override void OnConfirmationPressed()
    {
        base.OnConfirmationPressed();
        GrownUps.Only(Game.Quit);
    }

    protected override void ConcealComplete()
    {
        base.ConcealComplete();
        Object.DestroyNow();
    }
}
