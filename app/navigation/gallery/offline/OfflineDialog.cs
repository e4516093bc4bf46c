/*
 * Builds the offline dialog under a root and gives its text the two wordings to choose from.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the dialog that opens whenever something out of reach is chosen.</summary>
public static class OfflineDialog
{
    const string OfflineWords = "There is no internet connection.";
    const string MobileWords = "The app may not use mobile data. A grown-up can allow it.";

    public static void AddTo(SceneObject root)
    {
        var it = root.Child("Offline");
        new Dialog("Offline", "ui/button/no-network", "dialogs/offline", Words: OfflineWords)
            .Build(it, new OfflineModalController(),
            ("NextButton", "ui/button/play", dialog => dialog.OnConfirmationPressed));
        // OfflineModalController calls UpdateText at each Reveal, which picks MobileWords if only
        // mobile data is there and forbidden, otherwise OfflineWords.
        it.FindBelow("Words")!.With<OfflineCellularDataText>(
            text => (text.offlineKey, text.notAvailableKey) = (OfflineWords, MobileWords));
    }
}
