using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>One of the family, who waits to be lifted into the aeroplane. Whoever is aboard stays there.</summary>
public sealed class AirportCharacterDrag : Component
{
    public required DragOnto Drag;
    public required Walker Walker;

    public bool OnPlane { get; private set; }

    public void GetOnPlane(Aeroplane plane, int window)
    {
        OnPlane = true;
        plane.Board(Walker, window).OnComplete(LookOut);
    }

    void LookOut() => Get<SkeletonGraphic>()!.AnimationName = "happy";
}
