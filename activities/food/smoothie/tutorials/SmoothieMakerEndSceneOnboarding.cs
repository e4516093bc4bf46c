/*
 * Loops a demonstration in which a hand carries a copy of a picture from one place to another. A
 * request brings the two places and the picture to Show, which keeps them as currentAction and
 * lets ResumeOnboarding start PerformOnboarding. That coroutine has no end of its own:
 * PauseOnboarding stops it and fades the group out, and ResumeOnboarding starts it from the top
 * with the same action. Both stop runningCoroutine first, so two rounds never move the same hand.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Shows how the smoothie is served, for a booth whose phases have no <see cref="SmoothieMakerPhase.onboarding"/>. It makes way for a
/// child who takes the glass, and begins anew when the glass was dropped elsewhere.
/// </summary>
public sealed class SmoothieMakerEndSceneOnboarding : TutorialHand
{
    const float Opacity = 0.75f;
    const float FadeSeconds = 0.75f;
    const float PressSeconds = 0.3f;
    const float MoveSeconds = 1;

    /// <summary>A likeness is carried from one place to another.</summary>
    sealed record TutorialHandAction(SceneObject StartTransform, SceneObject EndTransform, SceneObject DragAndDropTransform)
    {
        /// <summary>
        /// Read once, before Press has touched the copy. Read in the middle of a press, the scale
        /// would be too large, and the copy would grow from press to press.
        /// </summary>
        public readonly float DragAndDropDefaultScale = DragAndDropTransform.Transform.UniformScale;
    }

    TutorialHandAction? currentAction;

    /// <param name="all">Fades all that is shown.</param>
    /// <param name="container">Holds what the hand carries.</param>
    /// <param name="hand">Moves.</param>
    /// <param name="picture">The hand's picture, which presses.</param>
    public SmoothieMakerEndSceneOnboarding(CanvasGroup all, SceneObject container, SceneObject hand, SceneObject picture) =>
        (mainCanvasGroup, dragAndDropContainer, handTransform, justHandTransform) = (all, container, hand, picture);

    protected override void StartListening()
    {
        base.StartListening();
        mainCanvasGroup!.Alpha = 0;
        SmoothieMakerGameDrinkingPhase.RequestHandTutorial += Show;
        SmoothieMakerGlass.PickedUp += PauseOnboarding;
        SmoothieMakerGlass.PlacedIncorrect += ResumeOnboarding;
    }

    protected override void StopListening()
    {
        base.StopListening();
        SmoothieMakerGameDrinkingPhase.RequestHandTutorial -= Show;
        SmoothieMakerGlass.PickedUp -= PauseOnboarding;
    }

    void Show(SceneObject startPos, SceneObject endPos, SceneObject dragAndDropImage)
    {
        // Each request makes a new copy in the container, so the one before it has to go or it
        // would stay there beside the new one.
        currentAction?.DragAndDropTransform.Destroy();
        currentAction = new(startPos, endPos, Copying.PictureOf(dragAndDropImage, dragAndDropContainer!));
        ResumeOnboarding();
    }

    void PauseOnboarding()
    {
        runningCoroutine?.Stop();
        // A fade from the stopped round may still be running or waiting out its delay, and would
        // work against this one.
        Tween.CancelAll(mainCanvasGroup!.Object);
        Tween.Alpha(mainCanvasGroup, 0, PressSeconds);
    }

    void ResumeOnboarding()
    {
        runningCoroutine?.Stop();
        // A glass can be dropped before anything was requested; then there is nothing to show yet.
        if (currentAction != null)
            runningCoroutine = Run(PerformOnboarding(currentAction));
    }

    IEnumerator<Wait> PerformOnboarding(TutorialHandAction action)
    {
        var (group, hand, glass) = (mainCanvasGroup!, handTransform!, action.DragAndDropTransform);
        while (true)
        {
            // After a pause the group needs 0.3 s to fade, so this wait of 0.75 s hides the jump
            // back to the start.
            yield return Wait.Seconds(FadeSeconds);
            hand.Transform.Position = glass.Transform.Position = action.StartTransform.Transform.Position;
            Tween.Alpha(group, Opacity, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            Press(action);
            yield return Wait.Seconds(PressSeconds + 0.75f);
            // Hand and copy are not attached to each other. They stay together because both start
            // at one position and move to the same end in the same time.
            Tween.Move(hand, action.EndTransform.Transform.Position, MoveSeconds);
            Tween.Move(glass, action.EndTransform.Transform.Position, MoveSeconds);
            yield return Wait.Seconds(MoveSeconds);

            Press(action);
            yield return Wait.Seconds(PressSeconds);
            // Gone after 0.75 + 0.75 = 1.5 s, which leaves 1.5 s of the wait below with nothing in
            // sight. A whole round takes about 6.85 s.
            Tween.Alpha(group, 0, FadeSeconds).After(FadeSeconds);
            yield return Wait.Seconds(3);
        }
    }

    void Press(TutorialHandAction action)
    {
        // Both scales are set back before they grow, so a press that was cut short leaves no
        // trace. A copy of scale 0.5 grows to 0.7.
        Tween.Scale(justHandTransform!.Scaled(1), 1.2f, PressSeconds).PingPong(1);
        var size = action.DragAndDropDefaultScale;
        Tween.Scale(action.DragAndDropTransform.Scaled(size), 1.4f * size, PressSeconds).PingPong(1);
    }
}
