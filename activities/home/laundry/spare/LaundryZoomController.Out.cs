/*
 * Eases the view back to scale 1 and to the origin, in the same time as ZoomIn takes; both tweens
 * last equally long, so the signal on the second one serves for both.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Laundry;

public sealed partial class LaundryZoomController
{
    /// <summary>All of the room is seen again.</summary>
    public static Signal OnZoomOutComplete = new();

    public void ZoomOut()
    {
        Tween.Scale(Object, 1, ZoomDuration).Ease(Ease.InOutQuad);
        Tween.Anchored(Object, Vector2.Zero, ZoomDuration).Ease(Ease.InOutQuad).OnComplete(() => OnZoomOutComplete.Raise());
    }
}
