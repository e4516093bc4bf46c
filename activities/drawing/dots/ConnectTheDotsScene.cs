/*
 * Builds the whole scene in code. Build makes the canvas with two friends and a play area, puts
 * pictures, lines, dots and the title sign into that area, and then hands these parts to the game
 * controller, which requires them when it is created. Dot and Picture are only blueprints: the
 * controller copies one picture for each round and one dot for each of its places.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Dots;

/// <summary>A blackboard in the open air; what is drawn on it comes to life and moves in around it.</summary>
public static class ConnectTheDotsScene
{
    public const string Name = "ConnectTheDots";

    /// <summary>The middle of the board, above that of the screen.</summary>
    const float BoardY = 84;

    const float PictureSize = 660;

    static readonly Colour ChalkWhite = "#fffaf0";
    static readonly Colour ChalkYellow = "#ffe27a";

    static readonly Blueprint Dot = new("Dot", it =>
    {
        // At this scale 64 units become about 154. LayDots reads the scale, sets it to 0 and lets
        // the dot grow back to it, so a new size needs a change only here.
        it.Sized(64, 64).Scaled(2.4f).Touchable();
        it.Child("Glow").Sized(110, 110).Picture("dots/glow", out var glow);
        it.Child("Face").Sized(50, 50).Picture("dots/dot", out var face);
        // The first dot keeps its label here: for a count of 0 SetThisDotCount returns before it
        // moves the text. Other numbers go to their angle.
        it.Child("Number").At(0, 37).Label("", 27, Colour.White, out var number, text => text.Weight = FontWeight.Bold);
        it.With(out EventTrigger trigger);
        it.With(new ConnectTheDotsDot { dotImage = face, dotGlow = glow, dotCountText = number, eventTrigger = trigger });
    });

    static readonly Blueprint Picture = new("Picture", it =>
    {
        it.With(out CanvasGroup shown);
        var body = it.Child("Body").Stretched();
        body.Child("Image").Stretched().With(out Image image);
        it.With(new LivePicture { image = image, shown = shown, body = body });
    });

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Garden").With<Canvas>();
        screen.Child("Background").Stretched().Picture("dots/background", out var background);
        Friend(screen.Child("Zorla").At(Anchor.Bottom, -822, 224).Sized(460, 460), "Zorla", "jump");
        Friend(screen.Child("Kelto").At(Anchor.Bottom, 822, 224).Sized(380, 380), "Kelto", "jump-laugh");

        // All fingers come here in the end, also those on dots and pictures.
        var play = screen.Child("Play Area").Stretched().Touchable().With(out EventTrigger backing);
        var sign = Sign(play, out var title, out var shown);
        // BeginRound passes the height of this square to the picture as its room, and LayDots
        // spreads the dots over the rectangle of the picture.
        var pictures = play.Child("Pictures").At(0, BoardY).Sized(PictureSize, PictureSize);
        // Both lines take points in the world, because the places of dots and fingers that the
        // controller gives them are world positions.
        play.Child("Guide").With(out Polyline guide, line =>
            (line.IsInWorld, line.IsDotted, line.Width, line.Colour) = (true, true, 0.09f, ChalkYellow));
        play.Child("Line").With(out Polyline drawn, line =>
            (line.IsInWorld, line.Width, line.Colour) = (true, 0.15f, ChalkWhite));
        var dots = play.Child("Dots").Stretched();
        // The sign was made before pictures, lines and dots, and would lie behind them.
        sign.MoveToFront();

        root.Child("Game").With(new ConnectTheDotsGameController
        {
            mainCanvas = screen,
            connectTheDotsBackground = background,
            pictureBlueprint = Picture,
            pictureArea = pictures,
            dotBlueprint = Dot,
            dotArea = dots,
            lineRenderer = drawn,
            dottedLineRenderer = guide,
            puzzleTitleText = title,
            puzzleTitleSign = shown,
            puzzleTitleVoiceOverSource = root.Child("Title Voice").Add<AudioSource>(),
            backingEventTrigger = backing,
            hand = GestureHand.AddTo(root),
        });
        root.Child("Scene").With<ConnectTheDotsGameSceneController>();
        root.Child("Sounds").With(it => new ConnectTheDotsSoundBank(it));
        EndScreen.AddTo(root);
    }

    static void Friend(SceneObject it, string who, string joy)
    {
        it.Figure(who, out var figure);
        it.With(new DrawingFriend { figure = figure, Joy = joy });
    }

    /// <summary>Stands in the grass below the board.</summary>
    static SceneObject Sign(SceneObject it, out Text title, out CanvasGroup shown)
    {
        // Stays invisible until ShowTitle fades it in, and blocks no touch, so that fingers reach
        // the play area through it.
        var sign = it.Child("Title").At(0, -484).Sized(420, 116).Plain(Palette.Paper, cornerRadius: 48)
            .With(out shown, group => (group.Alpha, group.BlocksTouch) = (0, false));
        sign.Child("Text").Stretched(20).Label("", 76, Palette.Ink, out title,
            text => (text.Weight, text.ShrinksToFit) = (FontWeight.Bold, true));
        return sign;
    }
}
