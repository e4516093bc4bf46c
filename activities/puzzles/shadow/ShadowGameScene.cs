/*
 * Builds the night camp in one call of Build and hands its parts to a ShadowGameController, which
 * runs the rounds. Two blueprints make the pictures to choose from: Option goes to the controller
 * as a template, while Answer is copied here into three fixed slots whose clicks call
 * AnswerSelected. The scene's own pictures and round counts go along for play without an activity.
 * Touches on the tent, the fire and Zorla get their reactions here.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>A camp at night: a lit tent, with Zorla and a fire beside it.</summary>
public static class ShadowGameScene
{
    public const string Name = "ShadowGame";

    /// <summary>How large a picture to choose is, in the units of its row.</summary>
    const float Cell = 150;

    const float PictureSize = 114;
    /// <summary>
    /// Three cells and two gaps take 3 × 150 + 2 × 92 = 634 units, which fits the row's width of
    /// 820.
    /// </summary>
    const float AnswerGap = 92;

    /// <summary>The row counts in units twice as large as the rest of the screen.</summary>
    const float RowScale = 2;

    /// <summary>
    /// Scaled by RowScale, a row covers 1640 by 320 units of the screen.
    /// </summary>
    static readonly Vector2 RowSize = new(820, 160);

    /// <summary>So low that a picture which grows stays on the screen.</summary>
    static readonly Vector2 GrowsFrom = new(0.5f, 0.15f);

    /// <summary>Three pools of three that look alike.</summary>
    static readonly string[][] OwnPictures =
    [
        ["animals/cat", "animals/rabbit", "animals/squirrel"],
        ["animals/duckling", "animals/hen", "animals/bird"],
        ["toys/boat", "toys/train", "toys/plane"],
    ];

    /// <summary>
    /// The fade peaks at 0.9 twice, at 0.2 and 0.6 of a life, and sinks to 0.3 between them, so
    /// each firefly glows twice before it goes.
    /// </summary>
    static readonly ParticleLook Fireflies = new()
    {
        Cells = [2], Colours = ["#fff3a0", "#ffe36b"], Rate = 3, IsEndless = true,
        IsUnderWay = true, Life = (3, 5), Speed = (12, 40), Sway = 30, Size = (8, 16),
        Fade = new((0, 0), (0.2f, 0.9f), (0.4f, 0.3f), (0.6f, 0.9f), (1, 0)),
    };

    static readonly MotionClip Flicker = new(0.8f, Burn) { Loops = true };

    static readonly Blueprint Option = new("Option", it =>
    {
        it.Sized(Cell, Cell).Transform.Pivot = GrowsFrom;
        // The frame gets no picture here, unlike that of Answer; ShadowOption holds it as its
        // Outline.
        it.Child("Frame").Stretched().With(out Image frame);
        it.Child("Picture").At(0, 3).Sized(PictureSize, PictureSize).With(out Image picture, image => image.KeepsRatio = true);
        it.Touchable().With(out Button button);
        it.With(new ShadowOption { Option = picture, Outline = frame, Button = button });
    });

    static readonly Blueprint Answer = new("Answer", it =>
    {
        it.Sized(Cell, Cell).Transform.Pivot = GrowsFrom;
        it.Child("Frame").Stretched().Picture("shadow/option");
        it.Child("item").At(0, 3).Sized(PictureSize, PictureSize).With(out Image item, image => image.KeepsRatio = true);
        var (right, wrong) = (Mark("right"), Mark("wrong"));
        it.Touchable().With<Button>().With(new ShadowAnswer { item = item, correctImage = right, incorrectImage = wrong });

        // The word serves twice, as the child's name and as the end of the picture's path: "right"
        // loads ui/mark/right.
        Image Mark(string which)
        {
            it.Child(which).At(Anchor.BottomRight).Sized(56, 56).Picture("ui/mark/" + which, out var mark);
            return mark;
        }
    });

    /// <summary>
    /// Parts are made before whatever takes them: the silhouette and the light before the wonder,
    /// and all of these before the controller.
    /// </summary>
    public static void Build(SceneObject root)
    {
        var screen = root.Child("Camp").With<Canvas>();
        screen.Child("Background").Picture("shadow/background", out var background).AnswersWhereTapped("games/pop", Burst.Touch);

        screen.Child("Light").At(0, 60).Sized(1900, 1900).Picture("shadow/rays", out var light).With<RotateForever>().Off();

        screen.Child("Tent").At(0, 148).Sized(1045, 779).Picture("shadow/tent", out var tent);
        var shadow = screen.Child("Shadow").At(Anchor.Bottom, 0, 410).Sized(430, 430).With(out Image shape).With<EyeCatcher>();
        var silhouette = new ShadowShape { image = shape };
        shadow.With(silhouette);

        var options = PictureRow(screen, "Options");
        var answers = PictureRow(screen, "Answers");
        answers.Spacing = AnswerGap;
        // The place in this list is the number a slot reports when clicked. ToList makes the three
        // copies once; a lazy query would make new ones each time it was read.
        var slots = Enumerable.Range(0, 3).Select(_ => Answer.CopyTo<ShadowAnswer>(answers.Object)).ToList();

        screen.Child("Fireflies").At(0, -120).Sized(1900, 300).Emits(Fireflies);
        var fire = screen.Child("Fire").At(-740, -250).Sized(230, 230).Picture("library/nature/campfire")
            .With<Animator>(animator => animator.Add("Flicker", Flicker));
        // With the pivot at the foot, Burn stretches the flames upwards while the fire stays on
        // the ground.
        fire.Transform.Pivot = new(0.5f, 0);
        // This figure and Zorla share a side of the tent, and both start switched off.
        screen.Child("Somebody").At(740, 0).Sized(440, 480).With(out Image somebody, image => image.KeepsRatio = true).Off();
        var zorla = screen.Child("Zorla").At(740, -10).Sized(400, 480).Figure("Zorla", "Zorla_Idle")
            .With(out SkeletalAnimationAction acts).With<SkeletalAnimationEvent>().Touchable()
            .OnClick(() => acts.PlayAnimationSequence(["Zorla_Laugh", "Zorla_Idle"], loopEnd: true))
            .With(new Light { From = tent.Object, Dark = "#a3aeee" }).Off();

        var hint = HintButton.AddTo(screen);
        var wonder = new TentWonder { shadow = shadow, light = light };
        screen.Child("Air").Stretched().With(wonder);

        var voices = root.Child("Sounds");
        // The bank makes its audio sources while it is constructed, so rustle and crackle exist
        // for the touches below.
        var sounds = new ShadowGameSoundBank(voices);
        voices.With(sounds);
        // While a child waits for the pictures, there is something to touch.
        Reacts(tent.Object, () => Wobble.Shake(shadow), sounds.rustle);
        Reacts(fire, () => Burst.At(fire, Burst.Click), sounds.crackle);
        // Joins the laugh that was put on the same click above.
        zorla.OnClick(zorla.Sound("games/pop").Play);

        // The levels ask for 3, 4 and 5 right answers; the last one keeps the default of
        // ShadowGameLevel.
        var game = new ShadowGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/houses/tent",
            shadowObject = silhouette,
            wonder = wonder,
            LocalZorla = zorla,
            zorlaAnimations = [acts],
            soundBank = sounds,
            OptionBlueprint = Option,
            OptionsContainer = options,
            cmsBackground = background,
            tentImage = tent,
            CharacterImage = somebody,
            answerObjects = slots,
            levels = [new() { numberOfRounds = 3 }, new() { numberOfRounds = 4 }, new()],
            itemPools = [.. OwnPictures.Select(Pool)],
        };
        for (var i = 0; i < slots.Count; i++)
        {
            // Each click needs its own copy. The lambdas would share i, which is 3 once the loop
            // has ended, and every slot would report 3.
            var index = i;
            slots[i].Object.OnClick(() => game.AnswerSelected(index));
        }

        root.Child("Game").With(game);
        root.Child("Scene").With<ShadowGameSceneController>();
        EndScreen.AddTo(root);
    }

    static Row PictureRow(SceneObject screen, string name) =>
        screen.Child(name).At(Anchor.Bottom, 0, 6).Sized(RowSize.X, RowSize.Y)
        .Scaled(RowScale).Add<Row>(row => row.Alignment = Anchor.Center);

    /// <summary>
    /// Hangs two handlers on one click, the movement and the sound. What moves need not be what is
    /// touched: the tent shakes its shadow.
    /// </summary>
    static void Reacts(SceneObject it, Action move, AudioSource sound)
    {
        it.Touchable().With<Button>(button => button.Squashes = false).OnClick(move);
        it.OnClick(sound.Play);
    }

    /// <summary>
    /// OfType drops names for which no sprite was found, so a missing picture shortens the pool
    /// instead of leaving a null in it.
    /// </summary>
    static ShadowItemPool Pool(string[] pictures) =>
        new() { itemList = [.. pictures.Select(name => Resources.Sprite("library/" + name)).OfType<Sprite>()] };

    static void Burn(SceneObject fire, float time)
    {
        // Dividing by the clip's length gives one whole wave per loop, so the end meets the start
        // without a jump. At 0.2 of 0.8 seconds the wave is 1 and the fire is 0.98 wide and 1.05
        // high; at 0.6 it is -1, giving 1.02 and 0.95.
        var wave = MathF.Sin(time / Flicker!.Length * MathF.Tau);
        fire.Transform.Squeeze = new(1 - 0.02f * wave, 1 + 0.05f * wave);
    }
}
