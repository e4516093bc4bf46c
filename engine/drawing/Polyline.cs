using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A line through any number of points that may change at any time, with round ends and corners.</summary>
public sealed class Polyline : Graphic
{
    // Gap between the middles of two dots, in widths.
    const float DotDistance = 2.2f;

    readonly List<Vector2> points = [];
    float width = 8;
    bool isDotted;
    bool isInWorld;
    SKPath? path;
    SKPaint? paint;

    /// <summary>In own units, or in those of the world.</summary>
    public IReadOnlyList<Vector2> Points => points;

    /// <summary>How many points there are; new ones lie on the last one until they are set.</summary>
    public int Count
    {
        get => points.Count;
        set
        {
            if (value < points.Count)
                points.RemoveRange(value, points.Count - value);
            while (points.Count < value)
                points.Add(points.Count > 0 ? points[^1] : default);
            Change();
        }
    }

    public Vector2 this[int index]
    {
        get => points[index];
        set
        {
            if (points[index] == value)
                return;
            points[index] = value;
            Change();
        }
    }

    public float Width
    {
        get => width;
        set => Set(ref width, value);
    }

    public bool IsDotted
    {
        get => isDotted;
        set => Set(ref isDotted, value);
    }

    /// <summary>Points and width are places and units of the world: the line stays where it is when its object moves.</summary>
    public bool IsInWorld
    {
        get => isInWorld;
        set => Set(ref isInWorld, value);
    }

    public void Set(params ReadOnlySpan<Vector2> through)
    {
        points.Clear();
        points.AddRange(through);
        Change();
    }

    public void Add(Vector2 point)
    {
        points.Add(point);
        Change();
    }

    protected override void OnDestroy()
    {
        path?.Dispose();
        paint?.Dispose();
    }

    protected internal override Component CopyLook()
    {
        var copy = Like(new Polyline { width = width, isDotted = isDotted, isInWorld = isInWorld });
        copy.points.AddRange(points);
        return copy;
    }

    protected internal override long? Looks => Changes;

    protected internal override SKRect? Reach
    {
        get
        {
            if (points.Count < 2)
                return SKRect.Empty;
            path ??= Trace();
            var reach = path.Bounds;
            reach.Inflate(width / 2, width / 2);
            if (!isInWorld)
                return reach;
            return Matrix4x4.Invert(Transform.Matrix, out var toOwn) ? toOwn.ToSkiaUnits().MapRect(reach) : null;
        }
    }

    protected internal override void Draw(SKCanvas canvas, in Brush brush)
    {
        if (points.Count < 2)
            return;
        if (isInWorld)
        {
            if (!Matrix4x4.Invert(Transform.Matrix, out var toOwn))
                return;
            canvas.Concat(toOwn.ToSkiaUnits());
        }
        path ??= Trace();
        paint ??= new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        paint.Color = Colour.Fade(brush.Alpha);
        paint.StrokeWidth = width;
        if (!isDotted)
        {
            paint.PathEffect = null;
            canvas.DrawPath(path, paint);
            return;
        }
        // Strokes without length, whose round ends make the dots.
        using var dots = SKPathEffect.CreateDash([0, width * DotDistance], 0);
        paint.PathEffect = dots;
        canvas.DrawPath(path, paint);
        paint.PathEffect = null;
    }

    SKPath Trace()
    {
        using var builder = new SKPathBuilder();
        var all = CollectionsMarshal.AsSpan(points);
        builder.MoveTo(all[0].X, -all[0].Y);
        foreach (var point in all[1..])
            builder.LineTo(point.X, -point.Y);
        return builder.Detach();
    }

    void Change()
    {
        path?.Dispose();
        path = null;
        ChangeLook();
    }
}
