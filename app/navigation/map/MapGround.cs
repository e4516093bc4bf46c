using System.Numerics;

namespace QUIB.Framework;

/// <summary>
/// The shape of the land, the same at each location, so that neighbours join without a gap: a flat hilltop between two valleys.
/// The pictures of the grounds are drawn to these measures. All in canvas units, from the middle of the screen.
/// </summary>
static class MapGround
{
    /// <summary>From the middle of one location to that of the next.</summary>
    public const float Spacing = 1150;

    /// <summary>Upper edge of the ground's picture.</summary>
    public const float PictureTop = 290;

    /// <summary>Where the grass begins on the hilltop.</summary>
    public const float Top = -46;

    const float HilltopHalfWidth = 190;
    const float ValleyDepth = 122;
    const float PictureHalfWidth = 576;

    /// <summary>From the edge of the grass down to the middle of the path.</summary>
    const float PathBelowEdge = 118;

    const int PointsToValley = 16;

    public static float EdgeAt(float x)
    {
        var share = Math.Clamp((MathF.Abs(x) - HilltopHalfWidth) / (PictureHalfWidth - HilltopHalfWidth), 0, 1);
        return Top - ValleyDepth * share * share * (3 - 2 * share);
    }

    /// <summary>On the grass behind the path.</summary>
    public static float VergeAt(float x) => EdgeAt(x) - 46;

    public static Vector2 PathAt(float x) => new(x, EdgeAt(x) - PathBelowEdge);

    /// <summary>Points along the path.</summary>
    public static IEnumerable<Vector2> PathBetween(float from, float to)
    {
        var count = (int)MathF.Ceiling(MathF.Abs(to - from) / Spacing * 2 * PointsToValley);
        for (var i = 0; i <= count; i++)
            yield return PathAt(from + (to - from) * i / count);
    }
}
