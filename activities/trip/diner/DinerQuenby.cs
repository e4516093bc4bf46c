using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>The cook. A tap on her, and she goes to the griddle and flips the egg.</summary>
public sealed class DinerQuenby : Component, IPointerDown
{
    const float StepSeconds = 0.7f;
    const float FlipSeconds = 1;
    const float LeaveSeconds = 2;

    public required Walker Walker;
    public required float idlePosition;
    public required float cookPosition;
    public required float offPosition;
    public required DinerCookingEgg cookingEgg;

    /// <summary>She walks or flips, and cannot listen.</summary>
    public bool moving { get; private set; }

    /// <summary>She goes, whatever she is doing.</summary>
    public void MoveToOffPosition()
    {
        StopRoutines();
        moving = true;
        Go(offPosition, LeaveSeconds);
    }

    /// <summary>She comes to turn the egg over, if it wants that and she can listen.</summary>
    public void TurnEgg()
    {
        if (!moving && cookingEgg.NeedFlipping())
            Run(FlipEgg());
    }

    void IPointerDown.OnPointerDown(PointerData pointer) => TurnEgg();

    IEnumerator<Wait> FlipEgg()
    {
        moving = true;
        Go(cookPosition, StepSeconds);
        yield return Wait.Seconds(StepSeconds);
        Get<SkeletonGraphic>()!.AnimationState!.PlayOnce("stir", "idle");
        cookingEgg.Flip();
        yield return Wait.Seconds(FlipSeconds);
        Go(idlePosition, StepSeconds);
        yield return Wait.Seconds(StepSeconds);
        moving = false;
    }

    void Go(float x, float seconds) => Walker.To(new(x, Transform.AnchoredY), seconds);
}
