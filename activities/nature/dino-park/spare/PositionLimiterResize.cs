using System.Numerics;
using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Lets the area in which visitors can be carried end below the buttons.</summary>
public sealed class PositionLimiterResize : Component
{
    static readonly Vector2 FinalSize = new(-132, 482);

    public void SetNewSizeDeltaToLimiter() => Transform.SizeDelta = FinalSize;
}
