using System.Numerics;
using Engine;

namespace QUIB.Activities.DinoPark;

/// <summary>Moves a visitor to a place by itself: at once, by shares of the way, or in a flight.</summary>
public sealed class DinoParkFlight : Component
{
    const float Seconds = 0.5f;

    public Vector3 startpos;
    public Vector3 predragpos;

    /// <param name="share">0 at the start, 1 where the visitor was picked up.</param>
    public void LerpUpdate(float share) =>
        Transform.Position = Vector3.Lerp(startpos, predragpos, Math.Clamp(share, 0, 1)) with { Z = 0 };

    public void TweeningToNewPlace(Vector3 place) => Tween.Move(Object, place, Seconds).Ease(Ease.OutQuad);
}
