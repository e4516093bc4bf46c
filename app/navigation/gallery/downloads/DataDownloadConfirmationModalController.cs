using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks whether a film may be fetched over mobile data, which can cost money.</summary>
public sealed class DataDownloadConfirmationModalController : ModalController
{
    Action? confirmationCallback;
    Action? cancelCallback;

    public static DataDownloadConfirmationModalController? instance { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
    }

    public void ShowDataDownloadConfirmation(Action? confirmationCallback, Action? cancelCallback)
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
