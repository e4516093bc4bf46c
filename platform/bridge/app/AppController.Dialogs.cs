using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Dialogs that any screen may ask for.</summary>
public partial class AppController
{
    const float SecondsBetweenLooks = 1;

    bool HasNetwork => MiscNativeSupport.IsConnected();

    public void DisplayMessageModal(string title, string message, Action? callback = null,
        AccountInlineMessage inlineMessage = default)
    {
        var dialog = _messageModal!.CopyTo<AccountMessageModal>(null);
        dialog.PopulateMessage(title, message, callback, inlineMessage);
        dialog.Reveal();
    }

    /// <summary>Says that there is no network, until there is one again or somebody has confirmed it.</summary>
    public void DisplayOfflineModal()
    {
        var dialog = _offlineModal!.CopyTo<OfflineMessageModal>(Object);
        if (!dialog.Exists())
            return;
        dialog.PopulateMessage("Oops!", "Looks like you are offline.\nPlease, connect to the internet to continue.");
        dialog.Reveal();
        // Where this computer has a network and yet nothing comes, only the child ends the dialog.
        if (!HasNetwork)
            Run(ConcealOnceOnline(dialog));
    }

    IEnumerator<Wait> ConcealOnceOnline(OfflineMessageModal dialog)
    {
        while (!HasNetwork)
            yield return Wait.Seconds(SecondsBetweenLooks);
        if (dialog.Exists())
            dialog.Conceal();
    }
}
