using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Something for the guinea pig. It comes back to its place unless it was given.</summary>
public sealed class GuineaPigInteractableObject : GuineaPigDraggable
{
    public enum InteractableType { Ball, Brush, Bubble, Bucket, Carrot, Lettuce, Radio, Toothbrush, Tube, WaterBottle }

    public required InteractableType Type;

    public bool Used { get; private set; }

    public static Signal PickedUp = new();

    protected override void OnPickedUp() => PickedUp.Raise();

    protected override void OnTaken(DropTarget by)
    {
        Used = true;
        Object.SetActive(false);
    }
}
