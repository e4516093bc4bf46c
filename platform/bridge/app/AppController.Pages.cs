using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The maker's web pages, which open only for grown-ups.</summary>
public partial class AppController
{
    /// <summary>The maker's web site, a bare host name; without one its pages stay closed.</summary>
    public string webSiteHost = "";

    public string helpCenterUrl = "";

    public void OpenTermsOfUsePage() => OpenSitePage("/terms-of-use/index.html");
    public void OpenPrivacyPolicyPage() => OpenSitePage("/privacypolicy/index.html");
    public void OpenHelpCenterPage() => OpenForGrownUps(helpCenterUrl);

    /// <summary>The https address of a host and path, on the site that belongs to this build.</summary>
    public string GenerateEnvironmentSpecificLink(string url) =>
        (TargetEnvironment)PlayerPrefsManager.GetScriptingSymbolAsInt("TARGETED_CMS") switch
        {
            TargetEnvironment.Stage => "https://staging." + url,
            TargetEnvironment.Dev => "https://dev." + url,
            _ => "https://" + url,
        };

    void OpenSitePage(string path) =>
        OpenForGrownUps(webSiteHost == "" ? "" : GenerateEnvironmentSpecificLink(webSiteHost + path));

    void OpenForGrownUps(string url)
    {
        if (url == "")
            Log.Warning("No address is set for this page.");
        else if (ParentalAgeGate.Exists())
            ParentalAgeGate.RevealForOneTimeVerification(() => Browser.Open(url), null);
    }
}
