/*
 * Builds the start screen and hands its parts to StartSceneController, which moves the bar, writes
 * the status and takes the cover away. The shared objects are added before that controller, whose
 * OnCreate uses AppController.Instance without a check for null.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The first scene: all that the run shares, and a cover over everything until the map is there.</summary>
public static class StartScene
{
    public static void Build(SceneObject root)
    {
        AppObjects.AddTo(root);

        var screen = root.Child("Start Screen")
            .With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.StartCover));
        // Not concealed at first, so the cover is there at once; it fades over 0.6 seconds when
        // the controller calls Conceal.
        var cover = screen.Child("Cover").Stretched().Picture("start/cover").AnswersWhereTapped("games/pop", Burst.Touch)
            .With<CanvasGroup>()
            .With<FadeTransition>(fade => (fade.startConcealed, fade.transitionTime) = (false, 0.6f));
        cover.Child("Title").At(Anchor.Top, 0, -30).Picture("start/title");

        var bar = cover.Child("Progress").At(Anchor.Bottom, 0, 28).Picture("ui/progress/frame");
        // Starts empty; UpdatePercent later sets the fill between 0 and 1.
        var fill = bar.Child("Fill")
            .Picture("ui/progress/fill", image => (image.Fill, image.FillAmount) = (FillWay.Horizontal, 0));
        // Invisible until the controller fades the group in, a second after its creation, if the
        // catalogue is still missing.
        var status = cover.Child("Status").At(Anchor.Bottom, 0, 46).Sized(900, 60).With<CanvasGroup>(group => group.Alpha = 0);
        status.Child("Text").Stretched().Label("", 40, Palette.Ink);

        screen.With<StartSceneController>(start =>
        {
            start.menuConfiguration = new(displayBackButton: false);
            start.transition = cover.Get<Transition>();
            start.loadingBarFG = fill.Get<Image>();
            start.appLoadStatusGroup = status.Get<CanvasGroup>();
            start.appLoadStatusText = status.Find<Text>();
        });
    }
}
