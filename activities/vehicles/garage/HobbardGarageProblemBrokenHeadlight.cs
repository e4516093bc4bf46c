/*
 * Adds an empty socket to the replacement of a part: it appears with the problem, and is hidden
 * before the base class shows the new lamp.
 */
using Engine;

namespace QUIB.Activities.Garage;

/// <summary>Without its lamp, the headlight is an empty socket.</summary>
public sealed class HobbardGarageProblemBrokenHeadlight : HobbardGarageProblemReplacePart
{
    public required SceneObject headlightBackground;

    public override void ApplyProblem()
    {
        base.ApplyProblem();
        headlightBackground.SetActive(true);
    }

    protected override void ApplySolution()
    {
        headlightBackground.SetActive(false);
        base.ApplySolution();
    }
}
