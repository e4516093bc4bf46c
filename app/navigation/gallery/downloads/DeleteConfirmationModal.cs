using Engine;

namespace QUIB.Framework;

/// <summary>Asks whether a film shall leave the device. It was kept for a journey, so only grown-ups can take it away.</summary>
public sealed class DeleteConfirmationModal : ConfirmationModal<DeleteConfirmationModal>
{
    public void ShowDeleteConfirmation(Action? confirmationCallback, Action? cancelCallback) =>
        Ask(() => GrownUps.Only(() => confirmationCallback.Raise()), cancelCallback);
}
