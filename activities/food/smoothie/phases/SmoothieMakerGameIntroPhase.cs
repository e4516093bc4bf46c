using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// A customer walks up to the booth and asks for a smoothie; then the view goes in to the counter, and sooner for who taps the booth.
/// </summary>
public sealed class SmoothieMakerGameIntroPhase : SmoothieMakerPhase
{
    const float WalkAfter = 1;
    const float WalkSeconds = 2;
    const float GreetingSeconds = 3.5f;
    const float ZoomSeconds = 0.7f;
    const float Zoom = 1.7f;

    bool isGoingIn;

    public required SceneObject booth;
    public required SceneObject characterTransform;

    /// <summary>Where the customer stops.</summary>
    public required SceneObject characterGoToPos;

    /// <summary>All that is seen from outside. The counter lies behind it.</summary>
    public required CanvasGroup view;

    public static Signal CharacterStartsWalk = new();
    public static Signal CharacterEndsWalk = new();

    public override void StartPhase()
    {
        base.StartPhase();
        Delay(WalkAfter, Walk);
    }

    void Walk()
    {
        CharacterStartsWalk.Raise();
        Tween.MoveX(characterTransform, characterGoToPos.Transform.X, WalkSeconds).OnComplete(Greet);
    }

    void Greet()
    {
        CharacterEndsWalk.Raise();
        booth.GetOrAdd<EventTrigger>().On(PointerKind.Click, _ => GoIn());
        Delay(GreetingSeconds - ZoomSeconds, GoIn);
    }

    void GoIn()
    {
        if (isGoingIn)
            return;
        isGoingIn = true;
        Tween.Scale(view.Object, Zoom, ZoomSeconds).Ease(Ease.InSine);
        Tween.Alpha(view, 0, ZoomSeconds / 2).After(ZoomSeconds / 2);
        Delay(ZoomSeconds, EndPhase);
    }
}
