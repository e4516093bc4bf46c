/*
 * Builds the video screen under the given root. A Theatre supplies the film surface, buttons,
 * poster and curtains; Build hangs a VimeoPlayer on the film and gives it to a
 * VimeoPlayerController. Taps and the previous and next buttons go to the controller, while play,
 * pause and the seek rail work on the player directly.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Plays a film as it comes from the video host.</summary>
public static class VideoPlayerScene
{
    public const string Name = ActivityKinds.VideoScene;

    public static void Build(SceneObject root)
    {
        var theatre = new Theatre(root);
        var player = theatre.film.Object.Add(new VimeoPlayer { video = theatre.film });
        var game = new VimeoPlayerController
        {
            vimeoPlayer = player,
            distractor = theatre.distractor,
            rescue = theatre.rescue,
            poster = theatre.poster.Get<CanvasGroup>(),
            posterImage = theatre.poster.Find<Image>(),
            frame = theatre.panel.Get<CanvasGroup>(),
            UIButton = theatre.touch,
            videoControllerTransition = theatre.curtains,
        };
        theatre.touch.With<EventTrigger>(touch => touch.On(PointerKind.Click, _ => game.ShowUI()));
        theatre.Wire(game.PrevVideo, player.Play, player.Pause, game.NextVideo);
        theatre.stage.With(new PlayPauseToggle { vimeoPlayer = player, play = theatre.play, pause = theatre.pause });
        theatre.rail.Touchable()
            .With<Slider>(slider => (slider.Handle, slider.Filling) = (theatre.handle.Touchable(), theatre.seen))
            .With<SeekSlider>(seek => seek.vimeoPlayer = player);
        // The controller joins the scene only now, when its fields are filled and the buttons
        // already point at it.
        root.Child("Game").With(game);
    }
}
