using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Stays in effect until the other one is pressed.</summary>
public abstract class HobbardGaragePedal : Component, IPointerDown
{
    public required HobbardGarageTruck truck;

    protected abstract void Press();

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        PressAnimation.SquashAndStretch(Object);
        truck.Sounds.PlayTapped();
        Press();
    }
}

public sealed class HobbardGarageAccelerateButton : HobbardGaragePedal
{
    protected override void Press() => truck.Accelerate();
}

public sealed class HobbardGarageDecelerateButton : HobbardGaragePedal
{
    protected override void Press() => truck.Decelerate();
}
