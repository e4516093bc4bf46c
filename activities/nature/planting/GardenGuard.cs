using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>The scarecrow behind the bed, who is happy about every fruit, and leaps when he is tapped.</summary>
public sealed class GardenGuard : Component
{
    AudioSource sound = null!;

    protected override void OnCreate()
    {
        PlantGameController.itemInCorrectBasket += Cheer;
        Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Leap);
        sound = Object.Sound("games/boing");
    }

    void Cheer() => Get<SkeletonGraphic>()!.AnimationState!.PlayOnce("cheer", "idle");

    void Leap(PointerData pointer)
    {
        sound.Play();
        Get<SkeletonGraphic>()!.AnimationState!.PlayOnce("jump", "idle");
    }
}
