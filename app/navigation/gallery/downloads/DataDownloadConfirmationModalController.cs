namespace QUIB.Framework;

/// <summary>Asks whether a film may be fetched over mobile data, which can cost money.</summary>
public sealed class DataDownloadConfirmationModalController : ConfirmationModal
{
    /// <summary>That of the scene, if it has one.</summary>
    public static DataDownloadConfirmationModalController? instance { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        instance = null;
    }

    public void ShowDataDownloadConfirmation(Action? confirmationCallback, Action? cancelCallback) => Ask(confirmationCallback, cancelCallback);
}
