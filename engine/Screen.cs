using System.Numerics;

namespace Engine;

/// <summary>The screen that the game sees: always the same, drawn with bars into whatever window there is.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 2048;

    public static int Height { get; private set; } = 1152;

    public static Vector2 Size => new(Width, Height);

    /// <summary>Width by height, in single precision: 16:9 screens compare equal to 1.7777778f.</summary>
    public static float Ratio => (float)Width / Height;

    /// <summary>Lets a test play on another screen until the next reset. Call it before any scene is loaded.</summary>
    public static void Pretend(int width, int height)
    {
        Width = width;
        Height = height;
        Camera.Reset();
    }

    internal static void Reset() => Pretend(2048, 1152);
}
