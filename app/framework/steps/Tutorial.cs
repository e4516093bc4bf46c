using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Guides a child through the steps of a game. To whoever waits it first says what to do, then a hand shows it, and each time
/// that takes twice as long, until the next touch. To whoever holds a thing and does not know where it goes, the hand shows
/// the place.
/// </summary>
public sealed class Tutorial : Component
{
    /// <summary>The hand comes while the child still listens.</summary>
    const float SecondsToHand = 0.8f;

    /// <summary>Whoever knows the way has let go by then.</summary>
    const float SecondsInHand = 2;

    /// <summary>A finger so close to the place has found it, and the hand would only cover it. In widths of the screen.</summary>
    const float Near = 0.09f;

    const float SecondsToTry = 2;

    /// <summary>Longer than any sentence: who chatters on and on keeps no help away.</summary>
    public const float MostSecondsToListen = 10;

    /// <summary>Whoever taps on and on never waits, and sees the hand after so many taps that led to nothing.</summary>
    const int VainTapsToHelp = 8;

    /// <summary>Taps so close to what shall be tapped, held or rubbed may be a part of it. In widths of the screen.</summary>
    const float CloseTap = 0.15f;

    GestureHand hand = null!;
    Way? shown;

    /// <summary>
    /// The move with which the hand helps. It goes ahead when the child takes the thing, and comes back when the child lets go
    /// and still has to make it.
    /// </summary>
    Way? helped;

    /// <summary>The hand waits at the place of what is held, and has nothing to do there once that is let go.</summary>
    bool isAhead;

    bool wasHeld;

    /// <summary>Whoever asks once more sees something else, if there is.</summary>
    bool hasExplained;

    float secondsHeld;
    Vector2? firstTouch;
    Vector2 lastTouch;
    int vainTaps;
    Way? moveBefore;
    GameStep? step;
    Routine? help;

    /// <summary>Visible while there is something to do. A game that shows and hides it by itself leaves this out.</summary>
    public Button? HintButton;

    /// <summary>What the child can do now.</summary>
    public Way? NextMove => step?.NextMove();

    public static Tutorial AddTo(SceneObject scene, Button? hintButton = null) =>
        scene.Child("Hints").Add<Tutorial>(it => it.HintButton = hintButton);

    public bool IsOnboardingRunning() => hand.IsShowing;

    /// <summary>The routine ends when the step is done, or when another one takes its place.</summary>
    public Routine Guide(GameStep next) => Run(Follow(next));

    /// <summary>There is nothing to do any more.</summary>
    public void End()
    {
        (step, helped, wasHeld, hasExplained, vainTaps, moveBefore) = (null, null, false, false, 0, null);
        StopHelping();
        hand.Hide();
        HintButton.OrNone()?.Object.SetActive(false);
    }

    /// <summary>For somebody who asks: the hand shows what to do, while a voice says it.</summary>
    public void Explain()
    {
        StopHelping();
        if (hasExplained)
            step?.ThinkAgain?.Invoke();
        hasExplained = true;
        if (NextMove != null)
            Say(step!);
        ShowMove();
    }

    /// <summary>For somebody who errs or only taps.</summary>
    public void ShowMove()
    {
        if (MoveLeft() is not { } move || hand.IsShowing && move == shown)
            return;
        (shown, helped, isAhead) = (move, NextMove, NextMove!.Finger != null);
        hand.Show(move);
    }

    protected override void OnCreate() => hand = GestureHand.AddTo(Object);

    protected override void OnFrame()
    {
        if (Input.IsTouched)
        {
            StopHelping();
            (firstTouch, lastTouch) = (firstTouch ?? Input.PointerPosition, Input.PointerPosition);
            HelpWhoHolds();
        }
        else
        {
            if (step != null && help == null)
            {
                // The touch may have asked for the hand that shows now.
                if (!hand.IsShowing)
                {
                    step.ThinkAgain?.Invoke();
                    hasExplained = false;
                }
                help = Run(Help(step));
                HelpWhoTapsOn();
            }
            HelpWhoLetGo();
        }
        // The child has made it, or something else comes first now.
        if (hand.IsShowing && MoveLeft() != shown)
            hand.Hide();
    }

    /// <summary>Only the rest of the move for a child that holds what it needs, and nothing when that is at its place.</summary>
    Way? MoveLeft()
    {
        if (NextMove is not { Finger: { } finger } move)
            return NextMove;
        var place = move.Goal!.Transform;
        var isThere = place.IsUnder(finger.Position)
            || Vector2.Distance(Camera.Showing(place.Object).ToScreen(place.WorldCenter), finger.Position) < Near * Screen.Width;
        return isThere ? null : move.Rest;
    }

    void HelpWhoTapsOn()
    {
        var move = NextMove;
        var hasDragged = firstTouch is { } first && Vector2.Distance(first, lastTouch) >= Input.DragThreshold;
        if (hasDragged || move == null || moveBefore != null && move != moveBefore)
            vainTaps = 0;
        else if (!step!.IsPlay && (move is Way.Drag || !IsNear(move)))
            vainTaps++;
        (moveBefore, firstTouch) = (move, null);
        if (vainTaps < VainTapsToHelp)
            return;
        vainTaps = 0;
        Say(step!);
        ShowMove();

        bool IsNear(Way way) => Vector2.Distance(Camera.Main.ToScreen((way.At(0) + way.At(0.5f)) / 2), lastTouch)
            < CloseTap * Screen.Width;
    }

    void HelpWhoHolds()
    {
        var move = NextMove;
        wasHeld = move?.Finger != null;
        secondsHeld = wasHeld ? secondsHeld + Game.StepSeconds : 0;
        if (wasHeld && (move!.Taken == helped?.Taken || secondsHeld > SecondsInHand))
            ShowMove();
    }

    void HelpWhoLetGo()
    {
        secondsHeld = 0;
        if (isAhead && hand.IsShowing)
            hand.Hide();
        if (!hand.IsShowing && !wasHeld)
            helped = null;
        // While it flies home, there may be no move.
        if (!wasHeld || NextMove is not { } move)
            return;
        wasHeld = false;
        if (move == helped)
            ShowMove();
    }

    IEnumerator<Wait> Follow(GameStep next)
    {
        End();
        step = next;
        HintButton.OrNone()?.Object.SetActive(true);
        help = Run(Help(next, next.SecondsToLesson));
        yield return Wait.Until(() => step != next || next.IsDone());
        if (step == next)
            End();
    }

    /// <param name="lesson">Seconds until the hand comes for the first time, before anybody says a word.</param>
    IEnumerator<Wait> Help(GameStep step, float? lesson = null)
    {
        if (lesson > 0)
            yield return Wait.Seconds(lesson.Value);
        if (lesson != null)
            ShowMove();
        for (var seconds = step.SecondsToHelp; ; seconds *= 2)
        {
            yield return Wait.Seconds(seconds);
            // Voice and hand help together. Whoever is still listening to somebody else tries it alone first.
            for (var latest = Game.Time + MostSecondsToListen; IsAnybodySpeaking && Game.Time < latest;)
                yield return Wait.Seconds(SecondsToTry);
            yield return Wait.Until(() => step.NextMove() != null);
            if (seconds > step.SecondsToHelp)
                step.ThinkAgain?.Invoke();
            Say(step);
            yield return Wait.Seconds(SecondsToHand);
            ShowMove();
        }
    }

    static void Say(GameStep step)
    {
        if (!IsAnybodySpeaking)
            step.Say?.Invoke();
    }

    static bool IsAnybodySpeaking =>
        SoundController.IsAnybodySpeaking || Scenes.Find<VoiceOverPlayer>() is { IsSpeaking: true };

    void StopHelping()
    {
        help?.Stop();
        help = null;
    }
}
