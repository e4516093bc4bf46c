/*
 * Sorts the screen's width divided by its height into one of three shapes.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>The shapes of screen that some layouts tell apart.</summary>
public enum AspectRatios
{
    Tablet = 0,
    StandardWide = 1,
    SuperWide = 2,
}

public static class ScreenShape
{
    const float SuperWide = 17f / 9;
    const float Wide = 1.6f;

    public static float Ratio => (float)Screen.Width / Screen.Height;

    /// <summary>
    /// The widest limit must be tried first: 1920 by 1080 gives about 1.78, under 1.89 but over
    /// 1.6, so StandardWide.
    /// </summary>
    public static AspectRatios Current => Ratio switch
    {
        >= SuperWide => AspectRatios.SuperWide,
        >= Wide => AspectRatios.StandardWide,
        _ => AspectRatios.Tablet,
    };
}
