using System.Numerics;
using Engine;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The arc from the table down into the yard, by points of its own object.</summary>
public sealed class JumpOffPath : Component
{
    public required Vector2 startHandle;
    public required Vector2 endHandle;
    public required Vector2 endPoint;

    public Tween Follow(SceneObject it, float seconds) =>
        Tween.Along(it, World(startHandle), World(endHandle), World(endPoint), seconds);

    Vector2 World(Vector2 own)
    {
        var place = Transform.ToWorld(own);
        return new(place.X, place.Y);
    }
}
