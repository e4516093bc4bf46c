/*
 * Builds the whole scene in code and wires it up. Build picks one customer, makes the sound bank
 * that the figures ask whether they are speaking, sets up the counter with friends and vessels,
 * and gives each phase an object of its own. The Add methods for phases fill these objects and
 * return the components, which the game controller receives as a list from arrival to drinking.
 * What several phases share travels in the Counter record, so the counter's parts must exist
 * before those phases are built. Children added later lie on top, which makes the order of calls
 * part of the picture.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>Quenby's booth: first from outside, with a customer on the way, then her counter, where the rest happens.</summary>
public static partial class SmoothieMakerScene
{
    public const string Name = "SmoothieMaker";

    // The ground on which things stand on the counter, from the lower edge of the screen.
    const float CounterHeight = 350;

    /// <summary>
    /// Used for the blender and for the lid that waits beside it, so that the lid fits the jar when
    /// it is put on.
    /// </summary>
    const float BlenderScale = 0.78f;

    const float PitcherScale = 0.72f;
    const float GlassScale = 0.8f;
    const float FriendHeight = 700;
    /// <summary>
    /// Counted from the middle: at the counter the customer ends at -690 and Quenby at 690, each
    /// coming from OutOfSight on their own side.
    /// </summary>
    const float FriendPlace = 690;
    const float OutOfSight = 1320;

    const float ShelfPlace = -130;
    const float ShelfHeight = -411;
    /// <summary>
    /// The shelf view is 1660 wide, so it has room for at most eight whole cells of 200, or six of
    /// 260; things beyond that have to be scrolled to.
    /// </summary>
    const float Cell = 200;
    const float WideCell = 260;

    /// <summary>
    /// Measured on the counter, not inside the scaled glass place. The stream, the height for
    /// drinking and the zoom are computed from it, so a change here carries them along.
    /// </summary>
    static readonly Vector2 GlassPlace = new(-150, -72);

    /// <summary>What the blades whirl up.</summary>
    static readonly ParticleLook Froth = ParticleLook.SoapBubbles with
    {
        Rate = 34,
        Life = (0.5f, 0.9f),
        Speed = (300, 620),
        Spread = 50,
        Drag = 0,
        Gravity = 0,
        Sway = 60,
        Size = (14, 52),
        StaysBehind = false,
    };

    /// <summary>
    /// Two pictures, because the dragged one has to leave the shelf while the shown one keeps its
    /// cell there.
    /// </summary>
    static readonly Blueprint Food = new("Food", it =>
    {
        var (shown, dragged) = AddPictures(it);
        shown.NearGround = 1;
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

    /// <summary>
    /// One picture is both shown and dragged, so unlike food it is the bottle itself that is
    /// carried off.
    /// </summary>
    static readonly Blueprint Bottle = new("Bottle", it =>
    {
        it.Touchable();
        it.Child("Picture").Sized(165, 220).Plain(Colour.White, out var picture).With<ContactShadow>();
        it.With(new SmoothieMakerLiquidIngredient { baseImage = picture, dragTransform = picture.Object });
    });

    public static void Build(SceneObject root)
    {
        // Chosen once for each build: the voice, the figure outside and the figure at the counter
        // must be the same customer.
        var customer = SmoothieMakerCustomers.Next();
        var screen = root.Child("Booth").With<Canvas>();
        var sounds = root.Child("Sounds");
        var bank = new SmoothieMakerGameSoundBank(sounds, customer);
        sounds.With(bank);

        // The counter
        var counter = screen.Child("Counter").Stretched();
        counter.Child("Wall").Stretched().Plain("#ffe9b8", out var wall);
        counter.Child("Planks").Stretched().Picture("smoothie/wall").AnswersWhereTapped("games/pop", Burst.Touch);
        counter.Child("Bunting").At(Anchor.Top).Picture("smoothie/bunting", out var bunting);
        // The friends stand in places of their own, because they walk inside the place while the
        // blending phase is handed the places themselves. Both are added before the table, which
        // therefore covers their lower part.
        var customerPlace = counter.Child("Customer Place").Stretched();
        var friend = Friend(customerPlace, bank, customer, -OutOfSight, out var friendFigure);
        AddFeelings(friend, customer, friendFigure);
        var quenbyPlace = counter.Child("Quenby Place").Stretched();
        Friend(quenbyPlace, bank, "Quenby", OutOfSight, out var quenbyFigure)
            .With(new SmoothieMakerQuenby { figure = quenbyFigure }).With(out Walker quenbyWalks);
        counter.Child("Table").At(Anchor.Bottom).Picture("smoothie/table", out var table)
            .AnswersWhereTapped("games/pop", Burst.Touch);

        var blender = AddBlender(counter, out var jar);
        // A scaled parent for the glass alone; the decorating phase zooms this and leaves the rest
        // of the counter as it is.
        var glassZoom = counter.Child("Glass Place").Scaled(GlassScale);
        var glass = AddGlass(glassZoom, out var glassParts);

        // What belongs to one phase only
        var arrival = AddArrival(screen, bank, customer, out var dress);
        var ingredients = counter.Child("Ingredients").Stretched().Off();
        var blending = counter.Child("Blending").Stretched().Off();
        var pouring = counter.Child("Pouring").Stretched().Off();
        var decorating = counter.Child("Decorating").Stretched().Off();
        var drinking = counter.Child("Drinking").Stretched().Off();
        // Added last and left switched on, because it serves several phases and must lie above
        // their objects.
        var carried = counter.Child("Carried").Stretched();

        var on = new Counter(counter, friend, blender, jar, glass, glassParts, carried);
        var cook = AddCooking(ingredients, on, quenbyWalks);

        // The order of gamePhases is the order of the story: blending needs the filled jar,
        // pouring the blended juice, decorating the full glass.
        root.Child("Game").With(new SmoothieMakerGameController
        {
            mainCanvas = screen,
            hintButton = HintButton.AddTo(screen),
            hasHintButton = true,
            gamePhases =
            [
                arrival, cook, AddBlending(blending, on, customerPlace, quenbyPlace), AddPouring(pouring, on),
                AddDecorating(decorating, on), AddDrinking(drinking, on),
            ],
            ingredients = cook,
            mainBG = dress.Background,
            mainBooth = dress.Booth,
            mainBanner = dress.Banner,
            mainBowl = dress.Bowl,
            framedTable = table,
            coloredBG = wall,
            bunting = bunting,
        });
        root.Child("Scene").With<SmoothieMakerGameSceneController>();
        EndScreen.AddTo(root);
    }

    /// <summary>The booth from outside. It covers the counter until the view goes in.</summary>
    static SmoothieMakerGameIntroPhase AddArrival(SceneObject screen, SmoothieMakerGameSoundBank bank, string customer,
        out Dress dress)
    {
        const float BoothPlace = 190;
        var it = screen.Child("Arrival").Stretched().With(out CanvasGroup view);
        it.Child("Background").Stretched().Picture("smoothie/background", out var background)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Booth").At(BoothPlace, 20).Picture("smoothie/booth", out var booth)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        // Behind the counter.
        var inside = it.Child("Inside").At(BoothPlace, 110).Sized(1240, 520).With<Mask>();
        // A second Quenby with a component of her own, so both her figures answer the same static
        // signals. She is set 270 below the window's lower edge, where the mask cuts her off.
        inside.Child("Quenby").At(Anchor.Bottom, 90, -270).Sized(520, 680).Figure("Quenby", out var quenby, "wave").Touchable()
            .With(new SmoothieMakerQuenby { figure = quenby });
        it.Child("Blender").At(BoothPlace - 330, -20).Picture("library/kitchen/blender").With<ContactShadow>();
        it.Child("Fruit").At(BoothPlace + 450, -60).Picture("smoothie/food/strawberry-bowl", out var bowl)
            .With<ContactShadow>();
        it.Child("Banner").At(Anchor.Top, BoothPlace, -70).Picture("smoothie/banner", out var banner);
        var friend = it.Child("Customer").At(Anchor.Bottom, -OutOfSight, 50).Sized(520, 560)
            .Figure(customer, out var figure).Touchable().With(new Talker { IsSpeaking = () => bank.Speaks(customer) });
        AddFeelings(friend, customer, figure);
        var phase = new SmoothieMakerGameIntroPhase
        {
            booth = booth.Object,
            characterTransform = friend,
            characterGoToPos = it.Child("Customer Place").At(-690, 0),
            view = view,
        };
        it.With(phase);
        dress = new(background, booth, banner, bowl);
        return phase;
    }

    static SmoothieMakerGameIngredientPhaseController AddCooking(SceneObject it, Counter on, Walker quenbyWalks)
    {
        var foodShelf = AddShelf(it, "Food Shelf");
        var bottleShelf = AddShelf(it, "Bottle Shelf", WideCell);
        Animate(it, "SmoothieMakerLiquidPouring", SmoothieMakerPourAnimator.Pouring(1.3f));
        // Only a target is given: juice rises to 0.62 in the jar, and no drink sinks in return, as
        // one does in AddPouring.
        var jarPourer = new SmoothieMakerPourAnimator { stream = on.Jar.Stream, into = on.Jar.Drink, level = 0.62f };
        // Food gets three layers: Carried while a finger holds it, Falling from the mouth on, and
        // Food once it lies behind the jar's mask.
        return it.With(jarPourer).Add(new SmoothieMakerGameIngredientPhaseController
        {
            foodBlueprint = Food,
            liquidBlueprint = Bottle,
            foodShelf = foodShelf,
            liquidShelf = bottleShelf,
            blender = on.Blender,
            blenderDropZone = on.Jar.DropZone,
            blenderIntroEndPosition = CounterHeight,
            foodAddingGoToHeight = on.Jar.Mouth,
            insideBlenderLayerParent = on.Jar.Falling,
            maskTransform = on.Jar.Food,
            liquidPouringPos = it.Child("Bottle Place").At(-88, 440),
            pourAnimator = jarPourer,
            foodOKButton = AddOkButton(it),
            introCharacter = on.Friend,
            quenbyIntroCharacter = quenbyWalks,
            characterEndPos = -FriendPlace,
            quenbyEndPos = FriendPlace,
            draggingLayerParent = on.Carried,
        });
    }

    /// <summary>
    /// The lid waits at 350 + 84 * 0.78 = 415.52 from the lower edge, already at the blender's
    /// scale. The zoom of 2.1 is given the whole counter as container, so lid and arm grow with the
    /// blender.
    /// </summary>
    static SmoothieMakerPhase AddBlending(SceneObject it, Counter on, SceneObject customerPlace, SceneObject quenbyPlace)
    {
        // Its rim stands on the counter.
        var lidPlace = it.Child("Lid Place").At(Anchor.Bottom, 400, CounterHeight + 84 * BlenderScale).Scaled(BlenderScale);
        // Beside the lid and not inside it, so the stars stay at the place when the lid is dragged
        // away.
        var lidStars = lidPlace.Child("Stars").Sized(480, 160).Emits(ParticleLook.Twinkle).Off();
        var lid = lidPlace.Child("Lid").Picture("smoothie/lid").With<ContactShadow>().Touchable().Scaled(0);
        var lidPiece = new SmoothieMakerLid { dragTransform = lid };
        lid.With(lidPiece);
        var arm = it.Child("Arm").At(760, -180).Scaled(0.9f).Picture("smoothie/arm").Off();
        arm.Transform.Pivot = new(0.1f, 0.48f);
        return it.Add(new SmoothieMakerBlendingPhase
        {
            blenderLidOBJ = lidPiece,
            blenderDropZone = on.Jar.DropZone,
            blenderLidEndPos = on.Jar.LidPlace,
            lidStars = lidStars,
            blender = on.Blender,
            quenbyParent = quenbyPlace,
            characterParent = customerPlace,
            quenbyArm = arm,
            blenderButtonEndPos = on.Jar.Button,
            quenbyArmEndPos = it.Child("Arm Place").At(760, -180),
            container = on.It,
            zoom = 2.1f,
            zoomedPlace = new(0, 150),
        });
    }

    /// <summary>
    /// The stream hangs at -150 + 14 = -136, above the glass. It is added before the pitcher, which
    /// therefore covers its upper end.
    /// </summary>
    static SmoothieMakerPhase AddPouring(SceneObject it, Counter on)
    {
        // It comes out from under the spout.
        it.Child("Stream").At(GlassPlace.X + 14, 194).Picture("smoothie/pour", out var stream, SetUpStream);
        var pitcher = AddPitcher(it.Child("Glassware").Scaled(PitcherScale));
        // The 0.35 here equals the delay of pouringIntoGlass in the sound bank; changing one alone
        // parts the juice from its sound.
        Animate(it, "SmoothiePourIntoGlass", SmoothieMakerPourAnimator.Pouring(1.1f, after: 0.35f));
        var glassPourer = new SmoothieMakerPourAnimator { stream = stream, into = on.Glass.drink, from = pitcher.drink };
        return it.With(glassPourer).Add(new SmoothieMakerGamePouringPhase
        {
            glass = on.Glass,
            pitcher = pitcher,
            pourPlace = new(121, 356),
            blender = on.Blender,
            pourAnimator = glassPourer,
        });
    }

    /// <summary>
    /// The zoomed parent is shifted so that the glass, at (-187.5, -90) inside it, comes to the
    /// middle. At 1.45 the glass lies 271.875 to the left and 130.5 down, so the parent goes to
    /// (271.875, 70 + 130.5 = 200.5). Each scale appears twice, as the amount and in the call, and
    /// both have to be changed together. The customer's two places are -580 at first and -690 for
    /// the show.
    /// </summary>
    static SmoothieMakerPhase AddDecorating(SceneObject it, Counter on) => it.Add(new SmoothieMakerGameGlassDecoratingPhase
    {
        character = on.Friend,
        characterIntroEndPos = -FriendPlace + 110,
        characterShowOffEndPos = -FriendPlace,
        decorations = AddShelf(it, "Decoration Shelf", WideCell),
        decorationBlueprint = Decoration,
        draggingLayer = on.Carried,
        zoomTransform = on.Glass.Object.Parent!,
        scaleAmount = 1.45f,
        zoomTranslatePos = ZoomedOnGlass(1.45f, 70),
        showOffScaleAmount = 1.55f,
        showOffTranslatePos = ZoomedOnGlass(1.55f, 104),
        finalGlassTransform = on.Glass.Object,
        glassDropZone = on.GlassParts.DropZone,
        glassDecorationImage = on.GlassParts.Decoration,
        decorationOKButton = AddOkButton(it),
    });

    /// <summary>
    /// The glass's place is now at 150 instead of -150, away from the customer, so it has to be
    /// carried over. The drop zone around the customer reaches from -690 - 380 = -1070 to -310.
    /// </summary>
    static SmoothieMakerPhase AddDrinking(SceneObject it, Counter on) => it.Add(new SmoothieMakerGameDrinkingPhase
    {
        character = on.Friend,
        smoothieIntroTransform = it.Child("Glass Place").At(150, GlassPlace.Y).Scaled(GlassScale),
        HandTransform = it.Child("Hand").At(-FriendPlace + 70, -124).Scaled(0.52f),
        handDragAndDropZone = it.Child("Drop Zone").At(-FriendPlace, 0).Sized(760, 1100),
        finalSmoothie = on.Glass,
        straw = on.GlassParts.Straw,
    });

    static void AddFeelings(SceneObject friend, string customer, SkeletonGraphic figure) =>
        friend.With(new SmoothieMakerCharacterAnimations
        {
            characterPrefix = customer + "_",
            skeletalObject = figure,
            mouth = friend.Child("Mouth").With<OnBone>(it => it.Bone = "mouth"),
        });

    /// <summary>
    /// The name serves as child, figure and speaker at once, so it must be the one that the sound
    /// bank gives to Mouth.
    /// </summary>
    static SceneObject Friend(SceneObject place, SmoothieMakerGameSoundBank bank, string who, float x,
        out SkeletonGraphic figure) =>
        place.Child(who).At(Anchor.Bottom, x, 272).Sized(FriendHeight * 0.6f, FriendHeight)
            .Figure(who, out figure, setUp: StandBehindCounter).Touchable()
            .With(new Talker { IsSpeaking = () => bank.Speaks(who) });

    /// <summary>Of a tail that reaches over the counter, only the tip would be seen.</summary>
    static void StandBehindCounter(SkeletonGraphic figure)
    {
        // A figure without a skeleton is left as it is. The figures of the arrival are not set up
        // here and keep shadow and tail.
        figure.Skeleton?.Wear("shadow", Skeleton.Nothing);
        figure.Skeleton?.Wear("tail", Skeleton.Nothing);
    }

    static void Animate(SceneObject phase, string name, MotionClip clip) =>
        phase.With<Animator>(it => it.Add("Still", new(0)).Add(name, clip));

    static (Image Shown, Image Dragged) AddPictures(SceneObject it)
    {
        it.Touchable();
        it.Child("Picture").Plain(Colour.White, out var shown);
        it.Child("Dragged").Plain(Colour.White, out var dragged);
        return (shown, dragged);
    }

    /// <summary>
    /// The masked view stands still and the things move inside it, sideways only. Cells are as high
    /// as the view, 236, in a single row.
    /// </summary>
    static SmoothieMakerScrollRect AddShelf(SceneObject phase, string name, float cell = Cell)
    {
        var panel = phase.Child(name).At(ShelfPlace, ShelfHeight).Picture("smoothie/shelf");
        var view = panel.Child("View").At(0, 7).Sized(1660, 236).With<Mask>(mask => mask.CornerRadius = 62)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        view.Child("Things").At(Anchor.Left).Sized(1660, 236)
            .With(out Grid grid, group => (group.Cell, group.Rows, group.Padding) = (new(cell, 236), 1, new(20, 0, 20, 0)));
        var shelf = new SmoothieMakerScrollRect { panel = panel, grid = grid, place = ShelfPlace, IsVertical = false };
        view.With(shelf);
        return shelf;
    }

    /// <summary>
    /// The outer object holds the place, and the inner one is scaled by the button itself. Food and
    /// decorations each need their own, since a pushed button does not come back.
    /// </summary>
    static SmoothieMakerOkButton AddOkButton(SceneObject phase) =>
        phase.Child("OK Place").At(880, ShelfHeight).Child("OK").Picture("ui/button/tick").Touchable()
            .Add<SmoothieMakerOkButton>();

    /// <summary>Where the glass's place lies when the glass itself is seen in the middle, at a height.</summary>
    static Vector2 ZoomedOnGlass(float scale, float height) => new Vector2(0, height) - GlassPlace / GlassScale * scale;

    /// <summary>What an activity can dress in front of the booth.</summary>
    readonly record struct Dress(Image Background, Image Booth, Image Banner, Image Bowl);

    /// <summary>What stands on the counter and before it, for all phases.</summary>
    /// <param name="It">The counter itself.</param>
    /// <param name="Carried">Holds what a finger carries, above everything else.</param>
    readonly record struct Counter(SceneObject It, SceneObject Friend, SmoothieMakerBlender Blender, Jar Jar,
        SmoothieMakerGlass Glass, GlassParts GlassParts, SceneObject Carried);
}
