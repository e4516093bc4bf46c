using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The broken part goes into the bin, then a new one takes its place.</summary>
public class HobbardGarageProblemReplacePart : HobbardGarageProblem
{
    protected HobbardGaragePanel? toolsPanel;

    /// <summary>The first line is for the broken part, the second for the new one.</summary>
    public required (string Remove, string Install) Lines;

    public required DragOnto brokenPart;
    public required DragOnto newPart;

    /// <summary>Where the part belongs on the car.</summary>
    public required DropTarget Place;

    public required DropTarget TrashCan;

    /// <summary>How the new part looks in its place; part of the car as long as nothing is broken.</summary>
    public required SceneObject installedNewPart;

    /// <summary>The child brings the new part while the broken one is still there.</summary>
    public event Action<HobbardGarageProblem>? TriedTooSoon;

    public bool isBrokenPartRemoved { get; protected set; }

    public override string Words => isBrokenPartRemoved ? Lines.Install : Lines.Remove;

    public override Way? NextMove => isBrokenPartRemoved
        ? new Way.Drag(newPart.Object, Place.Object)
        : new Way.Drag(brokenPart.Object, TrashCan.Object);

    public override void ApplyProblem()
    {
        base.ApplyProblem();
        installedNewPart.SetActive(false);
        brokenPart.Object.SetActive(true);
        brokenPart.Targets = [TrashCan];
        brokenPart.Taken += (_, _) => ThrowAway();
        Place.Takes = Allows;
    }

    public override void AddSolutionToPanel(HobbardGaragePanel panel)
    {
        toolsPanel = panel;
        panel.AddItem(newPart.Object);
        newPart.Targets = [Place];
        newPart.Taken += (_, _) => ApplySolution();
        newPart.Refused += (_, _) => TriedTooSoon.Raise(this);
    }

    protected virtual bool Allows(DragOnto thing) => thing == newPart && isBrokenPartRemoved;

    protected void ThrowAway()
    {
        isBrokenPartRemoved = true;
        Tween.Scale(brokenPart.Object, 0.3f, brokenPart.FlightSeconds).OnComplete(() => brokenPart.Object.SetActive(false));
        Praise(TrashCan.Object);
    }

    protected override void ApplySolution()
    {
        toolsPanel!.RemoveItemContainer(newPart.Object);
        newPart.Object.SetActive(false);
        installedNewPart.SetActive(true);
        PressAnimation.SquashAndStretch(installedNewPart);
        Praise(installedNewPart);
        base.ApplySolution();
    }
}
