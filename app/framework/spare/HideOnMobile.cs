using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Hides its object on screens as square as a tablet's, or on all others.</summary>
public sealed class HideOnMobile : Component
{
    const float TabletFrom = 4.5f;

    public bool HideItOnTablet;

    protected override void OnStart()
    {
        if (ResolutionController.instance?.isFourThreeAspectRatio == HideItOnTablet)
            Object.SetActive(false);
    }

    /// <summary>From corner to corner, in inches.</summary>
    public static float GetScreenSize() => Screen.Size.Length() / Display.DotsPerInch;

    public static bool IsTablet() => GetScreenSize() >= TabletFrom;

    public static bool IsPhone() => !IsTablet();
}
