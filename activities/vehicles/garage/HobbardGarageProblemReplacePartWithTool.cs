/*
 * Puts a step with a tool before the replacement. The tool dropped on Place sends the broken part
 * flying, and ThrowAway on landing marks it as removed; from then on the base class leads through
 * the new part.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The broken part sits tight until a tool loosens it; then it flies into the bin by itself.</summary>
public sealed class HobbardGarageProblemReplacePartWithTool : HobbardGarageProblemReplacePart
{
    const float FlightSeconds = 1;

    bool isToolUsed;

    public required DragOnto tool;

    /// <summary>
    /// Null during the flight: the tool is used up, and the new part is not yet allowed.
    /// </summary>
    public override Way? NextMove =>
        isBrokenPartRemoved ? base.NextMove : isToolUsed ? null : new Way.Drag(tool.Object, Place.Object);

    public override void ApplyProblem()
    {
        base.ApplyProblem();
        // The hand can't drag it off, so the way to the bin leads through UseTool.
        brokenPart.Enabled = false;
    }

    public override void AddSolutionToPanel(HobbardGaragePanel panel)
    {
        base.AddSolutionToPanel(panel);
        panel.AddItem(tool.Object);
        tool.Targets = [Place];
        tool.Taken += (_, _) => UseTool();
    }

    /// <summary>
    /// The base class hands this method to Place.Takes; without the first test, Place would refuse
    /// the tool.
    /// </summary>
    protected override bool Allows(DragOnto thing) => thing == tool || base.Allows(thing);

    void UseTool()
    {
        isToolUsed = true;
        toolsPanel!.RemoveItemContainer(tool.Object);
        tool.Object.SetActive(false);
        Praise(Place.Object);
        var part = brokenPart.Object;
        part.SetParent(tool.Above);
        Tween.RotateBy(part, 360, FlightSeconds);
        Tween.Follow(part, TrashCan.Object, FlightSeconds).Ease(Ease.InOutSine).OnComplete(ThrowAway);
    }
}
