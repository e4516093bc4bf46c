using System.Numerics;

namespace Engine;

/// <summary>A circle about the middle of the object's rectangle; it fits into that unless it has a radius.</summary>
public sealed class CircleShape : Shape
{
    // Enough corners for contacts; rays and points meet the true circle.
    const int Corners = 24;

    float? radius;

    public float Radius
    {
        get => radius ?? MathF.Min(Transform.Width, Transform.Height) / 2;
        set
        {
            radius = value;
            Change();
        }
    }

    protected override void Trace(List<Vector2> corners)
    {
        for (var i = 0; i < Corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            corners.Add(Transform.Rect.Center + new Vector2(cos, sin) * Radius);
        }
    }

    internal override bool HoldsOwn(Vector2 point) => Vector2.Distance(point, Transform.Rect.Center) < Radius;

    internal override bool Meets(Vector2 from, Vector2 way, out float at, out Vector2 normal)
    {
        var gap = from - Transform.Rect.Center;
        var a = way.LengthSquared();
        var b = Vector2.Dot(gap, way);
        var inner = b * b - a * (gap.LengthSquared() - Radius * Radius);
        at = inner < 0 || a == 0 ? -1 : (-b - MathF.Sqrt(inner)) / a;
        normal = gap + way * at;
        return at >= 0;
    }
}
