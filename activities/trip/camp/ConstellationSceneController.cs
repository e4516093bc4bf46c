using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Camp;

/// <summary>The night at the camp: the family walks to the telescope, looks at the stars, and drives on.</summary>
public sealed class ConstellationSceneController : Component
{
    /// <summary>The round view is so much larger than the screen that nothing of its edge is seen.</summary>
    const float Open = 2.4f;

    const float CloseSeconds = 1;
    const float FadeSeconds = 0.6f;
    const float LookSeconds = 1.4f;

    /// <summary>On which the family's figures hold a mug or a teddy by the fire.</summary>
    public const int HandsTrack = 2;

    bool isLooking;

    /// <summary>The sky and its stars, off until somebody looks through the telescope.</summary>
    public required CanvasGroup GameUI;

    /// <summary>The edge of the telescope's view.</summary>
    public required SceneObject Frame;

    public required SceneObject telescopeButton;
    public required Walker[] family;

    /// <summary>The one who looks first.</summary>
    public required Walker looking;

    /// <summary>Where they stand to look.</summary>
    public required Vector2[] telescopeDestination;

    public required Tutorial tutorial;
    public required MapButton mapButton;

    public static Signal IntroBegin = new();
    public static Signal OnBoardingBegin = new();
    public static Signal teleScopeClicked = new();
    public static Signal CelebrationBegins = new();

    protected override void OnStart()
    {
        MinigameController.OnEnd += EndGame;
        Run(Welcome());
    }

    IEnumerator<Wait> Welcome()
    {
        IntroBegin.Raise();
        yield return Wait.Seconds(2);
        tutorial.Guide(new GameStep
        {
            NextMove = () => new Way.Tap(telescopeButton), Say = OnBoardingBegin.Raise, SecondsToLesson = 4,
        });
    }

    public void TelescopeClicked()
    {
        if (isLooking)
            return;
        isLooking = true;
        // The rest of the welcome would have them stand idly on their way.
        StopRoutines();
        tutorial.End();
        Run(WalkToTelescope());
    }

    IEnumerator<Wait> WalkToTelescope()
    {
        teleScopeClicked.Raise();
        for (var i = 0; i < family.Length; i++)
        {
            family[i].IdleAnimation = "idle";
            family[i].Get<SkeletonGraphic>()!.AnimationState!.ClearTrack(HandsTrack);
            family[i].To(telescopeDestination[i], 1.8f);
        }
        yield return Wait.Seconds(2);
        Play("happy");
        var child = looking.Get<SkeletonGraphic>()!;
        // She looks through the large one, and needs none in her hands.
        child.Skeleton!.Wear("thingL", Skeleton.Nothing);
        child.AnimationName = "LookTelescope";
        yield return Wait.Seconds(LookSeconds);
        yield return Run(Close());
        (GameUI.Alpha, GameUI.BlocksTouch) = (0, true);
        GameUI.Object.SetActive(true);
        Tween.Alpha(GameUI, 1, FadeSeconds);
    }

    void EndGame() => Run(DriveOn());

    IEnumerator<Wait> DriveOn()
    {
        Tween.Alpha(GameUI, 0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        GameUI.Object.SetActive(false);
        Tween.Scale(Frame, Open, CloseSeconds).Ease(Ease.InSine);
        CelebrationBegins.Raise();
        Play("cheer");
        yield return Wait.Seconds(CloseSeconds);
        Frame.SetActive(false);
        yield return Wait.Seconds(3.5f);
        mapButton.OnClick();
    }

    /// <summary>All that is left of the camp is what the telescope shows.</summary>
    IEnumerator<Wait> Close()
    {
        Frame.Transform.UniformScale = Open;
        Frame.SetActive(true);
        Tween.Scale(Frame, 1, CloseSeconds).Ease(Ease.OutSine);
        yield return Wait.Seconds(CloseSeconds);
    }

    void Play(string animation)
    {
        foreach (var who in family)
            who.Get<SkeletonGraphic>()!.AnimationName = animation;
    }
}
