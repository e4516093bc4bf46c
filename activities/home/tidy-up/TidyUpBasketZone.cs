/*
 * Moves the toy basket and decides when toys leave and enter it. A tap runs TapPulse; for a burst,
 * the toys chosen by GetSortableItems, the last ones owned, go to DistributeItems, which shakes
 * the basket and lets the base class spread them. InsertItem brings a toy back and pulses again as
 * it lands.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>The toy basket. It bursts when it is tapped, and toys that are dropped into it jump over its rim.</summary>
public sealed class TidyUpBasketZone : TidyUpSortToZoneTransformList
{
    const float SquiggleSeconds = 0.5f;

    /// <summary>How far it is thrown to each side as it bursts, on the canvas.</summary>
    const float SquiggleWidth = 14;

    const float PulseSeconds = 0.15f;
    const float InsertSeconds = 0.4f;

    static readonly Vector3 Squashed = new(1.1f, 0.9f, 1);

    /// <summary>Toys on top leave first.</summary>
    public override List<TidyUpSortingItem> GetSortableItems(int count) => OwnedItems[^CountSortable(count)..];

    public override void BeginWiggling()
    {
        base.BeginWiggling();
        Tween.Scale(Object, new Vector3(1.05f, 0.9f, 1), 1);
    }

    public override void TapPulse()
    {
        base.TapPulse();
        Tween.Scale(Object, Squashed, PulseSeconds).PingPong(1);
        // The first squash ends after 0.3 seconds, there and back; the second lasts until 0.45,
        // and the rebound until 0.6.
        Tween.Scale(Object, Squashed, PulseSeconds).After(PulseSeconds * 2);
        Tween.Scale(Object, 1, PulseSeconds).Ease(Ease.OutBack).After(PulseSeconds * 3);
    }

    public override IEnumerator<Wait> DistributeItems(List<TidyUpSortingItem> toys, List<SceneObject> places)
    {
        itemCount -= toys.Count;
        StopWiggling();
        Tween.Scale(Object, new Vector3(1.1f, 0.7f, 1), SquiggleSeconds * 0.33f).Ease(Ease.OutCirc);
        var x = Transform.LocalX;
        Tween.LocalX(Object, x + SquiggleWidth, SquiggleSeconds * 0.25f).Ease(Ease.InCubic);
        Tween.LocalX(Object, x - SquiggleWidth, SquiggleSeconds * 0.4f).Ease(Ease.InOutCirc).After(SquiggleSeconds * 0.25f);
        Tween.LocalX(Object, x, SquiggleSeconds * 0.25f).Ease(Ease.OutCirc).After(SquiggleSeconds * 0.65f);
        // The toys leave after 0.1 seconds, during the first swing; the shaking goes on until
        // 0.45.
        yield return Wait.Seconds(SquiggleSeconds * 0.2f);
        yield return Run(base.DistributeItems(toys, places));
    }

    public override void InsertItem(TidyUpSortingItem toy)
    {
        // Owned before it flies, because the game counts OwnedItems right after this call.
        Own(toy);
        var place = NextPosition();
        var (from, to) = (toy.Transform.Y, place.Transform.Y);
        // From height 0 to 4 the flight peaks between 5 and 6, above the rim.
        Fly(toy.Object, place, InsertSeconds, top: from + (to - from) * 0.75f + MinMax.Between(2, 3));
        Tween.Delay(toy.Object, InsertSeconds, () =>
        {
            TapPulse();
            Burst.At(place, Burst.Click);
        });
    }
}
