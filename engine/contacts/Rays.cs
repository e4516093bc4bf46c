using System.Numerics;

namespace Engine;

/// <summary>Where a ray meets a shape. The normal points out of the shape, one unit long.</summary>
public readonly record struct RayHit(Shape Shape, Vector3 Place, Vector2 Normal, float Distance);

/// <summary>Straight looks through the world, at shapes where they stand at this moment.</summary>
public static class Rays
{
    /// <summary>
    /// Every shape that the ray meets in the picture's plane, nearest first. One in which the ray begins is met at once, with a
    /// normal against the ray.
    /// </summary>
    public static List<RayHit> Cast(Vector2 from, Vector2 direction, float length = float.PositiveInfinity)
    {
        var hits = new List<RayHit>();
        direction = Vector2.Normalize(direction);
        foreach (var shape in Shape.All)
        {
            if (!Plane.TryInvert(shape.Transform.Matrix, out var toOwn))
                continue;
            var start = Vector2.Transform(from, toOwn);
            if (shape.HoldsOwn(start))
                hits.Add(new(shape, new(from, 0), -direction, 0));
            else if (shape.Meets(start, Vector2.TransformNormal(direction, toOwn), out var at, out var normal) && at <= length)
                hits.Add(new(shape, new(from + direction * at, 0), ToWorld(normal, toOwn), at));
        }
        return InOrder(hits);
    }

    /// <summary>The shape under a place, whatever its depth; the one switched on last when there are several.</summary>
    public static Shape? At(Vector2 place)
    {
        for (var i = Shape.All.Count - 1; i >= 0; i--)
        {
            if (Shape.All[i].Covers(place))
                return Shape.All[i];
        }
        return null;
    }

    /// <summary>
    /// Every shape that a ray meets on its way through the depth, nearest first; at the same distance, the one whose middle is
    /// nearest to the ray.
    /// </summary>
    public static List<RayHit> CastInDepth(Vector3 from, Vector3 direction)
    {
        var hits = new List<(RayHit Hit, float Off)>();
        direction = Vector3.Normalize(direction);
        foreach (var shape in Shape.All)
        {
            var matrix = shape.Transform.Matrix;
            // A scale of 0 in z leaves a shape that is flat, but there.
            if (matrix is { M31: 0, M32: 0, M33: 0 })
                matrix.M33 = 1;
            if (!Matrix4x4.Invert(matrix, out var toOwn))
                continue;
            var start = Vector3.Transform(from, toOwn);
            var way = Vector3.TransformNormal(direction, toOwn);
            if (!Slab(start.Z, way.Z, float.IsInfinity(shape.Depth) ? 0 : shape.Depth / 2, out var enter, out var leave))
                continue;

            // Between entering and leaving the shape's thickness, does the ray come into the outline?
            var flat = new Vector2(start.X, start.Y) + new Vector2(way.X, way.Y) * enter;
            var at = 0f;
            if (!shape.HoldsOwn(flat) && (!shape.Meets(flat, new(way.X, way.Y), out at, out _) || at > leave - enter))
                continue;
            var distance = enter + at;
            var place = from + direction * distance;
            var middle = shape.Bounds.Center;
            hits.Add((new(shape, place, default, distance), Vector2.Distance(middle, new(place.X, place.Y))));
        }
        hits.Sort((one, other) => one.Hit.Distance != other.Hit.Distance
            ? one.Hit.Distance.CompareTo(other.Hit.Distance)
            : one.Off.CompareTo(other.Off));
        return hits.ConvertAll(hit => hit.Hit);
    }

    /// <summary>The nearest shape that a camera shows at a screen point, looking into the depth.</summary>
    public static Shape? Under(Camera camera, Vector2 screenPoint)
    {
        var (from, direction) = camera.RayThrough(screenPoint);
        return CastInDepth(from, direction) is [var first, ..] ? first.Shape : null;
    }

    /// <summary>When a line lies between two planes at plus and minus half a thickness.</summary>
    static bool Slab(float start, float way, float half, out float enter, out float leave)
    {
        if (way == 0)
        {
            (enter, leave) = (0, float.PositiveInfinity);
            return MathF.Abs(start) <= half;
        }
        var (one, other) = ((-half - start) / way, (half - start) / way);
        (enter, leave) = (MathF.Max(0, MathF.Min(one, other)), MathF.Max(one, other));
        return leave >= enter;
    }

    // A direction that stands on a surface goes with the inverse, so that it still does when the surface is stretched.
    static Vector2 ToWorld(Vector2 normal, in Matrix3x2 toOwn) => Vector2.Normalize(new(
        normal.X * toOwn.M11 + normal.Y * toOwn.M12, normal.X * toOwn.M21 + normal.Y * toOwn.M22));

    static List<RayHit> InOrder(List<RayHit> hits)
    {
        hits.Sort((one, other) => one.Distance.CompareTo(other.Distance));
        return hits;
    }
}
