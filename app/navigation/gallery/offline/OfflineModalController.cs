using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Says that what the child has chosen needs the network, and leads back to the gallery.</summary>
public sealed class OfflineModalController : ModalController
{
    protected override void StartListening()
    {
        base.StartListening();
        ZorlaAppController.OfflineContentRequested += Reveal;
    }

    public override void Reveal()
    {
        base.Reveal();
        foreach (var text in Object.FindAll<OfflineCellularDataText>(inactive: true))
            text.UpdateText();
    }
}
