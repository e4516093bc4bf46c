/*
 * A click goes through OnPointerClick to Announce, which each subclass answers by raising its own
 * static signal, so a listener such as DrawerGroupController needs no reference to the button
 * itself.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>A button that tells drawers and sounds what kind of thing a child has chosen.</summary>
public abstract class ChoiceButton : ButtonController
{
    protected abstract void Announce();

    public override void OnPointerClick(PointerData pointer)
    {
        base.OnPointerClick(pointer);
        // A null button passes this test and still announces; only one whose Reacts is false stays
        // silent.
        if (button is not { Reacts: false })
            Announce();
    }
}

public sealed class ColouringBookBrushButtonController : ChoiceButton
{
    public static Signal brushSelected = new();

    protected override void Announce() => brushSelected.Raise();
}

public sealed class ColouringBookDrawerButtonController : ChoiceButton
{
    public static Signal drawerSelected = new();

    protected override void Announce() => drawerSelected.Raise();
}

public sealed class ColouringBookStampButtonController : ChoiceButton
{
    public static Signal stampSelected = new();

    protected override void Announce() => stampSelected.Raise();
}
