using System.Numerics;

namespace Engine;

/// <summary>A rectangle, as large as the object's own unless it has a size.</summary>
public sealed class BoxShape : Shape
{
    Vector2? size;
    Vector2 center;

    public Vector2 Size
    {
        get => size ?? Transform.Size;
        set
        {
            size = value;
            Change();
        }
    }

    /// <summary>Place of its middle as seen from that of the object's rectangle.</summary>
    public Vector2 Center
    {
        get => center;
        set
        {
            center = value;
            Change();
        }
    }

    protected override void Trace(List<Vector2> corners)
    {
        var middle = Transform.Rect.Center + center;
        var half = Size / 2;
        var other = new Vector2(half.X, -half.Y);
        corners.AddRange([middle - half, middle + other, middle + half, middle - other]);
    }
}
