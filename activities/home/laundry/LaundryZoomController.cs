using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>Brings the washing machine near, and shakes the view while it spins.</summary>
public sealed partial class LaundryZoomController : Component
{
    const float ZoomDuration = 1.5f;
    const float SecondsToShake = 7.5f;
    const float ShakeSeconds = 5;
    const float Intensity = 1.5f;

    public required float ZoomedScale;

    /// <summary>What comes to the middle of the screen, as a place of the view.</summary>
    public required Vector2 Focus;

    /// <summary>The machine is near.</summary>
    public static Signal OnZoomInComplete = new();

    Vector2 ZoomedPosition => -ZoomedScale * Focus;

    /// <summary>The routine ends when the machine is near.</summary>
    public Routine ZoomIn() => Run(Zoom());

    /// <summary>Told when the wash begins; the shaking comes with the full speed of the drum.</summary>
    public void StartShake() => Run(Shake());

    IEnumerator<Wait> Zoom()
    {
        Tween.Scale(Object, ZoomedScale, ZoomDuration).Ease(Ease.InOutQuad);
        Tween.Anchored(Object, ZoomedPosition, ZoomDuration).Ease(Ease.InOutQuad);
        yield return Wait.Seconds(ZoomDuration);
        OnZoomInComplete.Raise();
    }

    IEnumerator<Wait> Shake()
    {
        yield return Wait.Seconds(SecondsToShake);
        var direction = 1;
        for (var left = ShakeSeconds; left > 0; direction = -direction)
        {
            var seconds = MinMax.Between(0.05f, 0.07f);
            var way = MinMax.Between(10, 15) * Intensity * direction;
            Tween.Anchored(Object, ZoomedPosition + new Vector2(0, way), seconds).Ease(Ease.InOutQuint);
            left -= seconds;
            yield return Wait.Seconds(seconds);
        }
        Tween.Anchored(Object, ZoomedPosition, 0.1f);
    }
}
