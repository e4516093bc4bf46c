using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

public enum DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown }

/// <summary>What is behind the glass. A desktop's screen stands upright, has no notch and does not say how large it is.</summary>
public static class Display
{
    public const float DotsPerInch = 96;

    /// <summary>In the screen's pixels; nothing covers any of them.</summary>
    public static Box SafeArea => new(Vector2.Zero, Screen.Size);

    public static DeviceOrientation Orientation =>
        Screen.Width >= Screen.Height ? DeviceOrientation.LandscapeLeft : DeviceOrientation.Portrait;
}
