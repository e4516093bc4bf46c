/*
 * Tilts a prop while at least one finger is on it: the first to enter starts the swing, the last
 * to leave brings it back, and both cancel tweens still running.
 */
using Engine;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>A prop that tilts under a finger and comes back when the last one has left.</summary>
public sealed class RotateOnMouseEnter : Component, IPointerEnter, IPointerExit
{
    const float Angle = 30;
    const float Seconds = 0.5f;

    int numberOfTouches;

    public static Signal Touched = new();

    void IPointerEnter.OnPointerEnter(PointerData pointer)
    {
        if (numberOfTouches++ > 0)
            return;
        Touched.Raise();
        Tween.CancelAll(Object);
        Tween.RotateTo(Object, -Angle, Seconds / 3).Ease(Ease.OutSine);
        // Waits for the first tilt: -30 at 0.17 s, then 30 at 0.67 s, where it rests.
        Tween.RotateTo(Object, Angle, Seconds).After(Seconds / 3).Ease(Ease.InOutSine);
    }

    void IPointerExit.OnPointerExit(PointerData pointer)
    {
        if (--numberOfTouches > 0)
            return;
        numberOfTouches = 0;
        Tween.CancelAll(Object);
        Tween.RotateTo(Object, 0, Seconds).Ease(Ease.OutBack);
    }
}
