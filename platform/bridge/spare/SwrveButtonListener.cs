/*
 * Sorts a button's action text by its scheme: a campaign address is parsed for an id and a lock
 * flag and goes to SwrveCampaignController, while another absolute address opens in the browser
 * only from the callback given to the age gate. Without a gate nothing opens, and text that is no
 * absolute address is just logged.
 */
using System.Globalization;
using System.Web;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Follows the buttons of campaigns: to another campaign, as in <c>swrve://x?campaignid=12&amp;parentallock=true</c>, or to a
/// page in the browser, always through the gate.
/// </summary>
public sealed class SwrveButtonListener
{
    const string Swrve = "swrve";
    const string CampaignIdKey = "campaignid";
    const string ParentalLockKey = "parentallock";

    public void OnAction(string customAction)
    {
        if (!Uri.TryCreate(customAction, UriKind.Absolute, out var address))
            Log.Warning($"[SwrveButtonListener] [HandleDeeplink] : Error with Uri format - {customAction}");
        else if (address.Scheme == Swrve)
            OpenCampaign(address);
        else
            AppController.Instance!.ParentalAgeGate.OrNone()
                ?.RevealForOneTimeVerification(() => Browser.Open(customAction), null);
    }

    static void OpenCampaign(Uri address)
    {
        var query = HttpUtility.ParseQueryString(address.Query);
        // A missing id reads as null and fails to parse like a word would, so both end in the
        // warning.
        if (!int.TryParse(query[CampaignIdKey], CultureInfo.InvariantCulture, out var id))
        {
            Log.Warning("[SwrveButtonListener] [HandleDeeplink] : Error fetching Campaign Id.Campaign will not be displayed.");
            return;
        }
        // The result is dropped on purpose: a missing or unreadable flag leaves isLocked false.
        _ = bool.TryParse(query[ParentalLockKey], out var isLocked);
        SwrveCampaignController.Instance!.ShowCampaign(id, isLocked);
    }
}
