using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>
/// The trip ends: the motor-home drives off, and a child helps the family into the aeroplane, which takes them home.
/// </summary>
public sealed class AirportOutro : Component
{
    const float GoneX = -1700;
    const float DriveSeconds = 2.5f;
    const float SecondsToStart = 1.2f;
    const float SecondsToEnd = 3;

    readonly VainTaps taps = new();
    bool truckMoveComplete;

    public required Vehicle motorhome;
    public required Aeroplane plane;
    public required AirportCharacterDrag[] family;
    public required Tutorial tutorial;

    /// <summary>Back to the map, until everybody is aboard.</summary>
    public required Button BackButton;

    /// <summary>Carries who has got in.</summary>
    public static Signal<string> OnBoarded = new();

    public static Signal OnTakeOff = new();

    /// <summary>Nobody has done anything for a while.</summary>
    public static Signal Waiting = new();

    AirportCharacterDrag? Next => family.FirstOrDefault(who => !who.OnPlane);

    protected override void OnStart()
    {
        foreach (var who in family)
        {
            who.Drag.Taken += (_, _) => Boarded(who);
            who.Object.GetOrAdd<EventTrigger>().On(PointerKind.Click, Tapped);
        }
        BackButton.Clicked += Back;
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
            NextMove = () => Next is { Drag.IsHeld: false } who ? new Way.Drag(who.Object, plane.Hull) : null,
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
        tutorial.End();
        MotorhomeGameController.Instance?.ReturnToMap();
    }

    IEnumerator<Wait> TakeOff()
    {
        yield return Wait.Seconds(SecondsToStart);
        OnTakeOff.Raise();
        plane.Door.SetActive(false);
        const float Seconds = 3.4f;
        Tween.AnchoredX(plane.Object, 2300, Seconds).Ease(Ease.InQuad);
        Tween.AnchoredY(plane.Object, 700, Seconds).Ease(Ease.InCubic);
        Tween.RotateTo(plane.Object, 16, Seconds).Ease(Ease.InQuad);
    }
}
