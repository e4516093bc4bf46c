using System.Numerics;

namespace QUIB.Activities.Firetruck;

public sealed partial class FiretruckSpawner
{
    /// <summary>Puts a lamp to the road at once, without waiting for its turn.</summary>
    public static void EnableLamp(FiretruckProp lamp, Vector3 position) =>
        (lamp.Transform.Position, lamp.Spawned) = (position, true);
}
