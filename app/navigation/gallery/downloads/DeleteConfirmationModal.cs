using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks whether a film shall leave the device.</summary>
public sealed class DeleteConfirmationModal : ModalController
{
    Action? confirmationCallback;
    Action? cancelCallback;

    public static DeleteConfirmationModal? instance { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
    }

    public void ShowDeleteConfirmation(Action? confirmationCallback, Action? cancelCallback)
    {
        (this.confirmationCallback, this.cancelCallback) = (confirmationCallback, cancelCallback);
        Reveal();
    }

    public override void OnConfirmationPressed()
    {
        confirmationCallback.Raise();
        base.OnConfirmationPressed();
    }

    public override void OnCancelPressed()
    {
        cancelCallback.Raise();
        base.OnCancelPressed();
    }
}
