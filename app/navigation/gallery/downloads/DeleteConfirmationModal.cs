namespace QUIB.Framework;

/// <summary>Asks whether a film shall leave the device.</summary>
public sealed class DeleteConfirmationModal : ConfirmationModal<DeleteConfirmationModal>
{
    public void ShowDeleteConfirmation(Action? confirmationCallback, Action? cancelCallback) =>
        Ask(confirmationCallback, cancelCallback);
}
