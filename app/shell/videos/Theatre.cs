/*
 * Builds the scene objects that a video player needs and exposes them, so that a scene such as
 * DownloadVideoPlayerScene can attach its own controllers. The constructor lays out film, panel,
 * poster, waiting sign and apology, then Dress gives them their pictures. Wire comes afterwards,
 * once the caller has the actions for the buttons. StillFilmSign is attached here and works by
 * itself from the state of the film.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// What both video players look like: a theatre, with a curtain before and after the film. A touch brings the valance down and
/// the stage with the buttons up.
/// </summary>
sealed class Theatre
{
    /// <summary>
    /// Shared by valance and stage, so that both arrive together.
    /// </summary>
    const float SlideSeconds = 0.4f;
    /// <summary>
    /// The track is 1280 wide and so ends at 1940 of the stage's 2048; widening it or moving it has
    /// to stay within that.
    /// </summary>
    const float TrackLeft = 660;

    public readonly SceneObject screen;

    /// <summary>Lies over the film, and goes with it.</summary>
    public readonly SceneObject touch;

    public readonly VideoPlayer film;
    public readonly SceneObject panel;
    public readonly SceneObject stage;
    public readonly JointTransition curtains;
    public readonly SceneObject poster;
    public readonly Distractor distractor;
    public readonly VideoRescue rescue;
    public readonly SceneObject play;
    public readonly SceneObject pause;

    /// <summary>The groove along which the handle runs, with the part that has been seen.</summary>
    public readonly SceneObject rail;

    public readonly SceneObject seen;
    public readonly SceneObject handle;

    readonly SceneObject bigPlay;

    public Theatre(SceneObject root)
    {
        screen = root.Child("Theatre").With<Canvas>();
        screen.Child("Dark").Stretched().Plain(Palette.Ink);
        film = screen.Child("Film").Stretched().Add<VideoPlayer>();
        touch = film.Object.Child("Touch").Stretched().Touchable();
        // Starts switched off; StillFilmSign turns it on when the film has stood stopped for a
        // while.
        bigPlay = touch.Child("Big Play").Sized(300, 300).Off();

        panel = screen.Child("Panel").Stretched().With<CanvasGroup>();
        // The distance is larger than the height, 170 against 150, so that the valance leaves the
        // screen completely. The stage, 240 high, goes down by 260 for the same reason.
        var top = Slides(panel.Child("Valance").At(Anchor.Top).Sized(2048, 150), away: 170);
        stage = Slides(panel.Child("Stage").At(Anchor.Bottom).Sized(2048, 240).Touchable(), away: -260);
        // Slides has already given both parts their transition, which is why Get can be relied on
        // here.
        curtains = panel.Add<JointTransition>(both => both.parts = [top.Get<Transition>()!, stage.Get<Transition>()!]);
        // Play and pause share one spot, so one of them has to be hidden at a time;
        // DownloadVideoPlayerScene gives both to a PlayPauseToggle.
        play = stage.Child("Play").At(Anchor.BottomLeft, 250, 22).Sized(160, 160);
        pause = stage.Child("Pause").At(Anchor.BottomLeft, 250, 22).Sized(160, 160);
        var track = stage.Child("Track").At(Anchor.BottomLeft, TrackLeft, 74).Sized(1280, 56);
        // DownloadVideoPlayerScene reads this width to shift the rail, so it must be set before
        // that.
        rail = track.Child("Rail").Sized(1264, 40);
        seen = rail.Child("Seen");
        handle = rail.Child("Handle").Sized(150, 150);

        // The poster is stretched over the whole screen and must not catch the touches meant for
        // the film and the buttons.
        poster = screen.Child("Poster").Stretched().With<CanvasGroup>(LetThrough);
        var curtain = poster.Child("Curtain").Stretched().Picture("theme/poster");
        AddCoverOfFilm(poster);
        // Transparent and deaf to touches until StillFilmSign calls Show, which happens when the
        // film is playing but its time has not moved for 0.6 seconds.
        distractor = screen.Child("Distractor").At(0, -44)
            .With<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false)).Add<Distractor>();
        touch.With(new StillFilmSign { film = film, button = bigPlay, distractor = distractor });
        // A child of the distractor, so the group's transparency hides the wheel as well.
        var spinner = distractor.Object.Child("Spinner").At(0, -330).Sized(170, 170)
            .With<RotateForever>(it => it.RotateAmount = -160);

        rescue = AddRescue();
        // Comes after the objects above because it puts images on them.
        Dress(curtain, spinner, track, top);
        EndScreen.AddTo(root);
        root.Child("Scene").With<VideoSceneController>();
    }

    /// <summary>Fills in what the buttons do.</summary>
    public void Wire(Action previous, Action onPlay, Action onPause, Action next)
    {
        // These two buttons are created here, not in the constructor, so a second call would add a
        // second pair. Call Wire once per theatre.
        stage.Child("Prev").At(Anchor.BottomLeft, 70, 22).Picture("video/previous").OnTap(previous);
        stage.Child("Next").At(Anchor.BottomLeft, 430, 22).Picture("video/next").OnTap(next);
        play.OnTap(onPlay, "app/sfxUIContinue");
        // The big button does the same as the small one, so a stopped film can be resumed from
        // either.
        bigPlay.OnTap(onPlay, "app/sfxUIContinue");
        pause.OnTap(onPause, "app/sfxUIContinue");
    }

    /// <summary>
    /// Sets where a part goes when concealed: a positive distance moves it up, a negative one down.
    /// </summary>
    static SceneObject Slides(SceneObject it, float away) => it.With<CardTransition>(card =>
        (card.transitionTime, card.concealPositionOffset) = (SlideSeconds, new(0, away, 0)));

    /// <summary>
    /// A picture of the film that is about to begin hangs on the curtain: that of its tile, which is on the device, until the
    /// right one has come.
    /// </summary>
    static void AddCoverOfFilm(SceneObject poster)
    {
        // Without an app controller, a current video or a poster address, the plain curtain stays
        // as it is.
        if (AppController.Instance.OrNone()?.DataManager.CurrentActivity is not VideoDataObject { Poster: { } address } film)
            return;
        var frame = poster.Child("Frame").At(0, -44).Sized(800, 464).Plain(Colour.White, cornerRadius: 46);
        var window = frame.Child("Window").Stretched(20).With<Mask>(mask => mask.CornerRadius = 30);
        // The newer thumbnail is preferred; if no sprite can be fetched, the white frame stays
        // without a tile.
        if (ContentPictures.FetchSprite(film.NewThumbnail ?? film.Thumbnail) is { } tile)
        {
            // The picture keeps its shape and covers the window: a tile of 400 by 300 has a ratio
            // of 1.33, flatter windows cut off its top and bottom, and the mask hides what sticks
            // out.
            window.Child("Tile").With<Image>(image => image.Sprite = tile).With<AspectFitter>(fitter =>
                (fitter.Mode, fitter.Ratio) = (AspectMode.CoverParent, tile.Size.X / tile.Size.Y));
        }
        // Disabled at first, because an image without a picture would hide the tile.
        window.Child("Cover").Stretched().With<Image>(cover => cover.Enabled = false)
            .With<WebImage>(cover => cover.url = address);
    }

    VideoRescue AddRescue()
    {
        // Off from the start; VideoRescue receives it as its display, together with the film and
        // the spoken apology.
        var sorry = screen.Child("Sorry").Stretched().Off();
        sorry.Child("Curtain").Stretched().Picture("theme/poster");
        sorry.Child("Zorla").At(Anchor.Bottom, 0, 60).Sized(700, 800).Figure("Zorla", "sad");
        return screen.Add(new VideoRescue { video = film, display = sorry, apology = screen.Sound("dialogs/videoBroken") });
    }

    void Dress(SceneObject curtain, SceneObject spinner, SceneObject track, SceneObject top)
    {
        var pictures = screen.Add<VideoImageReferences>(it =>
        {
            it.loadingBackgroundImage = Resources.Sprite("theme/poster");
            it.bufferImage = Resources.Sprite("ui/progress/spinner");
            it.pauseButtonImage = Resources.Sprite("ui/button/pause");
            it.playButtonImage = Resources.Sprite("ui/button/play");
            it.seekBarBackgroundImage = Resources.Sprite("video/track");
            // The border of 20 keeps the rounded ends in shape while the middle stretches; it
            // takes effect through the sliced style set on the fill below.
            it.seekBarFillImage = new(Resources.Texture("video/fill")!) { Border = new(20) };
            it.seekBarHandleImage = Resources.Sprite("library/faces/zorla");
            it.topFrameImage = Resources.Sprite("video/top");
            it.bottomFrameImage = Resources.Sprite("video/bottom");
        });
        var look = new VideoControlReferences { videoImageReferences = pictures };
        look.loadingBackground = curtain.Get<Image>();
        look.buffer = spinner.Add<Image>();
        look.playButton = play.Add<Image>();
        look.playButton2 = bigPlay.Add<Image>();
        look.pauseButton = pause.Add<Image>();
        look.seekBarBackground = track.Add<Image>();
        look.seekBarFill = seen.Add<Image>(fill => fill.Style = ImageStyle.Sliced);
        look.seekBarHandle = handle.Add<Image>();
        look.topFrame = top.Add<Image>();
        // Fetched, not added, since the stage has to bear an image already. White then lets the
        // picture show in its own colours.
        look.bottomFrame = stage.Get<Image>();
        look.bottomFrame!.Colour = Colour.White;
        // Attached last, when its references are filled in.
        screen.With(look);
    }

    static void LetThrough(CanvasGroup group) => group.BlocksTouch = false;
}
