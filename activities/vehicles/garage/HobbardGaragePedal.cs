/*
 * Turns a press into a call to the truck: the base class gives the feedback and marks the pedal as
 * held, then the subclass's Press accelerates or decelerates. Letting go only clears IsHeld, and
 * the truck is not told.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Stays in effect until the other one is pressed.</summary>
public abstract class HobbardGaragePedal : Component, IPointerDown, IPointerUp
{
    /// <summary>A finger is still on it.</summary>
    public bool IsHeld { get; private set; }

    public required HobbardGarageTruck truck;

    protected abstract void Press();

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        truck.Sounds.PlayTapped();
        // Set before Press, so that whatever this sets off already finds the pedal held.
        IsHeld = true;
        Press();
    }

    void IPointerUp.OnPointerUp(PointerData pointer) => IsHeld = false;
}

public sealed class HobbardGarageAccelerateButton : HobbardGaragePedal
{
    protected override void Press() => truck.Accelerate();
}

public sealed class HobbardGarageDecelerateButton : HobbardGaragePedal
{
    protected override void Press() => truck.Decelerate();
}
