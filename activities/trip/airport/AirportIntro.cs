using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>
/// The trip begins: the family lands, climbs down the stairs and into the motor-home, and drives away. Who has seen it before can
/// tap the motor-home, and the journey begins at once.
/// </summary>
public sealed class AirportIntro : Component
{
    const float PlaneX = 960;
    const float QuenbyX = 768;
    const float GoneX = -2048;

    const float SecondsToLanding = 3;
    const float LandingSeconds = 5;
    const float StairsSeconds = 2;

    const float SecondsToRoad = 1.7f;
    const float WalkSeconds = 2.6f;

    /// <summary>How much later each of the family comes than the one before.</summary>
    const float Later = 1;

    const float DriveSeconds = 3.5f;

    /// <summary>So much faster it drives off with somebody who does not want to wait.</summary>
    const float Haste = 2.5f;

    /// <summary>At the top of the stairs everybody is still further away.</summary>
    const float FarSize = 0.66f;

    bool isLeaving;

    public required Aeroplane plane;

    /// <summary>The same, small in the distance before it comes round to land.</summary>
    public required SceneObject farPlane;

    public required Walker quenby;
    public required Vehicle motorhome;

    /// <summary>In the order in which they leave: those in the aeroplane, and the same on their feet.</summary>
    public required SceneObject[] passengers;

    public required Walker[] family;

    public required SceneObject stairsFoot;

    /// <summary>As near to us as the door, but still behind the motor-home: they walk round it, not across its side.</summary>
    public required SceneObject road;

    /// <summary>The door of the motor-home.</summary>
    public required SceneObject target;

    public required Tutorial tutorial;

    public static Signal OnAirplaneLand = new();
    public static Signal OnAirplaneDoorOpened = new();
    public static Signal OnMotorhomeDoorClosed = new();
    public static Signal OnMotorhomeStart = new();
    public static Signal OnMotorhomeDrive = new();
    public static Signal OnZorlaGiggle = new();

    bool CanLeaveAtOnce => !isLeaving && MotorhomeGameController.Instance is { KnowsArrival: true };

    public void PlayIntro()
    {
        Run(Play());
        motorhome.Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, _ => LeaveAtOnce());
        tutorial.Guide(new GameStep
        {
            IsDone = () => isLeaving, NextMove = () => CanLeaveAtOnce ? new Way.Tap(motorhome.Object) : null,
        });
    }

    IEnumerator<Wait> Play()
    {
        OnAirplaneLand.Raise();
        Tween.Anchored(farPlane, new Vector2(1150, 506), SecondsToLanding + 0.6f);
        yield return Wait.Seconds(SecondsToLanding);
        Tween.AnchoredX(plane.Object, PlaneX, LandingSeconds).Ease(Ease.OutQuad);
        Tween.AnchoredY(plane.Object, AirportView.PlaneY, LandingSeconds * 0.6f).Ease(Ease.OutSine);
        Tween.RotateTo(plane.Object, 0, LandingSeconds * 0.6f).Ease(Ease.InOutSine);
        plane.TouchDown(LandingSeconds * 0.6f);
        yield return Wait.Seconds(LandingSeconds);

        quenby.To(new(QuenbyX, quenby.Transform.AnchoredY), 3).OnComplete(Greet);
        yield return Wait.Seconds(0.5f);
        OnAirplaneDoorOpened.Raise();
        plane.Door.SetActive(true);
        Routine[] boarding = [.. family.Select((_, i) => Run(Board(i)))];
        yield return boarding[^1];

        yield return Wait.Seconds(1.5f);
        yield return Run(DriveAway());
    }

    IEnumerator<Wait> DriveAway(float haste = 1)
    {
        isLeaving = true;
        motorhome.Figure.AnimationState!.SetAnimation(0, "CloseDoor", loop: false).TimeScale = haste;
        OnMotorhomeDoorClosed.Raise();
        yield return Wait.Seconds(1 / haste);
        motorhome.Figure.AnimationState.SetAnimation(0, "Idle", loop: true);
        OnMotorhomeStart.Raise();
        yield return Wait.Seconds(1 / haste);
        OnMotorhomeDrive.Raise();
        motorhome.Figure.AnimationState.SetAnimation(0, "Driving", loop: true);
        Tween.AnchoredX(motorhome.Object, GoneX, DriveSeconds / haste).Ease(Ease.InSine);
        yield return Wait.Seconds(DriveSeconds / haste);
        MotorhomeGameController.Instance?.IntroFinished();
    }

    /// <summary>Everybody is in their seats, wherever they were.</summary>
    void LeaveAtOnce()
    {
        if (!CanLeaveAtOnce)
            return;
        StopRoutines();
        foreach (var waiting in passengers.Concat(family.Select(who => who.Object)))
            waiting.SetActive(false);
        foreach (var rider in motorhome.Riders)
            rider.Object.SetActive(true);
        Run(DriveAway(Haste));
    }

    /// <summary>One of the family leaves the aeroplane and gets into the motor-home.</summary>
    IEnumerator<Wait> Board(int i)
    {
        yield return Wait.Seconds(i * Later);
        var (who, rider) = (family[i], motorhome.Riders[i].Object);
        Setup(passengers[i], who.Object);
        Tween.Value(who.Object, FarSize, 1, StairsSeconds * 1.5f, size => who.Transform.Squeeze = new(size));
        // A shadow lies on the ground, not in the air beside the steps.
        var figure = who.Get<SkeletonGraphic>()!.Skeleton!;
        figure.Wear("shadow", Skeleton.Nothing);
        who.To(stairsFoot.Transform.Anchored, StairsSeconds);
        yield return Wait.Seconds(StairsSeconds);
        figure.Wear("shadow", null);
        who.To(road.Transform.Anchored, SecondsToRoad);
        yield return Wait.Seconds(SecondsToRoad);
        who.To(target.Transform.Anchored, WalkSeconds);
        yield return Wait.Seconds(WalkSeconds / 2);
        // From here on it would fall on the side of the motor-home.
        figure.Wear("shadow", Skeleton.Nothing);
        yield return Wait.Seconds(WalkSeconds / 2);
        Setup(who.Object, rider);
        if (rider.Name == "Zorla")
            OnZorlaGiggle.Raise();
    }

    /// <summary>Somebody goes on in another place: one figure goes, the other comes.</summary>
    static void Setup(SceneObject from, SceneObject to)
    {
        from.SetActive(false);
        to.SetActive(true);
    }

    void Greet() => quenby.Get<SkeletonGraphic>()!.AnimationState!.SetAnimation(0, "wave", loop: true);
}
