/*
 * Lets a child wind up a dial by circling it, then turns it back and ends the stage. CircleDrag
 * reports degrees to TimerDragContinues, which passes clockwise ones on to Turn; Turn adds them to
 * angle, and once targetAngle is reached it calls CompleteStage. From there tweens and delays lead
 * to EndStage. The static signals tell the rest of the game how far it has come.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>The child winds up the oven's timer, which then runs back while the cake bakes.</summary>
public sealed class BirthdayCakeTimerStage : Component
{
    const float SecondsToRunBack = 1;
    const float RunBackSeconds = 1.5f;
    const float SecondsToEnd = 0.5f;
    const float ArrowGoes = 0.25f;
    const float SecondsToShow = 1.5f;

    /// <summary>From here on the child has understood.</summary>
    const float UnderstoodAt = 45;

    const float DegreesPerTick = 30;

    /// <summary>
    /// Static, so a later timer stage knows that the child has understood and hides the arrow from
    /// the start.
    /// </summary>
    static readonly PerRun<bool> timerTutorialComplete = new();

    public required Tutorial tutorial;
    public required SceneObject dial;
    public required SceneObject timerBG;

    /// <summary>Shows which way to turn.</summary>
    public required Image? tutorialArrow;

    /// <summary>In degrees.</summary>
    public float targetAngle = 330;

    public float minimumDialDistance = 35;

    public static Signal StageComplete = new();
    public static Signal TimerSceneBegins = new();
    public static Signal TimerDraggingBegins = new();
    public static Signal TimerDragginDone = new();
    public static Signal TimerCoutndownComplete = new();

    /// <summary>The dial has passed one of the marks of its face.</summary>
    public static Signal TimerTicks = new();

    /// <summary>Wound up so far, in degrees with the clock.</summary>
    public float angle { get; private set; }

    /// <summary>
    /// Stays true while the dial runs back, because angle is not reduced; that keeps further
    /// turning out.
    /// </summary>
    public bool IsWoundUp => angle >= targetAngle;

    protected override void OnStart()
    {
        if (timerTutorialComplete.Value)
            tutorialArrow?.Object.SetActive(false);
        timerBG.GetOrAdd<EventTrigger>().On(PointerKind.Click, TimerClicked);
        timerBG.With(out CircleDrag winding, it => it.LeastDistance = minimumDialDistance);
        winding.Began += TimerDraggingBegins.Raise;
        winding.Turned += TimerDragContinues;
        tutorial.Guide(new GameStep
        {
            NextMove = () => IsWoundUp ? null : new Way.Turn(timerBG),
            Say = () => CakeHelp.Say("timer"),
            SecondsToLesson = SecondsToShow,
        });
        TimerSceneBegins.Raise();
    }

    /// <summary>Turned back, the dial stays where it is.</summary>
    public void TimerDragContinues(float degrees)
    {
        // Clockwise arrives as negative degrees: -15 winds up by 15. The check for IsWoundUp also
        // keeps CompleteStage from running twice.
        if (!IsWoundUp && degrees < 0)
            Turn(-degrees);
    }

    void TimerClicked(PointerData eventData)
    {
        // A click that belongs to a drag is no request for help.
        if (eventData.IsDragging)
            return;
        Nudge.It(timerBG);
        tutorial.ShowMove();
    }

    public void CompleteStage()
    {
        TimerDragginDone.Raise();
        // Turns the dial back by all of angle, including what went past the target. With the
        // pauses, the stage ends 3 seconds after winding.
        Tween.RotateBy(dial, angle, RunBackSeconds).After(SecondsToRunBack).OnComplete(() =>
        {
            Delay(SecondsToEnd, EndStage);
            TimerCoutndownComplete.Raise();
        });
    }

    public void EndStage() => StageComplete.Raise();

    void Turn(float clockwise)
    {
        // Compares whole marks before and after: from 25 to 35 degrees goes from 0 to 1 and ticks.
        // A step across several marks ticks once.
        var ticks = (int)(angle / DegreesPerTick);
        angle += clockwise;
        dial.Transform.LocalAngle -= clockwise;
        if ((int)(angle / DegreesPerTick) > ticks)
            TimerTicks.Raise();
        if (angle > UnderstoodAt && tutorialArrow != null)
        {
            Tween.Alpha(tutorialArrow, 0, ArrowGoes);
            // Set to null so that the fading starts only once.
            tutorialArrow = null;
            timerTutorialComplete.Value = true;
        }
        if (IsWoundUp)
            CompleteStage();
    }
}
