using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Knows whether the screen is much wider or much squarer than usual. The shape is taken once, at the start of the run.
/// </summary>
public sealed class ResolutionController : Component
{
    const float TwoToOne = 2;
    const float FourToThree = 0.745f;

    public static ResolutionController? instance { get; private set; }

    public static Signal<DeviceOrientation> screenOrientationChanged = new();

    public DeviceOrientation cachedOrientation { get; private set; }

    /// <summary>Whether a notch covers part of the screen; no desktop has one.</summary>
    public bool isIPhoneX { get; private set; }

    public bool isTwoOneAspectRatio { get; private set; }

    public bool isFourThreeAspectRatio { get; private set; }

    protected override void OnCreate()
    {
        if (instance.Exists() && instance != this)
        {
            Enabled = false;
            Object.SetActive(false);
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        cachedOrientation = Display.Orientation;
        isTwoOneAspectRatio = (float)Screen.Width / Screen.Height >= TwoToOne;
        isFourThreeAspectRatio = (float)Screen.Height / Screen.Width >= FourToThree;
    }

    protected override void OnFrame()
    {
        if (cachedOrientation == Display.Orientation)
            return;
        cachedOrientation = Display.Orientation;
        screenOrientationChanged.Raise(cachedOrientation);
    }
}
