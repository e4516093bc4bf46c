using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Puts a new battery beside the tools. The car runs without it, so nothing counts as broken.</summary>
public sealed class HobbardGarageProblemNewBattery : HobbardGarageProblem
{
    public required Blueprint newBattery;

    public override Way? NextMove => null;

    public override string Words => "";

    public override void ApplyProblem()
    {
    }

    public override void AddSolutionToPanel(HobbardGaragePanel panel) => newBattery.CopyTo(panel.Object);
}
