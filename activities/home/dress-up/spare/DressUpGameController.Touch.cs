using System.Numerics;
using Engine;

namespace QUIB.Activities.DressUp;

public sealed partial class DressUpGameController
{
    /// <summary>Whether the first of several fingers lies there; one finger alone is always right.</summary>
    public static bool IsValidTouch(Vector2 screenPoint) =>
        Input.Touches.Count < 2 || Vector2.DistanceSquared(Input.Touches[0].Position, screenPoint) < 1;
}
