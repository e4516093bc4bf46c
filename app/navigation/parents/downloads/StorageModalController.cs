using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks whether all downloads shall go.</summary>
public sealed class StorageModalController : ModalController
{
    const float SecondsAfterAnswer = 0.3f;
    const float SecondsAfterDeletion = 3;

    protected override void StartListening()
    {
        base.StartListening();
        AppController.Instance!.StorageController.StorageControllerCore.PersistentDataDeleted += OnDataDeleted;
    }

    protected override void StopListening()
    {
        base.StopListening();
        AppController.Instance!.StorageController.StorageControllerCore.PersistentDataDeleted -= OnDataDeleted;
    }

    public override void OnConfirmationPressed()
    {
        AdvancedSettingsController.deleteActivites = true;
        Delay(SecondsAfterAnswer, Conceal);
    }

    public override void Reveal()
    {
        CancelDelays();
        base.Reveal();
    }

    public void OnDataDeleted() => Delay(SecondsAfterDeletion, Conceal);
}
