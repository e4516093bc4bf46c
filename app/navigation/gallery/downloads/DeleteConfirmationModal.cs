namespace QUIB.Framework;

/// <summary>Asks whether a film shall leave the device.</summary>
public sealed class DeleteConfirmationModal : ConfirmationModal
{
    /// <summary>That of the scene, if it has one.</summary>
    public static DeleteConfirmationModal? instance { get; private set; }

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

    public void ShowDeleteConfirmation(Action? confirmationCallback, Action? cancelCallback) => Ask(confirmationCallback, cancelCallback);
}
