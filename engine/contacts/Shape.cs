using System.Numerics;

namespace Engine;

/// <summary>
/// A plain outline by which an object meets rays and other objects. It has no picture and catches no finger. It always counts
/// where the object stands now, under moving, turned and scaled parents too.
/// </summary>
public abstract class Shape : Component
{
    static readonly List<Shape> Living = [];

    readonly List<Vector2> own = [];
    Vector2[] outline = [];
    (Matrix4x4 Matrix, Box Rect) outlineFor;
    float depth = float.PositiveInfinity;

    /// <summary>Shapes on running objects, in the order in which they were switched on.</summary>
    internal static List<Shape> All
    {
        get
        {
            Living.RemoveAll(IsGone);
            return Living;
        }
    }

    static readonly Predicate<Shape> IsGone = shape => shape.IsDestroyed;

    /// <summary>Thickness along z in own units, for contacts and rays that look into the depth. Endless unless set.</summary>
    public float Depth
    {
        get => depth;
        set => depth = value;
    }

    /// <summary>The upright rectangle around the shape in the world.</summary>
    public Box Bounds
    {
        get
        {
            var points = Outline;
            if (points.Length == 0)
                return new(Vector2.Zero, Vector2.Zero);
            var (min, max) = (points[0], points[0]);
            foreach (var point in points)
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return new(min, max - min);
        }
    }

    /// <summary>Whether a place of the world lies in it; depth does not count.</summary>
    public bool Covers(Vector2 place) =>
        Plane.TryInvert(Transform.Matrix, out var toOwn) && HoldsOwn(Vector2.Transform(place, toOwn));

    /// <summary>Whether the two share an area now. Touching edges do not count.</summary>
    public bool Overlaps(Shape other)
    {
        if (!Bounds.Overlaps(other.Bounds) || !MeetsInDepth(other))
            return false;
        var one = Outline;
        var two = other.Outline;
        for (var i = 0; i < one.Length; i++)
        {
            var (a, b) = (one[i], one[(i + 1) % one.Length]);
            for (var j = 0; j < two.Length; j++)
            {
                if (Cross(a, b, two[j], two[(j + 1) % two.Length]))
                    return true;
            }
        }
        // No edges cross: one holds the other, or they lie exactly on each other.
        return Covers(two[0]) || other.Covers(one[0]) || Covers(Bounds.Center) && other.Covers(Bounds.Center);
    }

    /// <summary>The corners in own units, in order around the shape.</summary>
    protected abstract void Trace(List<Vector2> corners);

    /// <summary>Lets the corners be asked for again.</summary>
    protected void Change()
    {
        outlineFor = default;
        if (IsRunning)
            Get<Body>()?.Real?.ShapeAgain();
    }

    protected override void OnEnable()
    {
        Living.Add(this);
        Change();
    }

    protected override void OnDisable()
    {
        Living.Remove(this);
        Get<Body>()?.Real?.ShapeAgain();
    }

    internal static void Reset() => Living.Clear();

    /// <summary>The corners in the world.</summary>
    internal ReadOnlySpan<Vector2> Outline
    {
        get
        {
            var matrix = Transform.Matrix;
            if (outlineFor == (matrix, Transform.Rect))
                return outline;
            outlineFor = (matrix, Transform.Rect);
            own.Clear();
            Trace(own);
            if (outline.Length != own.Count)
                outline = new Vector2[own.Count];
            var toWorld = Plane.Of(matrix);
            for (var i = 0; i < outline.Length; i++)
                outline[i] = Vector2.Transform(own[i], toWorld);
            return outline;
        }
    }

    /// <summary>Where a line in own units first enters the shape, as a part of its way, and the outward direction.</summary>
    internal virtual bool Meets(Vector2 from, Vector2 way, out float at, out Vector2 normal)
    {
        _ = Outline;
        at = float.PositiveInfinity;
        normal = default;
        for (var i = 0; i < own.Count; i++)
        {
            var start = own[i];
            var side = own[(i + 1) % own.Count] - start;
            var across = way.X * side.Y - way.Y * side.X;
            if (across == 0)
                continue;
            var gap = start - from;
            var along = (gap.X * side.Y - gap.Y * side.X) / across;
            var onSide = (gap.X * way.Y - gap.Y * way.X) / across;
            if (along < 0 || along >= at || onSide is < 0 or > 1)
                continue;
            at = along;
            normal = new(side.Y, -side.X);
            if (Vector2.Dot(normal, way) > 0)
                normal = -normal;
        }
        return at < float.PositiveInfinity;
    }

    internal virtual bool HoldsOwn(Vector2 point)
    {
        _ = Outline;
        var inside = false;
        for (var i = 0; i < own.Count; i++)
        {
            var (a, b) = (own[i], own[(i + 1) % own.Count]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }

    bool MeetsInDepth(Shape other)
    {
        if (float.IsInfinity(depth) || float.IsInfinity(other.depth))
            return true;
        var reach = (depth * MathF.Abs(Transform.WorldScale.Z) + other.depth * MathF.Abs(other.Transform.WorldScale.Z)) / 2;
        return MathF.Abs(Transform.Position.Z - other.Transform.Position.Z) < reach;
    }

    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}

/// <summary>The part of a placement that lies in the picture's plane.</summary>
static class Plane
{
    public static Matrix3x2 Of(in Matrix4x4 it) => new(it.M11, it.M12, it.M21, it.M22, it.M41, it.M42);

    /// <summary>False for what is flat as seen from the front.</summary>
    public static bool TryInvert(in Matrix4x4 it, out Matrix3x2 inverse) => Matrix3x2.Invert(Of(it), out inverse);
}
