using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>A landscape of up to three screens, and nine friends who can hide in it.</summary>
public static class HideAndSeekScene
{
    public const string Name = "HideAndSeek";

    /// <summary>Here a screen counts 1024 units.</summary>
    public const float ScreenWidth = 1024;

    const float ScreenHeight = 576;

    /// <summary>The pictures in front go on below the screen, with what grows there in taller windows.</summary>
    const float FrontHeight = ScreenHeight * 7 / 6;

    const float FriendHeight = 165;
    const float FriendWidth = 112;
    const float FaceSize = 56;

    /// <summary>Everybody but Zorla.</summary>
    public static readonly string[] Friends = ["Holda", "Jorie", "Lusk", "Kelto", "Vinka", "Wrenna", "Tobrin", "Ysolde"];

    /// <summary>They fly where somebody is found; smaller than usual, as the units here are larger.</summary>
    public static readonly ParticleLook Stars = Burst.Click with { Speed = (100, 300), Size = (12, 28), Gravity = 200 };

    /// <summary>Behind this bush is nobody.</summary>
    static readonly ParticleLook Rustle = Stars with { Burst = 5, Speed = (60, 170), Size = (8, 18) };

    static readonly Blueprint HintStars = new("Hint Stars", it =>
        it.At(0, FriendHeight / 4).Emits(ParticleLook.Twinkle with { Size = (14, 32), Area = new(50) }));

    static readonly Blueprint Spot = new("Spot", it =>
    {
        var target = it.Child("Reveal Target");
        it.With(new HidingSpotController { revealTarget = target }).With(new HidingCharacterTransition { revealTarget = target });
    });

    static readonly Blueprint Surprise = new("Surprise", it =>
    {
        // So high that its top can be seen.
        it.At(0, 54).Sized(84, 84).Plain(Colour.White, out var image).Touchable().Transform.Pivot = new(0.5f, 0);
        image.KeepsRatio = true;
        var surprise = new HidingSpotObjectController
        {
            successSound = it.Sound("hideandseek/decoy"), hopSound = it.Sound("games/pop2"),
        };
        it.With(surprise).With<EventTrigger>(trigger => trigger.On(PointerKind.Down, _ => surprise.Touch()));
    });

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Hide And Seek").With(out Canvas canvas);
        canvas.ReferenceWidth = ScreenWidth;

        var view = screen.Child("View").Stretched();
        var land = view.Child("Landscape").Sized(ScreenWidth, ScreenHeight).With<SizeLevelContainer>();
        var backs = Pictures(land, "Back", ScreenHeight);
        foreach (var back in backs)
            back.Object.AnswersWhereTapped("hideandseek/rustle1", Rustle);
        var spots = land.Child("Spots");
        var fronts = Pictures(land, "Front", FrontHeight);
        var builder = new HideAndSeekLevelController
        {
            backgroundLeft = backs[0], backgroundCenter = backs[1], backgroundRight = backs[2],
            foregroundLeft = fronts[0], foregroundCenter = fronts[1], foregroundRight = fronts[2],
            bookendLeft = Bookend(land, Anchor.Left),
            bookendRight = Bookend(land, Anchor.Right),
            hidingSpotsGroup = spots,
            hidingSpotBlueprint = Spot,
            randomHiddenObjectBlueprint = Surprise,
            levels =
            [
                new() { charactersToCollect = 3 },
                new() { charactersToCollect = 6, levelWidth = 2 * ScreenWidth },
                new() { charactersToCollect = 9, levelWidth = 3 * ScreenWidth },
            ],
        };
        land.With(builder);
        view.With<ScrollView>(scroll => scroll.IsVertical = false)
            .With(out TweeningScroller scroller).With(out ScrollingIntroOutro sweep).With<ScrollToHint>();

        var left = Arrow(screen, "Left", Anchor.Left, 20);
        var right = Arrow(screen, "Right", Anchor.Right, -20);
        var hint = HintButton.AddTo(screen);
        var faces = Drawer(screen);
        var row = screen.Child("Who Hides").At(0, -252).With<CanvasGroup>(group => group.BlocksTouch = false)
            .With(out HidingCharactersToFindController preview);
        Countdown(screen);

        var game = new HideAndSeekGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/plants/berry-bush",
            scrollingIntroOutro = sweep,
            scroller = scroller,
            leftButtonGO = left,
            rightButtonGO = right,
            zorla = Hider("Zorla"),
            optionalHiddenCharacters = [.. Friends.Select(Hider)],
            hidingCharactersGenerator = preview,
            displayController = faces,
            outdoorLevelController = builder,
        };
        left.Clicked += game.ScrollLevelLeft;
        right.Clicked += game.ScrollLevelRight;
        root.Child("Game").With(game);
        root.Child("Scene").With<HideAndSeekSceneController>();
        root.Child("Sounds").With(it => new HideAndSeekGameSoundBank(it));
        EndScreen.AddTo(root);
    }

    static Button Arrow(SceneObject screen, string name, Anchor side, float x)
    {
        var it = screen.Child(name).At(side, x, 0).Picture("map/arrow-" + name.ToLowerInvariant()).Scaled(0.3f);
        it.With(out Button button);
        button.Clicked += it.Sound("games/swoosh").Play;
        return button;
    }

    /// <summary>Left, middle and right.</summary>
    static Image[] Pictures(SceneObject land, string name, float height) => [.. Enumerable.Range(-1, 3).Select(side =>
    {
        // A little wider, so that no seam shows, not even in a small window.
        land.Child($"{name} {side + 2}").At(side * ScreenWidth, (ScreenHeight - height) / 2).Sized(ScreenWidth + 2, height)
            .Plain(Colour.White, out var image);
        return image;
    })];

    static Image Bookend(SceneObject land, Anchor side)
    {
        // Its picture is higher than the screen, for taller windows.
        land.Child($"{side} End").At(side).Sized(220, ScreenHeight * 4 / 3).Plain(Colour.White, out var image);
        return image;
    }

    static HidingCharactersDisplayController Drawer(SceneObject screen)
    {
        // In the corner, and as low as it can be for so many faces: friends hide right above it.
        var drawer = screen.Child("Faces").At(Anchor.BottomRight, 0, 10).Child("Drawer").At(Anchor.BottomRight)
            .Plain(Colour.White, out var panel, cornerRadius: 28).With<HideAndSeekItemDrawer>(it => it.mHiding = true);
        // White on snow needs an edge.
        panel.Shadow = new(-3, -5);
        drawer.With<Grid>(grid =>
                (grid.Cell, grid.Spacing, grid.Columns, grid.Padding) = (new(FaceSize), new(4), 3, new(10)))
            .With<ContentFitter>().With(out HidingCharactersDisplayController faces);
        return faces;
    }

    static void Countdown(SceneObject screen)
    {
        var it = screen.Child("Countdown").Stretched().AnswersWhereTapped("games/pop", Burst.Touch).With(out CanvasGroup group);
        // So far out that they are not seen in a taller window either.
        var lower = it.Child("Lower Lid").At(Anchor.Bottom, 0, -462).Picture("hideandseek/lower-lid").Scaled(0.5f);
        var upper = it.Child("Upper Lid").At(Anchor.Top, 0, 580).Picture("hideandseek/upper-lid").Scaled(0.5f);
        it.Child("Number").At(0, 90).Label("", 230, "#e8663f", out var number, text => text.Weight = FontWeight.Bold);
        it.With(new CountdownController { group = group, upperLid = upper, lowerLid = lower, text = number });
    }

    static Blueprint Hider(string name) => new(name, it =>
    {
        it.Sized(FriendWidth, FriendHeight).Figure(name, out var figure, HidingSpotCharacterController.idleAnimation).Touchable();
        it.Transform.Pivot = new(0.5f, 0);
        // Out of reach until the counting is over.
        it.With(out CanvasGroup group, group => group.BlocksTouch = false)
            .With(new HidingSpotHintController { hintBlueprint = HintStars });
        var hider = new HidingSpotCharacterController { group = group, skeletonGraphic = figure, iconController = Face(name) };
        it.With(hider).With<EventTrigger>(trigger => trigger.On(PointerKind.Down, _ => hider.Selected()));
    });

    static Blueprint Face(string name) => new(name + " Face", it =>
    {
        var picture = "library/faces/" + name.ToLowerInvariant();
        it.Child("Face").Sized(FaceSize, FaceSize).Picture(picture, out var face);
        it.Child("Green").Sized(FaceSize, FaceSize).Picture(picture, out var green);
        it.With(new HidingCharacterIconControllerNew { character = face, characterMask = green });
    });
}
