/*
 * Lets toys fall from the wall one by one, swaying like leaves. DistributeItems wiggles each toy,
 * hands it to its place and calls Fall, which only queues tweens and returns, so the next toy
 * starts while others are in the air. A toy that is dropped here is just owned, and not moved.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.TidyUp;

/// <summary>
/// Hooks on the wall in place of the basket: toys sway down one after the other, and hang wherever they are dropped.
/// </summary>
public sealed class TidyUpWallZone : TidyUpSortToZoneTransformList
{
    const float WiggleSeconds = 0.5f;
    const float PauseSeconds = 0.15f;
    const float FallSeconds = 2;

    /// <summary>How far toys sway to each side, in units of the world.</summary>
    const float Sway = 2.5f;

    static readonly Vector2[] Shapes = [new(1.2f, 0.8f), new(1, 1.1f), new(1.35f, 0.7f), new(1, 1.1f), new(1.2f, 0.8f), new(1)];

    public override void InsertItem(TidyUpSortingItem toy) => Own(toy);

    public override IEnumerator<Wait> DistributeItems(List<TidyUpSortingItem> toys, List<SceneObject> places)
    {
        StopWiggling();
        foreach (var (toy, place) in toys.Zip(places))
        {
            Release(toy, place);
            toy.ToggleWiggle(true);
            yield return Wait.Seconds(WiggleSeconds);
            toy.ToggleWiggle(false);
            toy.Object.SetParent(place);
            Fall(toy, place.Transform);
            yield return Wait.Seconds(PauseSeconds);
        }
        // The last toy has fallen for 0.15 of its 2 seconds when the loop ends; this waits for the
        // other 1.85.
        yield return Wait.Seconds(FallSeconds - PauseSeconds);
    }

    static void Fall(TidyUpSortingItem toy, Transform place)
    {
        const float Third = FallSeconds / 3;
        var it = toy.Object;
        var (from, way) = (toy.Transform.Position, place.Position - toy.Transform.Position);
        // From x = 0 to a place at 9, the three parts end at 5.5, 3.5 and 9.
        Tween.MoveX(it, from.X + way.X / 3 + Sway, Third).Ease(Ease.InOutSine);
        Tween.MoveX(it, from.X + way.X * 2 / 3 - Sway, Third).Ease(Ease.InOutSine).After(Third);
        Tween.MoveX(it, place.X, Third).Ease(Ease.InOutSine).After(2 * Third).OnComplete(() => toy.ToggleFloorShadow(true));
        for (var step = 1; step <= 3; step++)
            Tween.MoveY(it, from.Y + way.Y * step / 3, Third).Ease(Ease.OutBack).After((step - 1) * Third);
        // Six shapes of a sixth of the fall each; the last one brings the toy to full size as it
        // arrives.
        for (var step = 0; step < Shapes.Length; step++)
            Tween.Scale(it, new Vector3(Shapes[step], 1), Third / 2).Ease(Ease.InOutSine).After(step * Third / 2);
    }
}
