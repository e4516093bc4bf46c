/*
 * Builds a world box from the lower left corner and the scaled size: 100 by 50 at scale 2 gives
 * 200 by 100.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

public static class RectTransformExtensions
{
    /// <summary>Where something upright lies in the world.</summary>
    public static Box GetWorldRect(this Transform rectTransform)
    {
        var (corner, scale) = (rectTransform.WorldCorners.LowerLeft, rectTransform.WorldScale);
        return new(new(corner.X, corner.Y), rectTransform.Size * new Vector2(scale.X, scale.Y));
    }
}
