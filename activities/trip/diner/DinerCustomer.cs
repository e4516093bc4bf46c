using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>Somebody who comes to the counter for an egg, and takes the plate along.</summary>
public sealed class DinerCustomer : Component
{
    const float WalkSeconds = 2;
    const float SecondsToPlate = 0.6f;

    /// <summary>To the table.</summary>
    const float FinalSeconds = 3.2f;

    public required string CustomerName;

    /// <summary>Fried on both sides, else with the yolk on top.</summary>
    public required bool WantOverEasy;

    public required Walker Walker;
    public required DinerPlate Plate;

    /// <summary>The own place at the counter, for who has got an egg.</summary>
    public required float WaitingX;

    /// <summary>At the table.</summary>
    public required float FinalX;

    public bool IsServed { get; set; }

    public IEnumerator<Wait> MoveToServingPosition(float x)
    {
        WalkTo(x, WalkSeconds);
        yield return Wait.Seconds(SecondsToPlate);
        Plate.MoveTo(x, WalkSeconds - SecondsToPlate);
        yield return Wait.Seconds(WalkSeconds - SecondsToPlate);
    }

    public void MoveToWaitingPosition() => Carry(WaitingX, WalkSeconds);

    public void MoveToFinalPosition() => Carry(FinalX, FinalSeconds);

    public void Eat(float seconds)
    {
        Walker.Get<SkeletonGraphic>()!.AnimationState!.SetAnimation(0, "Eat Food", true);
        Plate.Empty(seconds);
    }

    public void Cheer() => Walker.Get<SkeletonGraphic>()!.AnimationName = "cheer";

    /// <summary>The plate comes along.</summary>
    void Carry(float x, float seconds)
    {
        WalkTo(x, seconds);
        Plate.MoveTo(x, seconds);
    }

    void WalkTo(float x, float seconds) => Walker.To(new(x, Transform.AnchoredY), seconds);
}
