/*
 * Bends a shelf and lets its toys slide to the floor all at once. DistributeItems runs as a
 * routine: it bends, pauses, starts the tweens of all toys together, and leaves the landing to
 * Land. Toys on the shelf have their shadow on, and lose it for the slide.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>A shelf in place of the basket: it bends, and all toys slide off to the floor.</summary>
public sealed class TidyUpShelfZone : TidyUpSortToZoneTransformList
{
    const float BendSeconds = 0.165f;
    const float SecondsBeforeSlide = 0.475f;
    const float SlideSeconds = 0.5f;
    const float ArrivalSeconds = 0.2f;

    public override void AddItemToThisZone(TidyUpSortingItem toy)
    {
        base.AddItemToThisZone(toy);
        toy.ToggleFloorShadow(true);
    }

    public override void InsertItem(TidyUpSortingItem toy)
    {
        base.InsertItem(toy);
        Tween.Delay(toy.Object, ArrivalSeconds, () => toy.ToggleFloorShadow(true));
    }

    public override IEnumerator<Wait> DistributeItems(List<TidyUpSortingItem> toys, List<SceneObject> places)
    {
        Tween.Scale(Object, new Vector3(0.85f, 1.1f, 1), BendSeconds).Ease(Ease.OutCirc);
        Tween.Scale(Object, 1, BendSeconds).Ease(Ease.InOutCirc).After(BendSeconds);
        // Bending there and back takes 0.33 seconds, so the shelf rests for another 0.145 before
        // anything slides.
        yield return Wait.Seconds(SecondsBeforeSlide);

        StopWiggling();
        // Zip pairs by position and ends with the shorter list.
        foreach (var (toy, place) in toys.Zip(places))
        {
            Release(toy, place);
            toy.ToggleFloorShadow(false);
            toy.Object.SetParent(place);
            Tween.Scale(toy.Object, 1, SlideSeconds / 4).Ease(Ease.OutCirc);
            Tween.RotateTo(toy.Object, 0, SlideSeconds).Ease(Ease.OutCirc);
            Tween.MoveX(toy.Object, place.Transform.X, SlideSeconds);
            // Only the height has InCirc, which starts slowly: toys drift sideways first and then
            // drop.
            Tween.MoveY(toy.Object, place.Transform.Y, SlideSeconds).Ease(Ease.InCirc);
        }
        yield return Wait.Seconds(SlideSeconds);
        yield return Land(toys, SlideSeconds * 0.13f);
    }
}
