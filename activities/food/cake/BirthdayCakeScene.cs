/*
 * Builds the whole object tree of the cake game and wires its stages together. Build settles the
 * flavour first, because its colours, pictures and kind of oven go into the later steps. Helpers
 * then fill one group for each kitchen stage, all switched off at first, while the party table
 * gets a canvas of its own. The controller, the help and the sounds come after them, since they
 * are handed objects made before. Names in the tables at the top are also parts of resource paths,
 * so a new entry needs its pictures too.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>
/// The kitchen, the oven and the party table of the birthday cake. Each time another cake is baked, and the drawer of decorations
/// begins elsewhere.
/// </summary>
public static class BirthdayCakeScene
{
    public const string Name = "BirthdayCake";

    /// <summary>Height of the table's far edge above the middle of the screen.</summary>
    const float TableEdge = 240;
    const float WallHeight = 576 - TableEdge;

    /// <summary>Beside the way of the bowl that is poured.</summary>
    const float ZorlaAt = 300;

    /// <summary>Lies on the worktop of everybody who bakes.</summary>
    static readonly ParticleLook Flour =
        ParticleLook.DustPuff with { Burst = 7, Size = (26, 70), Speed = (50, 200), Duration = 0 };

    static readonly Colour PlainBatter = "#f8e2ae";
    static readonly Colour Crust = "#dba25a";

    /// <summary>Something to taste in the batter, by which the whole cake goes.</summary>
    /// <param name="HasKnobs">Its oven is set by a recipe, and not by the timer.</param>
    sealed record Flavour(string Name, string Ingredient, string Word, Colour Colour, Colour Batter, string Cake, string Bowl,
        bool HasKnobs = false);

    /// <summary>
    /// Name is what KeptCake remembers, while Ingredient leads to the pictures in Mixing; for the
    /// blueberry the two differ. Batter is the colour in which the mixing ends, the tin fills and
    /// the cake goes into the oven, so these must stay one value.
    /// </summary>
    static readonly Flavour[] Flavours =
    [
        new("strawberry", "strawberry", "look/strawberries", "#ee5f74", "#f7bfb4", "strawberry", "CakeBowlStrawberry"),
        new("chocolate", "chocolate", "look/chocolate", "#6f4329", "#a8734e", "chocolate", "CakeBowlChocolate", HasKnobs: true),
        new("lemon", "lemon", "look/lemons", "#ffd53d", "#fbe07a", "lemon", "CakeBowlLemon"),
        new("blueberry", "blueberries", "look/blueberries", "#6470c4", "#d8c3d8", "blueberry", "CakeBowlBlueberry"),
        new("honey", "honey", "look/honey", "#f3ab34", "#f5d08a", "vanilla", "CakeBowl"),
    ];

    static readonly (string Name, string Word, Colour Colour)[] Basics =
    [
        ("flour", "cake/VOflour", "#fbf0da"), ("eggs", "look/eggs", "#ffcb52"), ("milk", "look/milk", "#ffffff"),
        ("butter", "look/butter", "#ffe27a"), ("sugar", "cake/VOsugar", "#e6f1f8"),
    ];

    /// <summary>
    /// With the flavour's own ingredient this makes five, as many as there are Places and as Shares
    /// in the mixing stage reckons with. With five basics the sixth item, the flavour, would be
    /// dropped without an error, as Zip stops at the shorter list.
    /// </summary>
    const int BasicsInACake = 4;

    /// <summary>What each knob of an oven can show.</summary>
    static readonly string[][] KnobSymbols =
    [
        ["nature/sun", "nature/moon", "nature/star"], ["fruit/apple", "fruit/banana", "fruit/pear"],
        ["animals/butterfly", "animals/snail", "animals/ladybird"], ["plants/tulip", "plants/toadstool", "plants/sunflower"],
    ];

    // Around the bowl, where the child's hand does not cover them.
    static readonly Vector2[] Places = [new(-560, 70), new(-830, -90), new(-620, -350), new(560, 70), new(830, -90)];

    static readonly PerRun<Variety<Flavour>> today = new(() => new(Flavours));

    public static void Build(SceneObject root)
    {
        // With nothing kept, or a name that is not in the table, Find gives null and today picks a
        // flavour. A kept one leaves today untouched.
        var flavour = Array.Find(Flavours, it => it.Name == KeptCake.Flavour) ?? today.Value.Next()!;
        KeptCake.Flavour = flavour.Name;
        var tutorial = Tutorial.AddTo(root);
        // The figures need speaks before the soundbank can be made, as that wants the mixing
        // stage. The lambda holds the variable and not its value, so it gives false until sounds
        // is set further down.
        BirthdayCakeGameSoundbank? sounds = null;
        Func<bool> speaks = () => sounds?.IsSpeaking == true;

        var kitchen = root.Child("Kitchen").With<Canvas>();
        var room = kitchen.Child("Room").Stretched().With<QuietKitchen>();
        var wall = room.Child("Wall").At(Anchor.Top).Picture("cake/kitchen-wall").AnswersWhereTapped("games/pop", Burst.Touch);
        OnShelf(wall, "Honey", -618, "library/food/honey", "games/pop");
        OnShelf(wall, "Jug", -482, "library/kitchen/jug", "games/plop", margin: 5);
        OnShelf(wall, "Teapot", 638, "library/kitchen/teapot", "games/boing");
        room.Child("Table").At(Anchor.Bottom).Picture("cake/worktop").AnswersWhereTapped("cake/nudge", Flour);
        var zorla = ZorlaBehindTable(room, ZorlaAt, speaks);
        room.Child("Her Bowl").At(ZorlaAt, TableEdge - 14).Picture("cake/bowl-zorla").Scaled(0.62f).With<ContactShadow>()
            .With<Nudge>();

        // The intro has no figure of its own: its action drives the one behind the table, which
        // begins stopped and unseen.
        var intro = kitchen.Child("Intro").Stretched().Off();
        BowlOnMat(intro).With<Nudge>();
        intro.With(new BirthdayCakeIntroStage
        {
            zorlaAnimation = zorla.Object.Add<SkeletalAnimationAction>(it => it.mySkeleton = zorla),
        });
        (zorla.TimeScale, zorla.Alpha) = (0, 0);
        var mixing = Mixing(kitchen.Child("Mixing").Stretched().Off(), flavour, tutorial);
        var pouring = Pouring(kitchen.Child("Pouring").Stretched().Off(), flavour, tutorial);
        var baking = kitchen.Child("Baking").Stretched().Off();
        Oven(baking, flavour, speaks);
        // Just one of the two stages joins the oven, on the same group, so the controller gets
        // that group as timerGroupSceneObject either way.
        if (flavour.HasKnobs)
            Knobs(baking, tutorial);
        else
            Timer(baking, tutorial);
        var hint = HintButton.AddTo(kitchen);

        var party = new PartyTable(root.Child("Party").With<Canvas>(), flavour.Cake, speaks);
        root.Child("Game").With(new BirthdayCakeGameController
        {
            mainCanvas = kitchen,
            hintButton = hint,
            hasHintButton = true,
            introGroupSceneObject = intro,
            mixingGroupSceneObject = mixing.Object,
            pouringGroupSceneObject = pouring.Object,
            timerGroupSceneObject = baking,
            decoratingGroupSceneObject = party.Group,
            decoratingToolDrawer = party.Drawers,
            Tutorial = tutorial,
        });
        party.Group.With(new CakeHelp
        {
            tutorial = tutorial, decoration = party.Stage, lineBegins = party.LineBegins, lineEnds = party.LineEnds,
            stamps = party.Stamps, readyButton = party.Ready, finishButton = party.Finish,
        });
        root.Child("Scene").With<BirthdayCakeGameSceneController>();
        root.Child("Sounds").With(it => sounds = new BirthdayCakeGameSoundbank(it, flavour.Name) { mixing = mixing });
        EndScreen.AddTo(root);
    }

    /// <summary>For curious fingers.</summary>
    /// <param name="margin">How much more of the picture than with others is empty below the thing.</param>
    static void OnShelf(SceneObject wall, string name, float x, string picture, string sound, float margin = 0) =>
        wall.Child(name).At(Anchor.Bottom, x, 154 - margin).Picture(picture).Scaled(0.5f).Touchable().AnswersTap(sound);

    /// <summary>The table's edge hides the rest of her.</summary>
    internal static SkeletonGraphic ZorlaBehindTable(SceneObject room, float x, Func<bool> speaks)
    {
        const float Height = 405;
        const float HeadRoom = 52;
        // As high as the tallest window, so that a hop is seen whole.
        var behind = room.Child("Behind the Table").At(Anchor.Top, x, Screen.MostBeyond)
            .Sized(1100, WallHeight + Screen.MostBeyond).With<Mask>();
        // WallHeight is 576 - 240 = 336, so the figure's lower end lies at 336 - 405 - 52 = -121,
        // below the mask's lower edge, and is cut off there. Its top comes to 284, which leaves
        // the 52 of HeadRoom.
        behind.Child("Zorla").At(Anchor.Bottom, 0, WallHeight - Height - HeadRoom).Sized(Height * 0.7f, Height)
            .Figure("Zorla", out var zorla).With(new ZorlaBakes { figure = zorla, speaks = speaks });
        return zorla;
    }

    /// <summary>
    /// Shared by the intro and the mixing, so the bowl stands at the same spot in both.
    /// </summary>
    static SceneObject BowlOnMat(SceneObject it)
    {
        it.Child("Mat").At(0, -310).Picture("cake/mat").Scaled(0.9f);
        return it.Child("Bowl").At(0, -120).Picture("cake/bowl").With<ContactShadow>();
    }

    static BirthdayCakeMixingStage Mixing(SceneObject it, Flavour flavour, Tutorial tutorial)
    {
        // The mixing stage finds the surface as the parent of the batter's picture, and the bowl
        // as the parent of the surface, so nothing may be put between these three.
        var surface = BowlOnMat(it).Touchable().Child("Surface").At(0, 70);
        // Flattens all that lies below it, so round pictures can simply turn and still look right
        // in the bowl. SpoonPose reads the flatness from here: 0.465 / 1.03 is about 0.45, so with
        // a radius of 1.5 the spoon goes 1.5 sideways but only 0.68 up or down.
        surface.Transform.LocalScale = new(1.03f, 0.465f, 1);
        surface.Child("Batter").Picture("cake/batter", out var back);
        var sheen = surface.Child("Sheen").Sized(620, 620).Plain("#7a4a2f2b", out var sheenImage);
        var swirl = surface.Child("Swirl").Sized(632, 632).Plain(Colour.White, out var swirlImage);
        surface.Child("New").Picture("cake/mix/flour", out var front);
        // Lies in the surface too, so its circle is as flat as the batter. It is off until the
        // stage shows it while a new ingredient waits to be stirred.
        surface.Child("Arrow").Sized(540, 540).Picture("cake/timer-arrow", out var arrow, image => image.Colour = "#e8663f")
            .With<RotateForever>(turn => turn.RotateAmount = -150).Off();

        // Its upper end is where it enters the batter.
        var spoon = it.Child("Spoon").At(635, -370).Sized(150, 460).Turned(62)
            .With(out Mask spoonMask, mask => mask.Shape = Resources.Sprite("cake/spoon-mask"));
        // SpoonPose places this end at the edge of the batter, and the rest reaches outward. For
        // direction (0, 1) its angle is -90 - 90 = -180, so the spoon stands above its pivot.
        spoon.Transform.Pivot = new(0.5f, 1);
        var spoonImage = spoon.Child("Picture").At(0, 149).Picture("cake/spoon").Scaled(0.8f).Turned(180)
            .With<ContactShadow>(it => it.IsFlat = true).Touchable();

        // ToList makes copies, so the shuffles leave the static tables as they are. The flavour is
        // appended after the draw and so cannot be missing, and its place is still random.
        var basics = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Basics.ToList()).Take(BasicsInACake)
            .Append((flavour.Ingredient, flavour.Word, flavour.Colour));
        // Kept outside the loop so that it adds up: the ingredients pop in after 0.12, 0.24 and so
        // on to 0.6, the flavour last.
        var after = 0f;
        foreach (var ((name, word, colour), place) in basics.Zip(ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Places.ToList())))
        {
            // GivesFlavour holds for the appended ingredient alone; once it is in, the stage mixes
            // toward the flavour's batter and no longer toward PlainBatter. Opened and empty
            // pictures are loaded just for the names listed here and are null for the rest, so a
            // new ingredient that has them must be added to these lists.
            it.Child(name).At(place.X, place.Y).Picture("cake/ingredient/" + name).With<ContactShadow>().Touchable()
                .With(new BirthdayCakeIngredient
                {
                    mixSprite = Resources.Sprite("cake/mix/" + name), ingredientsColor = colour, Word = word,
                    GivesFlavour = name == flavour.Ingredient,
                    openSprite = name is "eggs" or "honey" ? Resources.Sprite($"cake/ingredient/{name}-open") : null,
                    emptySprite = name is "eggs" or "butter" or "strawberry" or "lemon" or "blueberries"
                        ? Resources.Sprite($"cake/ingredient/{name}-empty") : null,
                }).With<PopsIn>(pops => pops.After = after += 0.12f);
        }

        // No ingredients are set, so OnStart gathers those below this object. The stage ends only
        // when none is left, so whatever carries that component down here has to go into the bowl.
        return it.Add(new BirthdayCakeMixingStage
        {
            mixingImageBack = back, mixingBowlSwirl = swirlImage, mixingImageFront = front,
            batterStreaks = sheen.Add(new BatterStreaks { image = sheenImage, Count = 2 }),
            newStreaks = swirl.Add(new BatterStreaks { image = swirlImage }),
            finalBatterColor = flavour.Batter, plainBatterColor = PlainBatter,
            spoonTransform = spoon, spoonScript = spoon.Add(new BirthdayCakeMixingSpoon { spoonImage = spoonImage }),
            spoonMask = spoonMask,
            tutorial = tutorial, tutorialArrow = arrow,
        });
    }

    static BrithdayCakePouringStage Pouring(SceneObject it, Flavour flavour, Tutorial tutorial)
    {
        var tin = it.Child("Tin").At(-372, -276).Picture("cake/pan").Scaled(0.92f).With<PopsIn>().With<Nudge>();
        tin.Child("Batter").At(0, 62).Picture("cake/pan-fill", out var fill, image => image.Colour = flavour.Batter);
        var bowl = it.Child("Bowl").At(330, -120).Sized(608, 448).Figure(flavour.Bowl, out var figure, "CakeBowl_Idle")
            .Touchable();
        it.Child("Rolling Pin").At(740, -400).Picture("library/kitchen/rolling-pin").Scaled(1.4f).Turned(14)
            .With<ContactShadow>(it => it.IsFlat = true).With<Nudge>();
        var hint = it.Child("Hint").At(330, -70).Off();
        HintHand.Blueprint.CopyTo(hint);
        return it.Add(new BrithdayCakePouringStage
        {
            tutorial = tutorial,
            cakePanFill = fill, pouringBowl = bowl, hintObject = hint,
            bowlAction = bowl.Add<SkeletalAnimationAction>(action => action.mySkeleton = figure),
        });
    }

    static void Oven(SceneObject it, Flavour flavour, Func<bool> speaks)
    {
        it.Child("Wall").Picture("cake/tiles").AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Floor").At(Anchor.Bottom).Sized(2048, 96).Plain("#d98f5c");

        var oven = it.Child("Oven").At(-120, -110).Picture("cake/oven").Scaled(0.94f).With<Nudge>();
        oven.Child("Glow").At(0, -120).Picture("cake/oven-glow", out var glow, image => image.Alpha = 0);
        var tin = oven.Child("Tin").At(0, -216).Picture("cake/pan").Scaled(0.74f);
        var cake = tin.Child("Cake").At(0, -60).Picture("cake/risen", out var risen, image => image.Colour = flavour.Batter);
        // Close to the middle of the lower edge, so a cake that is scaled grows up out of the tin
        // and hardly downward.
        cake.Transform.Pivot = new(0.5f, 0.02f);
        oven.Child("Window").At(0, -120).Picture("cake/oven-shine");
        // Mix goes from its first colour to its second, so baked lies a little less than halfway
        // to Crust and the flavour still shows.
        oven.With(new BakingOven { glow = glow, cake = risen, baked = Colour.Mix(flavour.Batter, Crust, 0.45f) });

        // A second figure, apart from the one behind the table; both ask the same speaks.
        it.Child("Zorla").At(-784, -220).Sized(420, 620).Figure("Zorla", out var zorla)
            .With(new ZorlaBakes { figure = zorla, speaks = speaks, Idle = "lean-in" });
    }

    /// <summary>
    /// Dial and arrow are children of the face and share one middle, so they stay together when the
    /// face is moved or scaled.
    /// </summary>
    static void Timer(SceneObject it, Tutorial tutorial)
    {
        it.Child("Shelf").At(640, 322).Picture("cake/shelf").With<Nudge>();
        var face = it.Child("Timer").At(684, -50).Picture("cake/timer-face").Scaled(0.82f).Touchable();
        face.Child("Dial").At(0, 2).Picture("cake/timer-dial", out var dial);
        face.Child("Arrow").At(0, 2).Sized(850, 850)
            .Picture("cake/timer-arrow", out var arrow, image => image.Colour = "#35b6a6");
        it.With(new BirthdayCakeTimerStage
        {
            tutorial = tutorial, dial = dial.Object, timerBG = face, tutorialArrow = arrow,
        });
    }

    /// <summary>Below each symbol of the recipe, what its knob shows, and the knob.</summary>
    static void Knobs(SceneObject it, Tutorial tutorial)
    {
        const float Step = 160;
        // Between the oven and the edge of the screen, with some air on both sides.
        var side = it.Child("Beside the Oven").At(686, 0).Scaled(0.9f);
        side.Child("Board").At(0, -120).Picture("cake/knobs");
        var card = side.Child("Recipe").At(0, 262).Picture("cake/recipe");
        var (recipe, knobs) = (new List<Image>(), new List<BirthdayCakeOvenKnobGroup>());
        for (var i = 0; i < KnobSymbols.Length; i++)
        {
            // Centres the row: four knobs stand at -240, -80, 80 and 240. The 2f matters, as whole
            // numbers would make 3 / 2 = 1 and shift the row by 80.
            var x = (i - (KnobSymbols.Length - 1) / 2f) * Step;
            // What is asked, what is shown and the knob itself get the same x and the same index,
            // by which the stage pairs them. The sprites come from its OnStart.
            card.Child("Symbol").At(x, -4).Sized(112, 112).Plain(Colour.White, out var asked);
            asked.KeepsRatio = true;
            recipe.Add(asked);
            side.Child("Symbol").At(x, 0).Sized(112, 112).Plain(Colour.White, out var shown);
            shown.KeepsRatio = true;
            var knob = side.Child("Knob").At(x, -218).Picture("cake/knob").Touchable().With(out Button button);
            var mark = knob.Child("Mark").At(0, 3).Picture("cake/knob-mark");
            knobs.Add(knob.Add(new BirthdayCakeOvenKnobGroup { knobButton = button, knobImage = mark, symbolImage = shown }));
        }
        // Each row of KnobSymbols becomes the group of the knob with the same index. A row needs
        // at least two names, or its knob could not start off the target.
        it.With(new BirthdayCakeOvenStage
        {
            recipeCard = card.Add(new BirthdayCakeOvenRecipeCard { recipeSymbols = recipe }),
            knobs = knobs,
            symbolGroups = [.. KnobSymbols.Select(names => new BirthdayCakeOvenSymbolGroup(
                [.. names.Select(name => Resources.Sprite("library/" + name)!)]))],
            hintObject = it.Child("Hint").Sized(150, 150).Emits(ParticleLook.Twinkle).Off(),
            tutorial = tutorial,
        });
    }
}
