/*
 * Moves an object along x away from a notch, where ResolutionController reports an iPhone X, and
 * shows one of two layouts for the side the notch is on. IPhoneXShift stores the object's own x
 * first, then calls Shift once and again at each change of orientation.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Moves something out of the way of a notch while the device is held so that it would lie below it.</summary>
public sealed class IPhoneXShift : Component
{
    public SceneObject? ObjectToShift;
    public float NotchOffset;
    public DeviceOrientation OrientationToShift;

    float _DefaultPosition;

    protected override void OnStart()
    {
        _DefaultPosition = ObjectToShift?.Transform.AnchoredX ?? 0;
        if (ResolutionController.instance?.isIPhoneX != true)
        {
            // On other devices the component goes before it subscribes, so the object keeps its
            // place.
            Destroy();
            return;
        }
        ResolutionController.screenOrientationChanged += Shift;
        Shift(DeviceOrientation.FaceUp);
    }

    void Shift(DeviceOrientation orientation)
    {
        // FaceUp counts as LandscapeLeft, so the first call from OnStart already shifts an object
        // set for that side.
        var isShifted = orientation == OrientationToShift
            || orientation == DeviceOrientation.FaceUp && OrientationToShift == DeviceOrientation.LandscapeLeft;
        if (ObjectToShift.Exists())
            ObjectToShift.Transform.AnchoredX = isShifted ? NotchOffset : _DefaultPosition;
    }
}

/// <summary>Shows on which side a notch would be.</summary>
public sealed class IPhoneXTestCanvas : Component
{
    static IPhoneXTestCanvas? instance;

    public required SceneObject leftLayout;
    public required SceneObject rightLayout;

    protected override void OnStart()
    {
        if (instance.Exists())
        {
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        // Upright or flat, the last layout shown stays.
        if (Display.Orientation is not (DeviceOrientation.LandscapeLeft or DeviceOrientation.LandscapeRight))
            return;
        leftLayout.SetActive(Display.Orientation == DeviceOrientation.LandscapeLeft);
        rightLayout.SetActive(Display.Orientation == DeviceOrientation.LandscapeRight);
    }
}
