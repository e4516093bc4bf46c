/*
 * Puts together the player for downloaded films from a Theatre and the controllers that drive it.
 * The player, its controls and the game controller refer to one another, so they are created and
 * linked first and attached to their scene objects afterwards.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Plays a film that was downloaded for a journey.</summary>
public static class DownloadVideoPlayerScene
{
    public const string Name = "DownloadVideoPlayer";

    const float SecondsToHide = 4;

    public static void Build(SceneObject root)
    {
        var theatre = new Theatre(root);
        var bar = theatre.rail;
        bar.Transform.Pivot = new(0, 0.5f);
        // With the pivot on its left edge, the rail is moved back by half its width: 1264 wide
        // gives -632, so it still reaches equally far to both sides.
        bar.Transform.AnchoredX = -bar.Transform.Width / 2;
        theatre.seen.Stretched().Transform.Pivot = new(0, 0.5f);
        theatre.seen.At(0, 0);
        theatre.handle.Touchable().With<VideoScrubberController>();

        var ui = new VideoPlayerUI { autoHideTime = SecondsToHide, transitions = [theatre.curtains] };
        var player = new DownloadVideoController
        {
            videoSceneObject = theatre.film.Object,
            video = theatre.film,
            ui = ui,
            distractor = theatre.distractor,
            rescue = theatre.rescue,
            poster = theatre.poster,
        };
        // The player already took ui in its initializer, so the way back can be set only now,
        // before either is attached.
        ui.downloadVideo = player;
        bar.With<VideoProgressController>(it => (it.ui, it.progressCurrent, it.scrubber) = (ui, theatre.seen, theatre.handle));
        theatre.panel.With(ui);
        theatre.screen.With(player);

        var game = new VideoGameController { downloadVideo = player, posterImage = theatre.poster.Find<Image>() };
        theatre.touch.With<EventTrigger>(touch => touch.On(PointerKind.Click, _ => ui.OnObjectClick()));
        // Previous and next go to the game controller because they change the film; play and pause
        // stay with the controls.
        theatre.Wire(game.PrevVideo, ui.OnPlayButtonPressed, ui.OnPauseButtonPressed, game.NextVideo);
        theatre.stage.With(new PlayPauseToggle { downloadVideoPlayer = player, play = theatre.play, pause = theatre.pause });
        root.Child("Game").With(game);
    }
}
