using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Adds the app's version to the words on its object.</summary>
public sealed class AppVersionDisplay : Component
{
    /// <summary>Whether the number of the release follows in brackets.</summary>
    public bool ShowBundleID = true;

    /// <summary>As in "1.4.12 (10412)".</summary>
    public static string Version =>
        $"{AppController.Instance!.MiscNativeSupport.GetApplicationVersion()} ({ApplicationVersion.GetApplicationBundleVersionCode()})";

    protected override void OnStart() =>
        Get<Text>()!.Content += " " + (ShowBundleID ? Version
            : AppController.Instance!.MiscNativeSupport.GetApplicationVersion());
}
