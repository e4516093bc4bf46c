using System.Numerics;

namespace Engine;

/// <summary>
/// The screen that the game sees: always the same, in the middle of whatever window there is. A taller window shows more sky
/// above and more ground below.
/// </summary>
public static class Screen
{
    public static int Width { get; private set; } = 2048;

    public static int Height { get; private set; } = 1152;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Width by height, in single precision: 16:9 screens compare equal to 1.7777778f.</summary>
    public static float Ratio => (float)Width / Height;

    /// <summary>How much more the window shows above the screen, and as much below: up to the shape 4:3.</summary>
    public static float Beyond { get; private set; }

    /// <summary>The most that any window shows there.</summary>
    public static float MostBeyond => Math.Max(0, (Width * 0.75f - Height) / 2);

    /// <summary>The nearest point that shows.</summary>
    public static Vector2 Inside(Vector2 point) => Vector2.Clamp(point, new(0, -Beyond), Size + new Vector2(0, Beyond));

    /// <summary>Adapts to the window; each drawing does so by itself.</summary>
    public static void Fill(float windowRatio)
    {
        var beyond = MathF.Floor(Math.Clamp((Width / windowRatio - Height) / 2, 0, MostBeyond));
        if (beyond == Beyond)
            return;
        Beyond = beyond;
        Canvas.FitAll();
    }

    /// <summary>Lets a test play on another screen until the next reset. Call it before any scene is loaded.</summary>
    public static void Pretend(int width, int height)
    {
        Width = width;
        Height = height;
        Beyond = 0;
        Camera.Reset();
    }

    internal static void Reset() => Pretend(2048, 1152);
}
