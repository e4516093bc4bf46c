/*
 * Turns the events of DragOnto into plant animations and game signals. Init names the plant and
 * the layer for dragging, then EnableDrag hands over the baskets. Picking up pulls the plant out;
 * a basket then takes or refuses it, or it misses them, and Settle closes the move.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>What a child pulls out of the soil and carries to the baskets. Let go anywhere else, it goes back.</summary>
public sealed class PlantFruit : Component
{
    const float SizeInBasket = 0.62f;

    DragOnto drag = null!;

    public Plant mType { get; private set; } = null!;

    public bool Harvested { get; private set; }

    public bool IsHeld => drag.IsHeld;

    public static Signal PulledOut = new();

    protected override void OnCreate()
    {
        drag = Get<DragOnto>()!;
        drag.PickedUp += PullOut;
        drag.Taken += Harvest;
        drag.Refused += Refuse;
        drag.Missed += Miss;
        drag.Settled += Settle;
        Get<EventTrigger>()!.On(PointerKind.Click, Tap);
    }

    public void Init(Plant plant, SceneObject held) => (mType, drag.Above) = (plant, held);

    public void EnableDrag(IReadOnlyList<DropTarget> baskets)
    {
        Object.Touchable();
        (drag.Targets, drag.Enabled) = (baskets, true);
    }

    void PullOut(DragOnto it)
    {
        Get<PlantGrow>()!.PullOut();
        PulledOut.Raise();
    }

    void Harvest(DragOnto it, DropTarget basket)
    {
        // Settle reads this flag to leave a fruit in its basket alone.
        Harvested = true;
        Get<SkeletonGraphic>()!.CatchesTouch = false;
        // Shrinks to 62 percent of its present size over the flight, so both end together.
        Tween.Scale(Object, Transform.LocalScale * SizeInBasket, drag.FlightSeconds);
        PlantGameController.itemInCorrectBasket.Raise();
    }

    void Refuse(DragOnto it, DropTarget basket) => PlantGameController.itemInIncorrectBasket.Raise();

    /// <summary>
    /// A miss counts as a wrong basket.
    /// </summary>
    void Miss(DragOnto it) => PlantGameController.itemInIncorrectBasket.Raise();

    void Settle(DragOnto it)
    {
        if (!Harvested)
            Get<PlantGrow>()!.SetPlantGrowIdle();
    }

    void Tap(PointerData pointer)
    {
        // A drag can end in a click too, and must not count as a tap.
        if (pointer.IsDragging)
            return;
        Wobble.Shake(Object);
        PlantGameController.tapped.Raise();
    }
}
