using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks a grown-up something, and tells whoever wanted to know.</summary>
public abstract class ConfirmationModal : ModalController
{
    Action? confirmationCallback;
    Action? cancelCallback;

    protected void Ask(Action? confirmationCallback, Action? cancelCallback)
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
