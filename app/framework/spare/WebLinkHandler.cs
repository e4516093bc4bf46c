using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Lets a button open a web page, behind the gate for grown-ups.</summary>
public sealed class WebLinkHandler : Component
{
    /// <summary>"Privacy Policy" and "Terms and Conditions" are the app's own pages; any other takes the address below.</summary>
    public string UrlPreset = "Other";

    public string targetUrlOrKey = "";

    public void GoToUrl()
    {
        var app = AppController.Instance.OrNone();
        switch (UrlPreset)
        {
            case "Privacy Policy":
                app?.OpenPrivacyPolicyPage();
                break;
            case "Terms and Conditions":
                app?.OpenTermsOfUsePage();
                break;
            default:
                Log.Info("WebLinkHandler.GoToUrl :: no Preset found.");
                app?.ParentalAgeGate.OrNone()?.RevealForOneTimeVerification(Open, null);
                break;
        }
    }

    void Open()
    {
        if (targetUrlOrKey == "")
            Log.Warning("WebLinkHandler.GoToUrl ::  URL or key not specified.");
        else
            Browser.Open(targetUrlOrKey);
    }
}
