using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>
/// The trip ends: the motor-home drives off, and a child helps the family into the aeroplane, which takes them home. In the sky
/// everybody looks out of the windows, while the end is celebrated.
/// </summary>
public sealed class AirportOutro : Component
{
    const float GoneX = -1700;
    const float DriveSeconds = 2.5f;
    const float SecondsToStart = 1.2f;
    const float SecondsToEnd = 3;
    const float ClimbSeconds = 3;

    /// <summary>As steep as the aeroplane climbs.</summary>
    const float Climb = 9;

    /// <summary>In canvas units per second.</summary>
    const float CloudSpeed = 260;

    readonly VainTaps taps = new();
    bool truckMoveComplete;
    float resetPos;

    public required Vehicle motorhome;
    public required Aeroplane plane;
    public required AirportCharacterDrag[] family;
    public required Tutorial tutorial;

    /// <summary>The airport, and the sky above it.</summary>
    public required SceneObject world;

    public required PanelStrip clouds;

    /// <summary>Back to the map, until everybody is aboard.</summary>
    public required Button BackButton;

    /// <summary>Carries who has got in.</summary>
    public static Signal<string> OnBoarded = new();

    public static Signal OnTakeOff = new();

    /// <summary>Nobody has done anything for a while.</summary>
    public static Signal Waiting = new();

    /// <summary>Who is lifted already, else whoever still waits.</summary>
    AirportCharacterDrag? Next => Array.Find(family, who => who.Drag.IsHeld) ?? Array.Find(family, who => !who.OnPlane);

    protected override void OnStart()
    {
        foreach (var who in family)
        {
            who.Drag.Taken += (_, _) => Boarded(who);
            who.Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tapped);
        }
        BackButton.Clicked += Back;
        resetPos = motorhome.Transform.AnchoredX;
    }

    public void PlayOutro() => Run(Outro());

    IEnumerator<Wait> Outro()
    {
        if (!truckMoveComplete)
        {
            motorhome.Figure.AnimationName = "drive";
            Tween.AnchoredX(motorhome.Object, GoneX, DriveSeconds).Ease(Ease.InSine);
            yield return Wait.Seconds(DriveSeconds);
            truckMoveComplete = true;
        }
        tutorial.Guide(new GameStep
        {
            IsDone = () => Next == null,
            NextMove = () => Next is { } who ? new Way.Drag(who.Object, plane.Hull) : null,
            Say = Waiting.Raise,
            SecondsToLesson = 2,
        });
    }

    /// <summary>They want to be lifted, not tapped.</summary>
    void Tapped(PointerData pointer)
    {
        if (!pointer.IsDragging && taps.AskForHelp())
            tutorial.ShowMove();
    }

    public void Boarded(AirportCharacterDrag who)
    {
        if (who.OnPlane)
            return;
        who.GetOnPlane(plane, family.Count(one => !one.OnPlane) - 1);
        OnBoarded.Raise(who.Object.Name);
        if (Next != null)
            return;
        BackButton.Object.SetActive(false);
        Run(TakeOff());
        Delay(SecondsToEnd, OutroFinished);
    }

    public void OutroFinished() => MotorhomeGameController.Instance?.FinishActivity();

    public void Back()
    {
        ResetTruck();
        tutorial.End();
        MotorhomeGameController.Instance?.ReturnToMap();
    }

    /// <summary>Who comes back before it has gone sees it set off once more.</summary>
    public void ResetTruck()
    {
        if (truckMoveComplete)
            return;
        Tween.CancelAll(motorhome.Object);
        motorhome.Transform.AnchoredX = resetPos;
    }

    /// <summary>The view goes along: the airport stays behind below.</summary>
    IEnumerator<Wait> TakeOff()
    {
        yield return Wait.Seconds(SecondsToStart);
        OnTakeOff.Raise();
        plane.Door.SetActive(false);
        plane.LeaveGround(ClimbSeconds / 4);
        Tween.AnchoredY(world, -AirportView.Ascent, ClimbSeconds).Ease(Ease.InOutSine);
        Tween.Anchored(plane.Object, new Vector2(0, AirportView.FlightY), ClimbSeconds).Ease(Ease.InOutSine);
        Tween.RotateTo(plane.Object, Climb, ClimbSeconds / 2).Ease(Ease.InOutSine);
        Tween.RotateTo(plane.Object, 0, ClimbSeconds / 2).After(ClimbSeconds / 2).Ease(Ease.InOutSine);
        Delay(ClimbSeconds / 3, () => plane.DrawUpWheels(ClimbSeconds / 3));
        Tween.AnchoredY(plane.Object, AirportView.FlightY + 24, 1.8f).After(ClimbSeconds).Ease(Ease.InOutSine).PingPong();
        for (; ; )
        {
            clouds.Move(-CloudSpeed * Game.StepSeconds);
            yield return Wait.Frame;
        }
    }
}
