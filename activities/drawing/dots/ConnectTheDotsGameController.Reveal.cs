/*
 * Leads from a closed line to the next round or the end. Connect runs RevealImage over many frames
 * once the last dot is joined: picture, title and voice begin, the line is eaten up from its
 * start, and the picture leaves when the voice is silent. The stack of rounds then decides between
 * GameCompleted and ContinueToNextRound.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Dots;

/// <summary>A closed shape becomes its picture.</summary>
public sealed partial class ConnectTheDotsGameController
{
    const float TitleAfter = 0.5f;
    const float TitleSeconds = 1;
    const float VoiceAfter = 1;

    /// <summary>While the picture shows what it is.</summary>
    const float AdmireSeconds = 2;

    const float LeaveSeconds = 1.5f;
    const float LastLeaveSeconds = 2;

    public IEnumerator<Wait> RevealImage()
    {
        // The way is the same for all shapes: many dots go fast.
        var segmentSeconds = 1f / lineRenderer.Count;
        Burst.At(pictureArea);
        picture!.Reveal();
        if (puzzleTitleText.Content != "")
            ShowTitle();
        SayTitle();

        // Each turn pulls the first point to the second, then drops it. Four dots leave five
        // points: three turns of 0.2 seconds, until two remain.
        while (lineRenderer.Count > 2)
        {
            var from = lineRenderer[0];
            for (var time = 0f; time < segmentSeconds; time += Game.StepSeconds)
            {
                lineRenderer[0] = Vector2.Lerp(from, lineRenderer[1], time / segmentSeconds);
                yield return Wait.Frame;
            }
            lineRenderer.Set([.. lineRenderer.Points.Skip(1)]);
        }
        lineRenderer.Enabled = false;

        yield return Wait.Seconds(AdmireSeconds);
        // "What does it say?" Then it answers.
        yield return Wait.Until(() => !puzzleTitleVoiceOverSource.IsPlaying);
        picture.Leave();
        // A round is popped when it begins, so an empty stack means that this was the last.
        if (puzzleRounds.Count == 0)
        {
            yield return Wait.Seconds(LastLeaveSeconds);
            GameCompleted();
            yield break;
        }
        yield return Wait.Seconds(LeaveSeconds);
        nextRoundBegins.Raise();
        ContinueToNextRound();
    }

    public void GameCompleted()
    {
        gameOver = true;
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
    }

    void ShowTitle()
    {
        puzzleTitleSign.Alpha = 0;
        Tween.Alpha(puzzleTitleSign, 1, TitleSeconds).After(TitleAfter)
            .OnComplete(() => Wiggling.Begin(puzzleTitleSign.Object, 5, -5, 5, -5, 0));
        // Waits out the delay and the fade in, 1.5 seconds, and four turns of the wiggle.
        Tween.Alpha(puzzleTitleSign, 0, TitleSeconds).After(TitleAfter + TitleSeconds + 4 * Wiggling.TurnSeconds);
    }

    void SayTitle()
    {
        if (puzzleAudioVO is { } name)
        {
            puzzleTitleVoiceOverSource.Stop();
            puzzleTitleVoiceOverSource.Clip = name;
            puzzleTitleVoiceOverSource.PlayDelayed(VoiceAfter);
        }
        // A clip that has not arrived by now counts as none: nothing is spoken and listeners get
        // false.
        OnImageRevealBegin.Raise(puzzleAudioVO != null);
    }
}
