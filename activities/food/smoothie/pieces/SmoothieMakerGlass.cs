using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>The glass with the smoothie. It is a piece to drag once it is ready to be served.</summary>
public sealed class SmoothieMakerGlass : SmoothieMakerLoosePiece
{
    public required SmoothieMakerDrink drink;

    /// <summary>It was dropped on the hand.</summary>
    public event Action? DraggedToHand;

    public static Signal PickedUp = new();

    /// <summary>It was dropped elsewhere.</summary>
    public static Signal PlacedIncorrect = new();

    /// <summary>From now on it can be dragged, to that place.</summary>
    public void TurnOnInput(SceneObject inHandTransform)
    {
        (hintTarget, IsLocked) = (inHandTransform, false);
        originPosition = Transform.LocalPosition;
    }

    protected override void DragBegins(PointerData pointer)
    {
        base.DragBegins(pointer);
        PickedUp.Raise();
    }

    protected override void PutBackItem()
    {
        base.PutBackItem();
        PlacedIncorrect.Raise();
    }

    protected override void Place()
    {
        IsLocked = true;
        DraggedToHand.Raise();
    }
}
