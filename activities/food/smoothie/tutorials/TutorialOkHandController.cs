using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// Taps on a <see cref="SmoothieMakerOkButton"/> that has no hand of its own. It lies over the button, with a group that is
/// transparent until it is asked for.
/// </summary>
public sealed class TutorialOkHandController : Component
{
    const string TAP_OK_ANIMATION_NAME = "TapHandAnimation";
    const float FadeSeconds = 0.5f;

    bool isShowing;

    CanvasGroup Group => Get<CanvasGroup>()!;

    Animator Animator => Get<Animator>()!;

    protected override void OnStart()
    {
        SmoothieMakerOkButton.RequestOkayHandTutorial += ShowTutorial;
        SmoothieMakerOkButton.StopOkayHandTutorial += HideTutorial;
    }

    void ShowTutorial()
    {
        if (isShowing)
            return;
        isShowing = true;
        // It begins to tap once it can be seen.
        Animator.Play(TAP_OK_ANIMATION_NAME);
        Animator.Speed = 0;
        Tween.Alpha(Group, 1, FadeSeconds).OnComplete(() => Animator.Speed = 1);
    }

    void HideTutorial()
    {
        if (isShowing)
            Tween.Alpha(Group, 0, FadeSeconds).OnComplete(() => isShowing = false);
    }
}
