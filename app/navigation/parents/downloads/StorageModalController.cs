/*
 * A question about deleting that closes itself, a moment after it is confirmed or some seconds
 * after the storage core reports the deletion. Confirming here only notes the answer for the
 * settings' log event and plans the closing.
 */
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks whether downloads shall go.</summary>
public sealed class StorageModalController : ModalController
{
    const float SecondsAfterAnswer = 0.3f;
    const float SecondsAfterDeletion = 3;

    /// <summary>It is about all there are, not about a list of them.</summary>
    public bool IsAboutAll;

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
        // Or-ing keeps an earlier "yes" to everything: a later question about a mere list leaves
        // the flag true.
        AdvancedSettingsController.deleteActivites |= IsAboutAll;
        Delay(SecondsAfterAnswer, Conceal);
    }

    public override void Reveal()
    {
        // A closing still planned from the last answer would otherwise shut the question just
        // after it is shown again.
        CancelDelays();
        base.Reveal();
    }

    public void OnDataDeleted() => Delay(SecondsAfterDeletion, Conceal);
}
