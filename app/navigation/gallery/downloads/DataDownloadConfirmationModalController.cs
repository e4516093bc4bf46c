using Engine;

namespace QUIB.Framework;

/// <summary>Asks whether a film may be fetched over mobile data. That can cost money, so only grown-ups can agree.</summary>
public sealed class DataDownloadConfirmationModalController : ConfirmationModal<DataDownloadConfirmationModalController>
{
    public void ShowDataDownloadConfirmation(Action? confirmationCallback, Action? cancelCallback) =>
        Ask(() => GrownUps.Only(() => confirmationCallback.Raise()), cancelCallback);
}
