/*
 * Builds the jigsaw scene from back to front: paper, easel, table, curtain and film, then the
 * controller that is given them all, the sounds and the end screen. What differs by level comes in
 * lists of three in the same order, for boards of 2, 3 and 4 pieces a side; Levels makes most of
 * them, and Tray holds 4, 9 and 16 places to match. Piece and Stars are blueprints that the
 * controller receives as patterns.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

/// <summary>An easel in the middle with the board, and the loose pieces around it.</summary>
public static class JigsawScene
{
    public const string Name = "Jigsaw";

    /// <summary>
    /// The table is laid out in this width, so it reaches 800 to each side of the middle. The
    /// outermost places of the tray, at 690, leave 110 for half a piece and the margin.
    /// </summary>
    const float Width = 1600;

    // Around the board, clear of the buttons in the upper corners.
    static readonly Vector2[][] Tray =
    [
        [new(-580, 155), new(-580, -142), new(580, 155), new(580, -142)],
        [
            new(-680, 100), new(-465, 100), new(-680, -120), new(-465, -120),
            new(465, 180), new(680, 180), new(572, -20), new(465, -220), new(680, -220),
        ],
        [
            new(-690, 196), new(-690, 22), new(-690, -152), new(-690, -326), new(-470, 196), new(-470, 22), new(-470, -152),
            new(-470, -326),
            new(470, 196), new(470, 22), new(470, -152), new(470, -326), new(690, 196), new(690, 22), new(690, -152),
            new(690, -326),
        ],
    ];

    /// <summary>
    /// The order of the canvases matters: one made later lies over those before it.
    /// </summary>
    public static void Build(SceneObject root)
    {
        // Behind everything, for the moments when the film comes and goes.
        root.Child("Paper").With<Canvas>().Child("Paper").Stretched().Plain(Palette.Paper);
        var background = root.Child("Background").With<Canvas>();
        background.Child("Picture").Stretched().Picture("jigsaw/background").AnswersWhereTapped("games/pop", Burst.Touch);
        background.Child("Easel").Picture("jigsaw/easel");

        var table = root.Child("Table").With<Canvas>(canvas => canvas.ReferenceWidth = Width);
        table.Child("Frame").Plain(Colour.White, out var frame);
        table.Child("Board").Child("Places").With(out Grid places, it => it.Alignment = Anchor.Center);
        // A second frame and grid beside those of the board, so that the finished picture can be
        // moved as a whole while the places stay where they are.
        var whole = table.Child("Whole Picture").Plain(Colour.White, out var wholeFrame);
        whole.Child("Pieces").With(out Grid flying, it => it.Alignment = Anchor.Center);
        // One overlay of lines for each level, all switched off at first.
        var lines = Levels(edge => whole.Child("Lines").Picture("jigsaw/lines-" + edge).Off());
        var stars = table.Child("Stars");
        var area = table.Child("Playable Area").Stretched(sides: 100, ends: 75);
        var hint = HintButton.AddTo(table);

        // The cover starts fully transparent but touchable, so it can hold back fingers as soon as
        // its canvas is switched on, before anything is seen of it.
        var curtain = root.Child("Curtain").With<Canvas>().Off();
        curtain.Child("Paper").Stretched().Plain(Palette.Paper.Fade(0), out var cover).Touchable();
        // Lies over the curtain, and starts both switched off and transparent.
        root.Child("Film").With<Canvas>().Child("Player").Stretched().With(out VideoPlayer film, it => it.Alpha = 0).Off();

        // All that is indexed by level must keep three entries from easy to hard: cuts, outlines,
        // lines, scales and tray places. The table serves as main canvas and as UI canvas.
        root.Child("Game").With(new PuzzlesGameController
        {
            mainCanvas = table,
            hintButton = hint,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/toys/puzzle-piece",
            puzzleLevels = Levels(edge => new PuzzleLevel("jigsaw/cut-" + edge)),
            puzzleOutlineSprites = [.. Levels(edge => Resources.Sprite("jigsaw/board-" + edge))],
            OutlineOverlays = lines,
            puzzleScaleSize = [0.9f, 0.98f, 1.05f],
            mPlacingPositions = Tray,
            puzzleBlueprint = Piece,
            mGrid = places,
            mOutlineImage = frame,
            mAnimationOutline = whole,
            mAnimationOutlineImage = wholeFrame,
            mAnimationGrid = flying,
            outline = table.Child("Place of the Board"),
            sucessStarBlueprint = Stars,
            successStarsContainer = stars,
            PlayableArea = area,
            // The button shows the picture, and not the hand.
            Tutorial = Tutorial.AddTo(root),
            BackgroundCanvas = background,
            UICanvas = table,
            VideoTransitionCanvas = curtain,
            VideoTransitionOverlay = cover,
            videoPlayer = film,
        });
        root.Child("Scene").With<PuzzlesGameSceneController>();
        root.Child("Sounds").With(it => new PuzzleGameSoundBank(it));
        EndScreen.AddTo(root);
    }

    /// <summary>
    /// Shape carries the mask, so Picture, Next Picture and Empty are cut to the form of the piece,
    /// while Shadow and Outline lie outside it and are drawn whole. Next Picture lies transparent
    /// over Picture, ready to be faded in.
    /// </summary>
    static readonly Blueprint Piece = new("Piece", it =>
    {
        var body = it.Child("Body").Stretched().Touchable().With(out Button button, button => button.PalesWhenOff = false);
        body.Child("Shadow").Stretched().At(0, -7).Plain("#3a2b3338", out var shadow);
        var shape = body.Child("Shape").At(Anchor.TopLeft).With(out Mask mask);
        shape.Child("Picture").At(Anchor.TopLeft).Plain(Colour.White, out var picture);
        shape.Child("Next Picture").At(Anchor.TopLeft).Plain(Colour.White.Fade(0), out var next);
        shape.Child("Empty").Stretched().Plain(Colour.White, out var empty);
        body.Child("Outline").Stretched().Plain(Colour.White, out var outline);
        // Neither is seen on a new piece until it is enabled.
        shadow.Enabled = empty.Enabled = false;

        // The outer object takes the drags and has the box for collisions; the button sits on the
        // body inside it. The same object serves as main rect and as centre, so both move
        // together.
        it.With<EventTrigger>().With(out BoxShape box, box => box.Depth = 100).With(new PuzzlePiece
        {
            puzzleMainRect = it,
            puzzleSizeRect = shape,
            center = it,
            button = button,
            shadow = shadow,
            mask = mask,
            referenceImage = picture.Object,
            fadeToImage = next,
            background = empty,
            border = outline,
            dragOverColor = "#ffd95a99",
            collider = box,
        });
    });

    static readonly Blueprint Stars = new("Stars", it =>
        it.Sized(420, 420).Emits(ParticleLook.StarBurst with { Burst = 60, Rate = 40 }));

    /// <summary>
    /// Runs make for 2, 3 and 4 pieces a side, so "jigsaw/cut-" + edge gives cut-2, cut-3 and
    /// cut-4, for 4, 9 and 16 pieces.
    /// </summary>
    static List<T> Levels<T>(Func<int, T> make) => [make(2), make(3), make(4)];
}
