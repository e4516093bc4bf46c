/*
 * Locks itself once dropped on its target, before the listeners of LidPlaced hear of it.
 */
using Engine;

namespace QUIB.Activities.Smoothie;

public sealed class SmoothieMakerLid : SmoothieMakerLoosePiece
{
    public event Action? LidPlaced;

    protected override void Place()
    {
        IsLocked = true;
        LidPlaced.Raise();
    }
}
