/*
 * Builds the loading screen and passes its parts to a PreloaderSceneController, which fills the
 * bar, moves the rider and reveals the way out. The controller is made before the back button that
 * calls it, and joins the screen once everything is in place.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Kelto rides along the bar while the files of an activity come.</summary>
public static class PreloaderScene
{
    public static void Build(SceneObject root)
    {
        var screen = root.Child("Preloader").With<Canvas>();
        var background = screen.Child("Background").Picture("loading/background").AnswersWhereTapped("games/pop", Burst.Touch);

        var container = screen.Child("Bar").At(Anchor.Bottom, 0, 40).Sized(1000, 520);
        var frame = container.Child("Frame").At(Anchor.Bottom, 0, 90).Picture("ui/progress/frame");
        var fill = frame.Child("Fill").Picture("ui/progress/fill", image => image.Fill = FillWay.Horizontal);
        // Anchored in the middle, because the controller sets its position as a distance from the
        // bar's centre.
        var rider = container.Child("Rider").At(Anchor.Bottom, 0, 190);
        // A child of the rider, so that the theme's offset for the picture isn't overwritten when
        // the rider moves.
        var character = rider.Child("Character").At(Anchor.Bottom).Picture("loading/character");

        var status = container.Child("Status").At(Anchor.Bottom, 0, 20).Sized(1000, 50).Label("", 30, Palette.Ink, out var words);

        // Invisible and untouchable until ShowTimeOut switches it on, and the back button inside
        // it with it.
        var timeOut = screen.Child("Too Long").At(Anchor.TopLeft, 36, -36).Sized(160, 160)
            .With<CanvasGroup>(group => (group.Alpha, group.IsInteractable, group.BlocksTouch) = (0, false, false));

        var controller = new PreloaderSceneController
        {
            menuConfiguration = new(displayBackButton: false),
            LoadingBarContainer = container,
            progressIndicator = rider,
            bg = background.Get<Image>(),
            icon = character.Get<Image>(),
            barBG = frame.Get<Image>(),
            barFill = fill.Get<Image>(),
            statusText = words,
            timeOutUI = timeOut.Get<CanvasGroup>(),
        };
        timeOut.Child("Back").Picture("ui/button/back").OnTap(controller.AbandonLoadingScreen);
        screen.With(controller);
    }
}
