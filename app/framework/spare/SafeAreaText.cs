using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Keeps text half as far from the screen's edges as what covers them.</summary>
public sealed class SafeAreaText : Component
{
    public required SceneObject textViewport;

    /// <summary>From each edge, in whole units.</summary>
    public (int Left, int Right, int Top, int Bottom) textViewportOffSet { get; private set; }

    protected override void OnStart()
    {
        ResolutionController.screenOrientationChanged += Fit;
        Fit(Display.Orientation);
    }

    void Fit(DeviceOrientation orientation)
    {
        var safe = Display.SafeArea.Min / 2;
        var (across, along) = ((int)safe.X, (int)safe.Y);
        textViewportOffSet = (across, across, along, along);
        textViewport.Transform.OffsetMin = new(across, along);
        textViewport.Transform.OffsetMax = new(-across, -along);
    }
}
