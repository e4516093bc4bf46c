using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// A cable that hangs between two things and swings when they move; it gives a little when they are pulled apart.
/// </summary>
public sealed class FiretruckCable : Component
{
    record struct RopeSegment(Vector2 posNow, Vector2 posOld);

    const int segmentCount = 14;

    /// <summary>Canvas units that a free point falls by in each step.</summary>
    const float Fall = 1.2f;

    /// <summary>So stiff it is.</summary>
    const int Passes = 30;

    /// <summary>The share of its swing that a point keeps.</summary>
    const float Swing = 0.98f;

    readonly Vector2[] shown = new Vector2[segmentCount];
    readonly RopeSegment[] ropeSegments = new RopeSegment[segmentCount];

    public float segmentLength = 11;

    public required Polyline lineRenderer;
    public required SceneObject StartRT;
    public required SceneObject EndRT;

    protected override void OnStart()
    {
        var (start, end) = (PlaceOf(StartRT), PlaceOf(EndRT));
        for (var i = 0; i < segmentCount; i++)
        {
            var place = Vector2.Lerp(start, end, i / (segmentCount - 1f));
            ropeSegments[i] = new(place, place);
        }
    }

    protected override void OnLateFrame()
    {
        for (var i = 1; i < segmentCount - 1; i++)
        {
            var (now, old) = ropeSegments[i];
            ropeSegments[i] = new(now + (now - old) * Swing - new Vector2(0, Fall), now);
        }
        for (var pass = 0; pass < Passes; pass++)
            ApplyConstraint();
        Pin();
        for (var i = 0; i < segmentCount; i++)
            shown[i] = ropeSegments[i].posNow;
        lineRenderer.Set(shown);
    }

    void ApplyConstraint()
    {
        Pin();
        for (var i = 1; i < segmentCount; i++)
        {
            var way = ropeSegments[i].posNow - ropeSegments[i - 1].posNow;
            var change = way * (1 - segmentLength / MathF.Max(way.Length(), 0.001f)) / 2;
            ropeSegments[i - 1].posNow += change;
            ropeSegments[i].posNow -= change;
        }
    }

    void Pin()
    {
        ropeSegments[0].posNow = PlaceOf(StartRT);
        ropeSegments[^1].posNow = PlaceOf(EndRT);
    }

    Vector2 PlaceOf(SceneObject it)
    {
        var place = Transform.ToLocal(it.Transform.Position);
        return new(place.X, place.Y);
    }
}
