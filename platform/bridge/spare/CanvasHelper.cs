/*
 * Fits canvases to the device: the anchors of a child named SafeArea follow the display's safe
 * area, and nearby scalers get a match value for the orientation. The helpers share a static list
 * and the last seen size and safe area. Each frame the first helper compares these with the
 * display and passes a change on through the list or the signal.
 */
using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Keeps what lies on a canvas where nothing covers it, and as large as the screen's orientation allows.</summary>
public sealed class CanvasHelper : Component
{
    static readonly List<CanvasHelper> helpers = [];
    static Vector2 lastResolution;
    static Box lastSafeArea;

    Canvas? canvas;
    Transform? safeAreaTransform;

    public static Signal OnResolutionOrOrientationChanged = new();

    protected override void OnCreate()
    {
        // Only the first helper takes the starting values; a later one would overwrite them and
        // could hide a change not yet passed on.
        if (helpers.Count == 0)
            (lastResolution, lastSafeArea) = (Screen.Size, Display.SafeArea);
        helpers.Add(this);
        canvas = Get<Canvas>();
        safeAreaTransform = Object.FindChild("SafeArea")?.Transform;
        SetCanvasScalerMatchValue();
        OnResolutionOrOrientationChanged += SetCanvasScalerMatchValue;
        ApplySafeArea();
    }

    protected override void OnDestroy() => helpers.Remove(this);

    protected override void OnFrame()
    {
        // One helper watches for the rest, so a change is handled once; when it is destroyed, the
        // next moves up to index 0.
        if (helpers[0] != this)
            return;
        if (Display.SafeArea != lastSafeArea)
            SafeAreaChanged();
        if (Screen.Size != lastResolution)
            ResolutionChanged();
    }

    /// <summary>On a desktop the two come together.</summary>
    public static void OrientationChanged() => ResolutionChanged();

    public static void ResolutionChanged()
    {
        lastResolution = Screen.Size;
        OnResolutionOrOrientationChanged.Raise();
    }

    public static void SafeAreaChanged()
    {
        lastSafeArea = Display.SafeArea;
        foreach (var helper in helpers)
            helper.ApplySafeArea();
    }

    public void SetCanvasScalerMatchValue()
    {
        // With the reference 2048 x 1152, a portrait screen of 1152 x 2048 at match 1 gets a
        // reference width of 1152 / (2048 / 1152) = 648.
        var match = Display.Orientation is DeviceOrientation.Portrait or DeviceOrientation.PortraitUpsideDown ? 1 : 0.5f;
        foreach (var scaler in (Object.Parent ?? Object).FindAll<CanvasScaler>(inactive: true))
            scaler.matchWidthOrHeight = match;
    }

    public void ApplySafeArea()
    {
        if (safeAreaTransform == null || canvas == null)
            return;
        var safe = Display.SafeArea;
        (safeAreaTransform.AnchorMin, safeAreaTransform.AnchorMax) = (safe.Min / Screen.Size, safe.Max / Screen.Size);
    }
}
