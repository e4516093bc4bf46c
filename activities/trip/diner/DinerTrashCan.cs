/*
 * Slides the bin between its resting and its catching place, and returns a wait as long as the
 * slide, so that a routine yielding it goes on once the bin has arrived.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>Comes up to catch a burnt egg.</summary>
public sealed class DinerTrashCan : Component
{
    const float MoveSeconds = 0.8f;

    public required Vector2 idlePosition;
    public required Vector2 catchPosition;

    public Wait MoveToCatchPosition() => MoveTo(catchPosition);

    public Wait MoveToIdlePosition() => MoveTo(idlePosition);

    Wait MoveTo(Vector2 place)
    {
        Tween.Anchored(Object, place, MoveSeconds).Ease(Ease.InOutSine);
        return Wait.Seconds(MoveSeconds);
    }
}
