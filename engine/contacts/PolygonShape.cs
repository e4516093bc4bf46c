using System.Numerics;

namespace Engine;

/// <summary>Any outline without crossings, such as the back of a hill; corners in own units, in either direction.</summary>
public sealed class PolygonShape : Shape
{
    Vector2[] points = [];

    public IReadOnlyList<Vector2> Points
    {
        get => points;
        set
        {
            points = [.. value];
            Change();
        }
    }

    protected override void Trace(List<Vector2> corners) => corners.AddRange(points);
}
