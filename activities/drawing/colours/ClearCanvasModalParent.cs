using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Opens the question before the drawing goes; one at a time.</summary>
public sealed class ClearCanvasModalParent : Component
{
    ColouringBookClearDialogue? _SpawnedModal;

    public required Blueprint ModalToSpawn;

    /// <summary>Whether there is anything to lose.</summary>
    public required Func<bool> IsNeeded;

    public void ShowModal()
    {
        if (!IsNeeded())
            return;
        _SpawnedModal.OrNone()?.Object.DestroyNow();
        _SpawnedModal = ModalToSpawn.CopyTo<ColouringBookClearDialogue>(Object);
        _SpawnedModal.Reveal();
    }
}
