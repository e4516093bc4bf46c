using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>A box of seeds, from which children take one at a time. It vanishes with the last one that is planted.</summary>
public sealed class PlantGameSeedboxController : Component, IBeginDrag
{
    /// <summary>Seeds that have not been planted, including those under way.</summary>
    int left;

    /// <summary>Seeds in the box.</summary>
    int mAmount;

    DragOnto? seed;

    public required Image boxImage;

    /// <summary>One seed, hidden, for the hand that shows how.</summary>
    public required SceneObject Sample;

    /// <summary>A <see cref="DragOnto"/>.</summary>
    public required Blueprint plantseedBlueprint;

    public SceneObject? Held;
    public IReadOnlyList<DropTarget> Targets = [];

    /// <summary>Before, nobody takes a seed.</summary>
    public bool IsOpen;

    public static Signal pickedUp = new();

    public Plant type { get; private set; } = null!;

    public bool HasSeeds => mAmount > 0;

    /// <summary>The seed that a finger has taken last, for as long as it holds it.</summary>
    public SceneObject? SeedInHand => seed is { IsHeld: true } ? seed.Object : null;

    public void InitWithType(Plant plant, int seedAmount)
    {
        (type, mAmount, left) = (plant, seedAmount, seedAmount);
        boxImage.Sprite = Resources.Sprite($"planting/{plant.pictures}/seeds");
    }

    protected override void OnCreate() => Get<EventTrigger>()!.On(PointerKind.Click, Tap);

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        if (!IsOpen || !HasSeeds)
            return;
        mAmount--;
        pickedUp.Raise();
        PressAnimation.SquashAndStretch(boxImage.Object);
        seed = plantseedBlueprint.CopyTo<DragOnto>(Object);
        (seed.Above, seed.Targets) = (Held, Targets);
        seed.Taken += Plant;
        seed.Settled += TakeBack;
        pointer.HandTo(seed.Object);
    }

    void Plant(DragOnto seed, DropTarget mound)
    {
        // The box may be gone before its last seed has fallen in.
        seed.Settled -= TakeBack;
        seed.Settled += Bury;
        mound.Get<PlantMoundController>()!.Plant(type);
        if (--left == 0)
            Get<AppearDisappearEffect>()!.Disappear();
    }

    static void Bury(DragOnto seed) => seed.Object.Destroy();

    /// <summary>It has come to rest in the box again.</summary>
    void TakeBack(DragOnto seed)
    {
        mAmount++;
        seed.Object.Destroy();
    }

    void Tap(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Wobble.Shake(boxImage.Object);
        PlantGameController.tapped.Raise();
    }
}
