/*
 * Makes the bin the only target of the toy's drag, and counts the moment the bin takes it as the
 * solution.
 */
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>An old toy dinosaur lies on the car and belongs into the bin.</summary>
public sealed class HobbardGarageProblemKeltoDino : HobbardGarageProblem
{
    public required DragOnto dino;
    public required DropTarget TrashCan;

    public override Way NextMove => new Way.Drag(dino.Object, TrashCan.Object);

    public override string Words => "wheelVO1";

    public override void ApplyProblem()
    {
        base.ApplyProblem();
        dino.Targets = [TrashCan];
        dino.Taken += (_, _) => ApplySolution();
    }

    protected override void ApplySolution()
    {
        Praise(TrashCan.Object);
        // The delay equals the flight time, so the toy is not gone before it reaches the bin.
        dino.Object.Destroy(dino.FlightSeconds);
        base.ApplySolution();
    }
}
