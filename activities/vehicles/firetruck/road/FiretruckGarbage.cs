/*
 * Plays the rubbish hopping into its bin and the lid closing over it, as tweens timed by the waits
 * of one coroutine. OnCreate keeps the places of rubbish and lid, Init puts both back there and
 * resets the drawing order, and Play starts TidyUp. As the moves change those places, OnCreate
 * must have read them before the first Play.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Rubbish lies beside its bin. At a touch it hops in, and the lid closes.</summary>
public sealed class FiretruckGarbage : FiretruckCollectible
{
    const int BehindFront = 0;
    const int Front = 1;
    const int AboveAll = 2;

    Vector3 garbagePos;
    Vector3 lidPos;

    public required SceneObject garbage;
    public required SceneObject lid;
    public required SceneObject binFront;

    public static Signal OnGarbageLidClose = new();

    protected override void OnCreate() => (garbagePos, lidPos) = (garbage.Transform.LocalPosition, lid.Transform.LocalPosition);

    public override void Init()
    {
        (garbage.Transform.LocalPosition, lid.Transform.LocalPosition) = (garbagePos, lidPos);
        binFront.Get<Graphic>()!.SortingOrder = Front;
        garbage.Get<Graphic>()!.SortingOrder = lid.Get<Graphic>()!.SortingOrder = AboveAll;
    }

    public override void Play() => Run(TidyUp());

    IEnumerator<Wait> TidyUp()
    {
        Tween.LocalY(garbage, 2.3f, 0.75f).Ease(Ease.InOutBack);
        Tween.LocalX(garbage, 0, 0.75f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.75f);
        // Only at the top of its hop does it go behind the bin's front, so that it seems to fall
        // inside.
        garbage.Get<Graphic>()!.SortingOrder = BehindFront;
        Tween.LocalY(garbage, 0.5f, 0.5f).Ease(Ease.OutBounce);
        yield return Wait.Seconds(0.5f);
        Tween.LocalX(lid, 0, 0.5f).Ease(Ease.InOutBack);
        Tween.LocalY(lid, 2.3f, 0.5f).Ease(Ease.InOutBack);
        Tween.RotateTo(lid, 0, 0.5f);
        yield return Wait.Seconds(0.5f);
        // Raised 1.75 s after the start (0.75 + 0.5 + 0.5), with the lid still above the bin.
        OnGarbageLidClose.Raise();
        Tween.LocalY(lid, 1.66f, 0.3f).Ease(Ease.OutBounce);
    }
}
