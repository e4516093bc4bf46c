using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// A toy wrench: stars fly up where it meets an empty <see cref="HobbardGarageProblemSpot"/>, and it comes back.
/// </summary>
public sealed class HobbardGarageWrench : Component
{
    /// <summary>Its targets take nothing.</summary>
    public required DragOnto Drag;

    protected override void OnCreate()
    {
        Drag.FlightSeconds = 1;
        Drag.Refused += (_, place) =>
        {
            if (place.Get<HobbardGarageProblemSpot>() is { IsProblemRemoved: true })
                Burst.At(place.Object);
        };
    }
}
