using System.Numerics;

namespace Engine;

/// <summary>A smooth way through points, along which things can move.</summary>
public sealed class Spline : Component
{
    Vector3[] points = [];

    /// <summary>Places in the object's own units.</summary>
    public IReadOnlyList<Vector3> Points
    {
        get => points;
        set => points = [.. value];
    }

    /// <summary>Lays the way through places of the world.</summary>
    public void Lead(IEnumerable<Vector3> places) => points = [.. places.Select(Transform.ToLocal)];

    /// <summary>The place in the world at a share of the way from 0 to 1; each leg takes an equal share.</summary>
    public Vector3 PointAt(float share) => Transform.ToWorld(At(share, out _));

    /// <summary>The direction of the way there, in the world.</summary>
    public Vector3 TangentAt(float share)
    {
        At(share, out var way);
        return Vector3.Normalize(Vector3.TransformNormal(way, Transform.Matrix));
    }

    Vector3 At(float share, out Vector3 way)
    {
        way = Vector3.UnitX;
        if (points.Length < 2)
            return points.Length == 0 ? default : points[0];
        var along = Math.Clamp(share, 0, 1) * (points.Length - 1);
        var leg = Math.Min((int)along, points.Length - 2);
        var t = along - leg;
        var (from, to) = (points[leg], points[leg + 1]);
        // Handles a third of the way between the neighbours, so that the way bends evenly through each point.
        var (leave, arrive) = (from + Slope(leg) / 3, to - Slope(leg + 1) / 3);
        var u = 1 - t;
        way = 3 * (u * u * (leave - from) + 2 * u * t * (arrive - leave) + t * t * (to - arrive));
        return u * u * u * from + 3 * u * u * t * leave + 3 * u * t * t * arrive + t * t * t * to;
    }

    Vector3 Slope(int point)
    {
        var (before, after) = (Math.Max(0, point - 1), Math.Min(points.Length - 1, point + 1));
        return (points[after] - points[before]) / (after - before);
    }
}
