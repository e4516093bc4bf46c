using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// The fire engine from outside, which fetches children for school. Whoever climbs in walks behind its windows to a seat.
/// </summary>
public sealed class FiretruckSchoolBus : Component
{
    const float DoorOpen = -192, DoorClosed = 80;

    public required SceneObject door;
    public required SceneObject body;
    public required List<SceneObject> wheels;

    /// <summary>Zorla once more, inside.</summary>
    public required SkeletonGraphic zorla;

    /// <summary>Behind the seats.</summary>
    public required SceneObject zorlaParent;

    /// <summary>The way in: the places where she waits and where she steps in, three steps, and her seat.</summary>
    public required SceneObject InteractionPoint;

    public required SceneObject ZorlaOther;
    public required SceneObject stairMidPoint;
    public required SceneObject stairMid2Point;
    public required SceneObject stairFinalPoint;
    public required SceneObject seatPoint;

    public static Signal OnBusDoor = new();

    public void PlayBusWobble()
    {
        Tween.AnchoredY(body, 5, 0.1f).PingPong(20);
        foreach (var wheel in wheels)
            Tween.RotateBy(wheel, -3600, 4).Ease(Ease.OutCubic);
    }

    public void OpenDoor()
    {
        Tween.AnchoredX(door, DoorOpen, 1).After(0.2f).Ease(Ease.OutQuart);
        OnBusDoor.Raise();
    }

    public void CloseDoor()
    {
        OnBusDoor.Raise();
        Tween.AnchoredX(door, DoorClosed, 1).Ease(Ease.OutQuart);
    }

    /// <param name="disableZorla">The one outside goes as soon as she shows inside.</param>
    public void PlayTransition(Action disableZorla) => Run(GetIn(disableZorla));

    IEnumerator<Wait> GetIn(Action disableZorla)
    {
        yield return Wait.Seconds(0.1f);
        EnableSecondZorla();
        disableZorla();
        yield return Wait.Seconds(0.1f);

        zorla.Play("Walking", loop: true);
        yield return Run(StepTo(stairMidPoint, 0.2f));
        zorla.Object.SetParent(zorlaParent);
        CloseDoor();
        yield return Wait.Seconds(0.1f);
        yield return Run(StepTo(stairMid2Point, 0.3f));
        yield return Wait.Seconds(0.1f);
        yield return Run(StepTo(stairFinalPoint, 0.3f));
        yield return Wait.Seconds(0.3f);

        Tween.Anchored(zorla.Object, seatPoint.Transform.Anchored, 2.1f);
        yield return Wait.Seconds(2.1f);
        zorla.Transform.LocalScale *= new Vector3(-1, 1, 1);
        zorla.AnimationState?.PlayOnce("Wave", "Idle Happy");
    }

    IEnumerator<Wait> StepTo(SceneObject step, float seconds)
    {
        Tween.AnchoredY(zorla.Object, step.Transform.AnchoredY, seconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(seconds);
    }

    public void EnableSecondZorla()
    {
        zorla.Object.SetActive(true);
        zorla.Play("Idle", loop: true);
    }
}
