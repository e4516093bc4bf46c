/*
 * Builds the whole garden in code: the blueprints describe what is copied during play, and Build
 * sets up what is there from the start. PlantGameController receives the blueprints, the levels
 * and the places, and copies mounds, boxes, can and baskets into them as the game goes on. Among
 * siblings the later one lies in front, so the order of the Child calls matters. The sound bank is
 * made first because the figures, the intro and the game all need it.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>Oldrik's garden. A screen is 1024 units wide here, so pictures are shown at half their size.</summary>
public static class PlantingScene
{
    public const string Name = "Planting";

    const float ScreenWidth = 1024;
    const float PictureScale = 0.5f;

    /// <summary>
    /// Mounds must divide evenly by kinds and by row, as the controller uses whole-number division:
    /// 9 mounds with 3 kinds give 3 seeds a box and 3 rows. With a remainder there would be too few
    /// seeds, and planting would never be done. Only the last level has the nine mounds that the
    /// secret order needs, and only there can a surprise plant come.
    /// </summary>
    static readonly PlantGameLevel[] Levels =
    [
        new(2, 4, 4, new(780, 200), 1.25f), new(3, 6, 3, new(760, 300), 1.1f), new(3, 9, 3, new(760, 318), 0.84f),
    ];

    /// <summary>
    /// A steady stream in place of a single burst: nothing at once, then drops for as long as it is
    /// switched on.
    /// </summary>
    static readonly ParticleLook Shower = ParticleLook.Splash with
    {
        Colours = ["#bfe9fb", "#8fd2f5", "#e3f6ff"],
        Burst = 0,
        Rate = 70,
        IsEndless = true,
        Life = (0.3f, 0.42f),
        Area = new(30, 8),
        Direction = -105,
        Spread = 26,
        Speed = (120, 260),
        Gravity = 700,
        Size = (10, 24),
    };

    /// <summary>
    /// Must carry DragOnto, since the seed box copies it as one and hands the finger over to it.
    /// </summary>
    static readonly Blueprint Seed = new("Seed", it =>
        it.Sized(60, 60).Touchable().With<DragOnto>().Child("Picture").Picture("planting/seed").Scaled(0.7f));

    static readonly Blueprint SeedBox = new("Seed Box", it =>
    {
        it.Sized(140, 140).Touchable().With<EventTrigger>().With<AppearDisappearEffect>();
        // Plain white until InitWithType gives it the picture of its seeds.
        it.Child("Box").Sized(130, 140).Plain(Colour.White, out var box).With<ContactShadow>();
        var sample = it.Child("Sample").Picture("planting/seed").Scaled(0.7f).Off();
        it.With(new PlantGameSeedboxController { boxImage = box, Sample = sample, plantseedBlueprint = Seed });
    });

    static readonly Blueprint Mound = new("Mound", it =>
    {
        it.Sized(150, 74).Touchable().With<EventTrigger>();
        // Made before the soil, so that the plant rises from behind it.
        var roots = it.Child("Roots").At(0, 4);
        it.Child("Soil").Picture("planting/mound-1", out var dry).Scaled(PictureScale);
        // Lies exactly over the dry soil and starts invisible; watering raises its alpha.
        it.Child("Wet Soil").Picture("planting/mound-1-wet", out var wet, image => image.Alpha = 0).Scaled(PictureScale);
        var hole = it.Child("Hole").At(0, 12).Picture("planting/hole").Scaled(PictureScale);
        // The hole is the spot for a seed, and the same object shrinks away once one has been
        // planted.
        it.With(out DropTarget target, target => (target.Spot, target.Wobbles) = (hole, false));
        it.With(new PlantMoundController
        {
            Target = target, hole = hole, drySoil = dry, wetSoil = wet, roots = roots,
            UnderCan = it.Child("Under the Can").At(60, 60).Sized(40, 20),
        });
    });

    static readonly Blueprint Can = new("Watering Can", it =>
    {
        // It appears at the height of the shelf, which is free by then, as each box vanishes with
        // its last planted seed. It stays where it is let go, so a child can put it down between
        // two mounds.
        it.At(0, 122).Sized(170, 140).Touchable().With<EventTrigger>().With<DragOnto>(drag => drag.StaysWhereDropped = true)
            .With<AppearDisappearEffect>();
        var body = it.Child("Can").Picture("planting/can").Scaled(PictureScale).With(out ContactShadow shadow);
        var water = it.Child("Water").At(-72, -8).Emits(Shower).Off();
        it.With(new WateringCanController { body = body, shadow = shadow, water = water, pours = new(-60, -60) });
    });

    static readonly Blueprint Basket = new("Basket", it =>
    {
        it.Sized(170, 130).With<AppearDisappearEffect>();
        // The highest one lies behind the others.
        var full = Layer(it, (-30, 62), (30, 66));
        // Shown for the second fruit. When three are to come, the full layer waits for the third;
        // when only two come, both appear together.
        var almostFull = Layer(it, (2, 46), (50, 42));
        var halfFull = Layer(it, (-44, 34), (26, 28));
        // Between the layers and the front, so a fruit that lands here is hidden by the rim but
        // not by the fruits already there.
        var inside = it.Child("Inside").At(0, 10);
        it.Child("Front").At(Anchor.Bottom).Picture("library/furniture/basket").Scaled(PictureScale)
            .With<ContactShadow>().Touchable().AnswersTap("games/drop");
        it.Child("Logo").At(0, -22).Sized(74, 74).Plain(Colour.White, out var logo);
        it.With(out DropTarget target, target => target.Spot = inside).With<Wobble>(wobble => wobble.Growth = 1.12f);
        // Sits on the basket itself, so a bounce scales front, logo and fruits together.
        var basket = it.Add(new PlantingBasket { halfFull = halfFull, almostFull = almostFull, full = full });
        it.With(new PlantGameBasketController { Target = target, plantingBasket = basket, logoImage = logo });
    });

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = new PlantingGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Garden").With<Canvas>(canvas => canvas.ReferenceWidth = ScreenWidth);
        // The first child of the screen, and so behind everything else.
        screen.Child("Meadow").Picture("planting/garden").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        screen.Child("Mr Gribble").At(406, -14).Sized(150, 215).Figure("MrGribble").Touchable()
            .With(new Talker { IsSpeaking = () => bank.Speaks("MrGribble") }).With<GardenGuard>();

        screen.Child("Bench").At(0, 38).Picture("planting/bench").Scaled(PictureScale);
        var shelf = screen.Child("Shelf").At(0, 122);
        var bed = screen.Child("Bed").At(-40, -118).With<EyeCatcher>();
        // Made before the worm and the mounds, so that the rows of soil stay under them.
        var dirt = bed.Child("Soil");
        var worm = Worm(bed);
        // After shelf and bed, so that whatever a finger carries passes in front of both.
        var held = screen.Child("Held");

        // The parent marks where he stands when he looks in, as the intro moves him to zero within
        // it. At rest he is 360 - 136 = 224 units beyond the right edge, and with half his width
        // of 150 still out of sight.
        var oldrik = screen.Child("Beside the Bed").At(Anchor.BottomRight, -136, 10).Child("Oldrik").At(360, 0).Sized(300, 430)
            .Figure("Oldrik").With(new Talker { IsSpeaking = () => bank.Speaks("Oldrik") }).Add<OldrikController>();
        oldrik.Transform.Pivot = new(0.5f, 0);
        var gnome = screen.Child("Secret Guest").At(Anchor.BottomLeft).Picture("planting/gnome").Scaled(1.5f);
        gnome.Transform.Pivot = new(0.5f);
        // Placed once more after the pivot has changed, left of the screen's edge and at the
        // height at which he will appear.
        gnome.At(-331, 271);

        var hint = HintButton.AddTo(screen);
        // Three of these names must match the secret order in PlantGameController, which compares
        // them as text. The second word is the folder of the pictures. There must be at least as
        // many plants as the largest number of kinds in a level, because the kinds are cut from
        // this array after shuffling.
        root.Child("Game").With(new PlantGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            plantingIntroOutro =
                screen.Add(new PlantingIntroOutro { oldrikController = oldrik, gnome = gnome, plantingSoundBank = bank }),
            plantingGameSoundBank = bank,
            levels = Levels,
            plants = [new("Gnome", "gnomes"), new("Broccoli", "broccoli"), new("Strawberry", "strawberry"),
                new("Carrot", "carrot")],
            surprisePlant = [new("Pumpkin", "pumpkin"), new("Tomato", "tomato")],
            bed = bed,
            dirt = dirt,
            worm = worm,
            shelf = shelf,
            held = held,
            seedBoxBlueprint = SeedBox,
            plantingSpotsBlueprint = Mound,
            wateringBlueprint = Can,
            plantBasketBlueprint = Basket,
        });
        root.Child("Scene").With<PlantingGameSceneController>();
        EndScreen.AddTo(root);
    }

    static GardenWorm Worm(SceneObject bed)
    {
        var it = bed.Child("Worm").Sized(64, 80).Touchable().With<EventTrigger>();
        // Made before the hole, which therefore covers its lower end; the pivot at the bottom
        // keeps that end in place when the body is scaled.
        var body = it.Child("Body").At(0, -32).Sized(48, 65).Picture("planting/worm");
        body.Transform.Pivot = new(0.5f, 0);
        it.Child("Hole").At(0, -32).Picture("planting/worm-hole").Scaled(PictureScale);
        return it.Add(new GardenWorm { Body = body, Giggle = it.Sound("planting/worm") });
    }

    /// <summary>
    /// The name Fruit matters: PlantGameBasketController searches for it to put in the picture of
    /// its plant, and until then the images are plain white. Each is 240 by 280 at a scale of 0.4,
    /// so 96 by 112. The tilt follows from the place: x = -30 gives 9 and x = 30 gives -9, so
    /// fruits on either side lean opposite ways.
    /// </summary>
    static SceneObject Layer(SceneObject basket, params (float X, float Y)[] fruits)
    {
        var layer = basket.Child("Layer");
        foreach (var (x, y) in fruits)
            layer.Child("Fruit").At(x, y).Sized(240, 280).Scaled(0.4f).Turned(x * -0.3f).Plain(Colour.White);
        return layer;
    }
}
