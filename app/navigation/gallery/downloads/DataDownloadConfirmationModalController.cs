namespace QUIB.Framework;

/// <summary>Asks whether a film may be fetched over mobile data, which can cost money.</summary>
public sealed class DataDownloadConfirmationModalController : ConfirmationModal<DataDownloadConfirmationModalController>
{
    public void ShowDataDownloadConfirmation(Action? confirmationCallback, Action? cancelCallback) =>
        Ask(confirmationCallback, cancelCallback);
}
