using Engine;

namespace QUIB.Framework;

/// <summary>Hides its object on the systems that it is not meant for. A desktop is none of the telephones'.</summary>
public sealed class HideOnSystemType : Component
{
    public bool hideOnAndroid;

    protected override void OnStart()
    {
        if (hideOnAndroid && OperatingSystem.IsAndroid())
            Object.SetActive(false);
    }
}

/// <summary>
/// Shows, of three objects, the one that is meant for the shop from which the app came. On a desktop it came from none.
/// </summary>
public sealed class HideOnTypeOS : Component
{
    public required SceneObject _iOSContentOnly;
    public required SceneObject _googleContentOnly;
    public required SceneObject _amazonContentOnly;

    protected override void OnStart()
    {
        _iOSContentOnly.SetActive(OperatingSystem.IsIOS());
        _googleContentOnly.SetActive(OperatingSystem.IsAndroid());
        _amazonContentOnly.SetActive(false);
    }
}

/// <summary>Lets, of two components, the one work that is meant for the telephone's system; on a desktop neither.</summary>
public sealed class MobilePlatformSpecificContent : Component
{
    public Component? androidScript;
    public Component? iosScript;

    protected override void OnCreate()
    {
        if (androidScript != null)
            androidScript.Enabled = OperatingSystem.IsAndroid();
        if (iosScript != null)
            iosScript.Enabled = OperatingSystem.IsIOS();
    }
}
