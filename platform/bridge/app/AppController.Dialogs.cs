using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Dialogs that any screen may ask for.</summary>
public partial class AppController
{
    const float SecondsBetweenLooks = 1;

    public void DisplayMessageModal(string title, string message, Action? callback = null, AccountInlineMessage inlineMessage = default)
    {
        var dialog = _messageModal!.CopyTo<AccountMessageModal>(null);
        dialog.PopulateMessage(title, message, callback, inlineMessage);
        dialog.Reveal();
    }

    /// <summary>Says that there is no network, until there is one again.</summary>
    public void DisplayOfflineModal()
    {
        var dialog = _offlineModal!.CopyTo<OfflineMessageModal>(Object);
        if (!dialog.Exists())
            return;
        dialog.PopulateMessage("Oops!", "Looks like you are offline.\nPlease, connect to the internet to continue.");
        dialog.Reveal();
        Run(ConcealOnceOnline(dialog));
    }

    IEnumerator<Wait> ConcealOnceOnline(OfflineMessageModal dialog)
    {
        while (MiscNativeSupport.GetInternetReachabilityStatus() != InternetReachabilityStatus.NetVerified)
            yield return Wait.Seconds(SecondsBetweenLooks);
        if (dialog.Exists())
            dialog.Conceal();
    }
}
