using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Jigsaw;

/// <summary>A table by the window: the board in the middle, the loose pieces around it.</summary>
public static class JigsawScene
{
    public const string Name = "Jigsaw";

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
            new(-695, 190), new(-695, 5), new(-695, -180), new(-475, 190), new(-475, 5), new(-475, -180),
            new(475, 190), new(475, 5), new(475, -180), new(695, 190), new(695, 5), new(695, -180),
            new(-270, -367), new(-90, -367), new(90, -367), new(270, -367),
        ],
    ];

    public static void Build(SceneObject root)
    {
        // Behind everything, for the moments when the film comes and goes.
        root.Child("Paper").With<Canvas>().Child("Paper").Stretched().Plain(Palette.Paper);
        var background = root.Child("Background").With<Canvas>();
        background.Child("Picture").Stretched().Picture("jigsaw/background");

        var table = root.Child("Table").With<Canvas>(canvas => canvas.ReferenceWidth = Width);
        var frame = table.Child("Frame").Plain(Colour.White);
        var grid = table.Child("Board").Child("Places").With<Grid>(it => it.Alignment = Anchor.Center);
        var whole = table.Child("Whole Picture").Plain(Colour.White);
        var flying = whole.Child("Pieces").With<Grid>(it => it.Alignment = Anchor.Center);
        var lines = Levels(edge => whole.Child("Lines").Picture("jigsaw/lines-" + edge).Off());
        var stars = table.Child("Stars");
        var area = table.Child("Playable Area").Stretched(sides: 100, ends: 75);
        var hint = HintButton.AddTo(table);

        var curtain = root.Child("Curtain").With<Canvas>().Off();
        var cover = curtain.Child("Paper").Stretched().Plain(Palette.Paper.Fade(0)).Touchable();
        var film = root.Child("Film").With<Canvas>().Child("Player").Stretched().With<VideoPlayer>(it => it.Alpha = 0).Off();

        root.Child("Game").With(new PuzzlesGameController
        {
            mainCanvas = table,
            hintButton = hint,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            puzzleLevels = Levels(edge => new PuzzleLevel("jigsaw/cut-" + edge)),
            puzzleOutlineSprites = [.. Levels(edge => Resources.Sprite("jigsaw/board-" + edge))],
            OutlineOverlays = lines,
            puzzleScaleSize = [0.9f, 0.98f, 1.05f],
            mPlacingPositions = Tray,
            puzzleBlueprint = Piece,
            mGrid = grid.Get<Grid>()!,
            mOutlineImage = frame.Get<Image>()!,
            mAnimationOutline = whole,
            mAnimationOutlineImage = whole.Get<Image>()!,
            mAnimationGrid = flying.Get<Grid>()!,
            outline = table.Child("Place of the Board"),
            sucessStarBlueprint = Stars,
            successStarsContainer = stars,
            PlayableArea = area,
            BackgroundCanvas = background,
            UICanvas = table,
            VideoTransitionCanvas = curtain,
            VideoTransitionOverlay = cover.Get<Image>()!,
            videoPlayer = film.Get<VideoPlayer>()!,
        });
        root.Child("Scene").With<PuzzlesGameSceneController>();
        root.Child("Sounds").With<PuzzleGameSoundBank>(AddSounds);
        EndScreen.AddTo(root);
    }

    static readonly Blueprint Piece = new("Piece", it =>
    {
        var body = it.Child("Body").Stretched().Touchable().With<Button>(button => button.PalesWhenOff = false);
        var shadow = body.Child("Shadow").Stretched().At(0, -7).Plain("#3a2b3338");
        var shape = body.Child("Shape").At(Anchor.TopLeft).With<Mask>();
        var picture = shape.Child("Picture").At(Anchor.TopLeft).Plain(Colour.White);
        var next = shape.Child("Next Picture").At(Anchor.TopLeft).Plain(Colour.White.Fade(0));
        var empty = shape.Child("Empty").Stretched().Plain("#c9b58a66");
        var outline = body.Child("Outline").Stretched().Plain(Colour.White);
        shadow.Get<Image>()!.Enabled = empty.Get<Image>()!.Enabled = false;

        it.With<EventTrigger>().With<BoxShape>(box => box.Depth = 100).With(new PuzzlePiece
        {
            puzzleMainRect = it,
            puzzleSizeRect = shape,
            center = it,
            button = body.Get<Button>()!,
            shadow = shadow.Get<Image>()!,
            mask = shape.Get<Mask>()!,
            referenceImage = picture,
            fadeToImage = next.Get<Image>()!,
            background = empty.Get<Image>()!,
            border = outline.Get<Image>()!,
            dragOverColor = "#ffd95a",
            collider = it.Get<BoxShape>()!,
        });
    });

    static readonly Blueprint Stars = new("Stars", it =>
        it.Sized(420, 420).Emits(ParticleLook.StarBurst with { Burst = 60, Rate = 40 }));

    static List<T> Levels<T>(Func<int, T> make) => [make(2), make(3), make(4)];

    static void AddSounds(PuzzleGameSoundBank bank)
    {
        bank.music = bank.Object.Sound("jigsaw/music", loops: true);
        bank.ambience = bank.Object.Sound("jigsaw/ambience", loops: true);
        bank.pieceCorrect = bank.Object.Sound("jigsaw/pieceCorrect");
        bank.pieceIncorrect = bank.Object.Sound("jigsaw/pieceIncorrect");
        bank.piecesScatter = bank.Object.Sound("jigsaw/piecesScatter");
        bank.pickupPiece = bank.Object.Sound("jigsaw/pickupPiece");
        bank.Sparkle = bank.Object.Sound("jigsaw/Sparkle");
        bank.VOpuzzle = bank.Object.Sound("jigsaw/VOpuzzle");
    }
}
