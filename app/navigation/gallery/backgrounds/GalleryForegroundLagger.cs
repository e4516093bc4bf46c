using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Pulls another object along, which follows a little late and never falls far behind.</summary>
public sealed class GalleryForegroundLagger : Component
{
    readonly List<Vector3> positions = [];

    public SceneObject? laggedObject;

    /// <summary>Over how many steps the movement is averaged.</summary>
    public int positionCount = 4;

    /// <summary>In world units.</summary>
    public float maxDistance = 1.1f;

    public static Vector3 AverageVector(List<Vector3> positions) =>
        positions.Aggregate(Vector3.Zero, (sum, place) => sum + place) / positions.Count;

    protected override void OnFrame()
    {
        var here = Transform.Position;
        positions.Add(here);
        if (positions.Count > positionCount)
            positions.RemoveAt(0);
        var place = AverageVector(positions);
        if (Vector3.Distance(place, here) > maxDistance)
        {
            place = here + maxDistance * Vector3.Normalize(place - here);
            positions.Clear();
            positions.Add(place);
        }
        laggedObject!.Transform.Position = place;
    }
}
