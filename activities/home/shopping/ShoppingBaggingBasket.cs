using System.Globalization;
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>The basket that everything is packed into. The goods fly in one beside the other, and it counts them.</summary>
public sealed class ShoppingBaggingBasket : Component
{
    const float FlightSeconds = 0.35f;

    // In the world.
    const float SpreadAbove = 0.5f;
    const float SpreadInside = 1.7f;
    const float PileStep = 0.25f;
    const int ItemsPerStep = 3;

    const float Tilt = 20;

    int itemInContainerCount;

    /// <summary>Holds the goods in the end, behind the basket's front.</summary>
    public required SceneObject Container;

    public required Text Count;

    /// <summary>Above the basket.</summary>
    public required SceneObject goToPosBeforeEntering;

    public required SceneObject goToPosInBag;

    /// <summary>Holds the goods while they fly, before everything else.</summary>
    public required SceneObject asItemEntersParent;

    public void Add(SceneObject group)
    {
        var items = group.Children.Where(item => item.IsActive).ToList();
        if (items.Count > 0)
            AnimateCount(items.Count);
        itemInContainerCount += items.Count;
        foreach (var (i, item) in items.Index())
        {
            // All of them can be seen, and counted once more.
            var place = ((2 * i + 1f) / items.Count - 1) * SpreadInside;
            item.SetParent(asItemEntersParent);
            Tween.CancelAll(item);
            var above = goToPosBeforeEntering.Transform.Position + new Vector3(MinMax.Between(-SpreadAbove, SpreadAbove), 0, 0);
            Tween.Move(item, above, FlightSeconds).OnComplete(() => Enter(item, place));
        }
    }

    public void AnimateCount(int count)
    {
        const float GrowSeconds = 0.15f;
        const float SettleSeconds = 0.1f;
        const float SecondsToRead = 1.5f;
        var label = Count.Object;
        Count.Content = count.ToString(CultureInfo.InvariantCulture);
        Tween.CancelAll(label);
        Tween.Scale(label, 1.1f, GrowSeconds).Ease(Ease.InOutSine);
        Tween.Scale(label, 1, SettleSeconds).After(GrowSeconds).Ease(Ease.InOutSine);
        Tween.Scale(label, 0, GrowSeconds).After(GrowSeconds + SettleSeconds + SecondsToRead).Ease(Ease.InOutSine);
    }

    void Enter(SceneObject item, float place)
    {
        item.SetParent(Container);
        Tween.RotateTo(item, MinMax.Between(-Tilt, Tilt), FlightSeconds);
        var pile = itemInContainerCount / ItemsPerStep * PileStep;
        Tween.Move(item, goToPosInBag.Transform.Position + new Vector3(place, pile, 0), FlightSeconds);
    }
}
