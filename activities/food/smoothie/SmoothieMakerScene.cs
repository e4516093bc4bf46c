using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>Quenby's booth: first from outside, with a customer on the way, then her counter, where the rest happens.</summary>
public static class SmoothieMakerScene
{
    public const string Name = "SmoothieMaker";

    // The ground on which things stand on the counter, from the lower edge of the screen.
    const float CounterHeight = 350;

    const float BlenderScale = 0.78f;
    const float PitcherScale = 0.72f;
    const float GlassScale = 0.8f;
    const float FriendHeight = 700;
    const float FriendPlace = 690;
    const float OutOfSight = 1320;

    const float ShelfPlace = -140;
    const float ShelfHeight = -411;
    const float Cell = 200;
    const float WideCell = 260;

    static readonly Vector2 GlassPlace = new(-150, -72);

    /// <summary>What the blades whirl up.</summary>
    static readonly ParticleLook Froth = ParticleLook.SoapBubbles with
    {
        Rate = 34, Life = (0.5f, 0.9f), Speed = (300, 620), Spread = 50, Drag = 0, Gravity = 0, Sway = 60,
        Size = (14, 52), StaysBehind = false,
    };

    static readonly Blueprint Food = new("Food", it =>
    {
        var (shown, dragged) = AddPictures(it);
        it.With(new SmoothieMakerFoodIngredient
        {
            baseImage = shown,
            dragAndDropImage = dragged,
            dragTransform = dragged.Object,
        });
    });

    static readonly Blueprint Decoration = new("Decoration", it =>
    {
        var (shown, dragged) = AddPictures(it);
        it.With(new SmoothieMakerDecorationIngredient
        {
            baseImage = shown,
            dragAndDropImage = dragged,
            dragTransform = dragged.Object,
        });
    });

    static readonly Blueprint Bottle = new("Bottle", it =>
    {
        it.Touchable();
        var shadow = it.Child("Shadow").At(Anchor.Bottom, 0, -2).Picture("ui/shadow").Scaled(0.6f);
        it.Child("Picture").Sized(165, 220).Plain(Colour.White, out var picture);
        it.With(new SmoothieMakerLiquidIngredient { baseImage = picture, dragTransform = picture.Object, shadow = shadow });
    });

    public static void Build(SceneObject root)
    {
        var customer = SmoothieMakerCustomers.Next();
        var onboarding = OnboardingCanvas.AddTo(root);
        var screen = root.Child("Booth").With<Canvas>();

        // The counter
        var counter = screen.Child("Counter").Stretched();
        counter.Child("Wall").Stretched().Plain("#ffe9b8", out var wall);
        counter.Child("Planks").Stretched().Picture("smoothie/wall").AnswersWhereTapped("games/pop", Burst.Touch);
        counter.Child("Bunting").At(Anchor.Top).Picture("smoothie/bunting", out var bunting);
        var customerPlace = counter.Child("Customer Place").Stretched();
        var friend = Friend(customerPlace, customer, -OutOfSight, out var friendFigure);
        AddFeelings(friend, customer, friendFigure);
        var quenbyPlace = counter.Child("Quenby Place").Stretched();
        Friend(quenbyPlace, "Quenby", OutOfSight, out var quenbyFigure)
            .With(new SmoothieMakerQuenby { figure = quenbyFigure }).With(out Walker quenbyWalks);
        counter.Child("Table").At(Anchor.Bottom).Picture("smoothie/table", out var table).AnswersWhereTapped("games/pop", Burst.Touch);

        var blenderShadow = counter.Child("Blender Shadow").At(Anchor.Bottom, 0, CounterHeight - 26).Sized(520, 70)
            .Picture("ui/shadow").Off();
        var blender = AddBlender(counter, out var jar);
        var glassZoom = counter.Child("Glass Place").Scaled(GlassScale);
        var glass = AddGlass(glassZoom, out var glassParts);

        // What belongs to one phase only
        var arrival = AddArrival(screen, customer, out var dress);
        var ingredients = counter.Child("Ingredients").Stretched().Off();
        var blending = counter.Child("Blending").Stretched().Off();
        var pouring = counter.Child("Pouring").Stretched().Off();
        var decorating = counter.Child("Decorating").Stretched().Off();
        var drinking = counter.Child("Drinking").Stretched().Off();
        var carried = counter.Child("Carried").Stretched();

        var foodShelf = AddShelf(ingredients, "Food Shelf");
        var bottleShelf = AddShelf(ingredients, "Bottle Shelf", WideCell);
        AddPouring(ingredients, "SmoothieMakerLiquidPouring", SmoothieMakerPourAnimator.Pouring(1.3f));
        var jarPourer = new SmoothieMakerPourAnimator { stream = jar.Stream, into = jar.Drink, level = 0.62f };
        var cook = new SmoothieMakerGameIngredientPhaseController
        {
            onboarding = onboarding,
            foodBlueprint = Food,
            liquidBlueprint = Bottle,
            foodShelf = foodShelf,
            liquidShelf = bottleShelf,
            blender = blender,
            blenderShadow = blenderShadow,
            blenderDropZone = jar.DropZone,
            blenderIntroEndPosition = CounterHeight,
            foodAddingGoToHeight = jar.Mouth,
            insideBlenderLayerParent = jar.Falling,
            maskTransform = jar.Food,
            liquidPouringPos = ingredients.Child("Bottle Place").At(-128, 452),
            pourAnimator = jarPourer,
            foodOKButton = AddOkButton(ingredients, onboarding),
            introCharacter = friend,
            quenbyIntroCharacter = quenbyWalks,
            characterEndPos = -FriendPlace,
            quenbyEndPos = FriendPlace,
            draggingLayerParent = carried,
        };
        ingredients.With(jarPourer).With(cook);

        var lidPlace = blending.Child("Lid Place").At(440, -330).Scaled(BlenderScale);
        var lidStars = lidPlace.Child("Stars").Sized(480, 160).Emits(ParticleLook.Twinkle).Off();
        var lid = lidPlace.Child("Lid").Picture("smoothie/lid").Touchable().Scaled(0);
        var lidPiece = new SmoothieMakerLid { dragTransform = lid };
        lid.With(lidPiece);
        var arm = blending.Child("Arm").At(760, -180).Scaled(0.9f).Picture("smoothie/arm").Off();
        arm.Transform.Pivot = new(0.1f, 0.48f);
        blending.With(new SmoothieMakerBlendingPhase
        {
            onboarding = onboarding,
            blenderLidOBJ = lidPiece,
            blenderDropZone = jar.DropZone,
            blenderLidEndPos = jar.LidPlace,
            lidStars = lidStars,
            blender = blender,
            quenbyParent = quenbyPlace,
            characterParent = customerPlace,
            quenbyArm = arm,
            blenderButtonEndPos = jar.Button,
            quenbyArmEndPos = blending.Child("Arm Place").At(760, -180),
            container = counter,
            zoom = 2.1f,
            zoomedPlace = new(0, 150),
        });

        var glassware = pouring.Child("Glassware").Scaled(PitcherScale);
        var pitcher = AddPitcher(glassware);
        pouring.Child("Stream").At(GlassPlace.X, 186).Picture("smoothie/pour", out var stream, SetUpStream);
        AddPouring(pouring, "SmoothiePourIntoGlass", SmoothieMakerPourAnimator.Pouring(1.1f, after: 0.35f));
        var glassPourer = new SmoothieMakerPourAnimator { stream = stream, into = glass.drink, from = pitcher.drink };
        pouring.With(glassPourer).With(new SmoothieMakerGamePouringPhase
        {
            onboarding = onboarding,
            glass = glass,
            pitcher = pitcher,
            pourPlace = new(121, 356),
            blender = blender,
            blenderShadow = blenderShadow,
            pourAnimator = glassPourer,
        });

        decorating.With(new SmoothieMakerGameGlassDecoratingPhase
        {
            onboarding = onboarding,
            character = friend,
            characterIntroEndPos = -FriendPlace + 110,
            characterShowOffEndPos = -FriendPlace,
            decorations = AddShelf(decorating, "Decoration Shelf", WideCell),
            decorationBlueprint = Decoration,
            draggingLayer = carried,
            zoomTransform = glassZoom,
            scaleAmount = 1.45f,
            zoomTranslatePos = ZoomedOnGlass(1.45f, 70),
            showOffScaleAmount = 1.55f,
            showOffTranslatePos = ZoomedOnGlass(1.55f, 104),
            finalGlassTransform = glass.Object,
            glassDropZone = glassParts.DropZone,
            glassDecorationImage = glassParts.Decoration,
            decorationOKButton = AddOkButton(decorating, onboarding),
        });

        drinking.With(new SmoothieMakerGameDrinkingPhase
        {
            onboarding = onboarding,
            smoothieIntroTransform = drinking.Child("Glass Place").At(150, GlassPlace.Y).Scaled(GlassScale),
            HandTransform = drinking.Child("Hand").At(-FriendPlace + 158, -112).Scaled(0.58f),
            handDragAndDropZone = drinking.Child("Drop Zone").At(-FriendPlace, 0).Sized(760, 1100),
            finalSmoothie = glass,
            straw = glassParts.Straw,
        });

        SmoothieMakerGameSoundBank? sounds = null;
        Func<bool> speaks = () => sounds?.IsSpeaking == true;
        root.Child("Game").With(out IdleClock clock, it => (it.Seconds, it.IsBusy) = (7, speaks)).With(new SmoothieMakerGameController
        {
            mainCanvas = screen,
            hintButton = HintButton.AddTo(screen),
            hasHintButton = true,
            gamePhases =
            [
                arrival, cook, blending.Get<SmoothieMakerPhase>()!, pouring.Get<SmoothieMakerPhase>()!,
                decorating.Get<SmoothieMakerPhase>()!, drinking.Get<SmoothieMakerPhase>()!,
            ],
            ingredients = cook,
            onboarding = onboarding,
            idleClock = clock,
            mainBG = dress.Background,
            mainBooth = dress.Booth,
            mainBanner = dress.Banner,
            framedTable = table,
            coloredBG = wall,
            bunting = bunting,
        });
        root.Child("Scene").With<SmoothieMakerGameSceneController>();
        root.Child("Sounds").With(it => sounds = new SmoothieMakerGameSoundBank(it, customer));
        EndScreen.AddTo(root);
    }

    /// <summary>The booth from outside. It covers the counter until the view goes in.</summary>
    static SmoothieMakerGameIntroPhase AddArrival(SceneObject screen, string customer, out Dress dress)
    {
        const float BoothPlace = 190;
        var it = screen.Child("Arrival").Stretched().With(out CanvasGroup view);
        it.Child("Background").Stretched().Picture("smoothie/background", out var background)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Booth").At(BoothPlace, 20).Picture("smoothie/booth", out var booth).AnswersWhereTapped("games/pop", Burst.Touch);
        // Behind the counter.
        var inside = it.Child("Inside").At(BoothPlace, 110).Sized(1240, 520).With<Mask>();
        inside.Child("Quenby").At(Anchor.Bottom, 90, -270).Sized(520, 680).Figure("Quenby", out var quenby, "wave").Touchable()
            .With(new SmoothieMakerQuenby { figure = quenby });
        it.Child("Blender").At(BoothPlace - 330, -20).Picture("library/kitchen/blender");
        it.Child("Fruit").At(BoothPlace + 450, -60).Picture("smoothie/food/strawberry-bowl");
        it.Child("Banner").At(Anchor.Top, BoothPlace).Picture("smoothie/banner", out var banner);
        var friend = it.Child("Customer").At(Anchor.Bottom, -OutOfSight, 50).Sized(520, 560)
            .Figure(customer, out var figure).Touchable();
        AddFeelings(friend, customer, figure);
        var phase = new SmoothieMakerGameIntroPhase
        {
            characterTransform = friend,
            characterGoToPos = it.Child("Customer Place").At(-690, 0),
            view = view,
        };
        it.With(phase);
        dress = new(background, booth, banner);
        return phase;
    }

    static void AddFeelings(SceneObject friend, string customer, SkeletonGraphic figure) =>
        friend.With(new SmoothieMakerCharacterAnimations
        {
            characterPrefix = customer + "_",
            skeletalObject = figure,
            mouth = friend.Child("Mouth").With<OnBone>(it => it.Bone = "mouth"),
        });

    static SceneObject Friend(SceneObject place, string who, float x, out SkeletonGraphic figure) =>
        place.Child(who).At(Anchor.Bottom, x, 212).Sized(FriendHeight * 0.6f, FriendHeight)
            .Figure(who, out figure, setUp: StandBehindCounter).Touchable();

    /// <summary>Of a tail that reaches over the counter, only the tip would be seen.</summary>
    static void StandBehindCounter(SkeletonGraphic figure)
    {
        figure.Skeleton?.Wear("shadow", Skeleton.Nothing);
        figure.Skeleton?.Wear("tail", Skeleton.Nothing);
    }

    static SmoothieMakerBlender AddBlender(SceneObject counter, out Jar parts)
    {
        const float JarFoot = 196;
        var it = counter.Child("Blender").At(Anchor.Bottom, 0, 1500).Sized(460, 760).Scaled(BlenderScale).Touchable();
        it.Child("Base").At(Anchor.Bottom).Picture("smoothie/blender-base");
        var button = it.Child("Button").At(0, -272).Picture("smoothie/blender-button");
        var jar = it.Child("Jar").At(Anchor.Bottom, 0, JarFoot).Picture("smoothie/jar");
        var inside = Inside(jar, "smoothie/jar-mask");
        inside.Child("Blades").At(0, -222).Picture("smoothie/blades")
            .With(out RotateForever blades, turn => (turn.RotateAmount, turn.Enabled) = (900, false));
        var food = inside.Child("Food");
        var drink = AddDrink(inside);
        inside.Child("Bubbles").At(0, -200).Sized(240, 40)
            .With(out Particles bubbles, it => (it.Look, it.StartsAtOnce) = (Froth, false));
        var falling = jar.Child("Falling");
        jar.Child("Stream").At(0, 360).Picture("smoothie/pour", out var stream, SetUpStream);
        jar.Child("Shine").Picture("smoothie/jar-shine");
        parts = new(drink, food, falling, stream, button,
            Mouth: jar.Child("Mouth").At(0, 360),
            LidPlace: it.Child("Lid Place").At(Anchor.Bottom, 0, JarFoot + 578),
            DropZone: it.Child("Drop Zone").At(0, 60).Sized(820, 1100));

        var blender = new SmoothieMakerBlender
        {
            pouredLiquid = drink,
            blenderBladeAnimator = blades,
            bubbles = bubbles,
            leftHandSideOfBlend = new(-115, -180),
            rightHandSideOfBlend = new(115, 60),
        };
        it.With(blender);
        return blender;
    }

    static SmoothieMakerPitcher AddPitcher(SceneObject glassware)
    {
        var it = glassware.Child("Pitcher").At(230, -56).Picture("smoothie/jar").Touchable();
        var drink = AddDrink(Inside(it, "smoothie/jar-mask"));
        (drink.Level, drink.Foam) = (0.8f, 1);
        it.Child("Shine").Picture("smoothie/jar-shine");
        it.Child("Stars").Sized(460, 560)
            .With(out Particles stars, twinkles => (twinkles.Look, twinkles.StartsAtOnce) = (ParticleLook.Twinkle, false));
        var pitcher = new SmoothieMakerPitcher { drink = drink, hintingStars = stars };
        it.With(pitcher);
        return pitcher;
    }

    static SmoothieMakerGlass AddGlass(SceneObject place, out GlassParts parts)
    {
        var (x, y) = (GlassPlace.X / GlassScale, GlassPlace.Y / GlassScale);
        var it = place.Child("Glass").At(x, y).Picture("smoothie/glass").Touchable();
        // It bends to the side from which the customer drinks.
        var straw = it.Child("Straw").At(-36, 96).Picture("smoothie/decor/straw").Off();
        straw.Transform.LocalScale = new(-1.5f, 1.5f, 1);
        var drink = AddDrink(Inside(it, "smoothie/glass-mask"));
        drink.Foam = 0.8f;
        it.Child("Shine").Picture("smoothie/glass-shine");
        it.Child("Decoration").At(104, 172).Plain(Colour.White, out var decoration).Off();
        parts = new(decoration, straw, it.Child("Drop Zone").Sized(620, 640));
        var glass = new SmoothieMakerGlass { dragTransform = it, drink = drink, IsLocked = true };
        it.With(glass).Scaled(0);
        return glass;
    }

    /// <summary>What is cut off by the shape of a vessel.</summary>
    static SceneObject Inside(SceneObject vessel, string shape)
    {
        var sprite = Resources.Sprite(shape)!;
        return vessel.Child("Inside").Sized(sprite.Size.X, sprite.Size.Y).With<Mask>(mask => mask.Shape = sprite);
    }

    static SmoothieMakerDrink AddDrink(SceneObject inside)
    {
        var juice = inside.Child("Juice").Plain(Colour.White, out var image).With(out LevelLiquid surface);
        var head = juice.Child("Foam").At(Anchor.Top).Picture("smoothie/foam", out var foam);
        // It grows from the surface, some of it downwards.
        head.Transform.Pivot = new(0.5f, 0.6f);
        var drink = new SmoothieMakerDrink { juice = image, surface = surface, foam = foam };
        inside.With(drink);
        return drink;
    }

    static void AddPouring(SceneObject phase, string name, MotionClip clip) =>
        phase.With<Animator>(it => it.Add("Still", new(0)).Add(name, clip));

    static void SetUpStream(Image stream)
    {
        stream.Transform.Pivot = new(0.5f, 1);
        stream.Transform.Size = new(44, 0);
        stream.Fill = FillWay.Vertical;
    }

    static (Image Shown, Image Dragged) AddPictures(SceneObject it)
    {
        it.Touchable();
        it.Child("Picture").Plain(Colour.White, out var shown);
        it.Child("Dragged").Plain(Colour.White, out var dragged);
        return (shown, dragged);
    }

    static SmoothieMakerScrollRect AddShelf(SceneObject phase, string name, float cell = Cell)
    {
        var panel = phase.Child(name).At(ShelfPlace, ShelfHeight).Picture("smoothie/shelf");
        var view = panel.Child("View").At(0, 7).Sized(1660, 236).With<Mask>(mask => mask.CornerRadius = 62);
        view.Child("Things").At(Anchor.Left).Sized(1660, 236)
            .With(out Grid grid, group => (group.Cell, group.Rows, group.Padding) = (new(cell, 236), 1, new(20, 0, 20, 0)));
        var shelf = new SmoothieMakerScrollRect { panel = panel, grid = grid, place = ShelfPlace, IsVertical = false };
        view.With(shelf);
        return shelf;
    }

    static SmoothieMakerOkButton AddOkButton(SceneObject phase, Onboarding onboarding)
    {
        var button = new SmoothieMakerOkButton { onboarding = onboarding };
        phase.Child("OK Place").At(876, ShelfHeight).Scaled(1.3f).Child("OK").Picture("ui/button/tick").Touchable().With(button);
        return button;
    }

    /// <summary>Where the glass's place lies when the glass itself is seen in the middle, at a height.</summary>
    static Vector2 ZoomedOnGlass(float scale, float height) => new Vector2(0, height) - GlassPlace / GlassScale * scale;

    /// <summary>What an activity can dress in front of the booth.</summary>
    readonly record struct Dress(Image Background, Image Booth, Image Banner);

    readonly record struct Jar(SmoothieMakerDrink Drink, SceneObject Food, SceneObject Falling, Image Stream, SceneObject Button,
        SceneObject Mouth, SceneObject LidPlace, SceneObject DropZone);

    readonly record struct GlassParts(Image Decoration, SceneObject Straw, SceneObject DropZone);
}
