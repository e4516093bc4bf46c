/*
 * Builds the whole activity under one root: the laundry room, the garden, the characters and the
 * game that links them. Build makes the parts first, because the components demand them when they
 * are created, and the helpers below return the component that the game needs. Children made later
 * lie in front of earlier ones, so the order of the calls is also the order of depth. The two
 * blueprints are only described here; LaundryGameController copies them when a game starts.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>The laundry room with its machine, and the garden with the line.</summary>
public static class LaundryGameScene
{
    public const string Name = "LaundryGame";

    /// <summary>Where Odrey and Zorla stand.</summary>
    public const float OdreyX = -772;

    public const float ZorlaX = 774;

    const float Ground = 62;
    /// <summary>
    /// Width and height of the round window; half of it is the radius of its mask.
    /// </summary>
    const float WindowSize = 476;

    /// <summary>Where clothes hang.</summary>
    const float LineHeight = 336;
    /// <summary>
    /// The line and the baskets share this middle, so that the baskets stand below the clothes.
    /// </summary>
    const float LineMiddle = 190;

    /// <summary>They fly wherever somebody taps on washing day.</summary>
    static readonly ParticleLook Bubbles = LaundryWashingMachine.Bubbles with { Burst = 4, Area = new(60) };

    /// <summary>
    /// Used for the machine and for the focus of the zoom, so that both move together when it is
    /// changed.
    /// </summary>
    static readonly Vector2 MachinePlace = new(-150, 20);

    /// <summary>Clothes in the drum lie in a heap.</summary>
    static readonly Vector2[] Heap =
    [
        new(-85, -138), new(88, -136), new(0, -158), new(-135, -66), new(48, -82), new(-45, -86), new(138, -60),
        new(-92, -6), new(100, 2),
        new(6, -14),
    ];

    /// <summary>What waits in the basket: places, and angles.</summary>
    static readonly Vector3[] BasketHeap =
    [
        new(-76, -30, 62), new(74, -28, -58), new(-40, -30, -24), new(46, -34, 28), new(-74, 18, -72), new(72, 22, 80),
        new(0, 22, 12), new(-54, 62, 48), new(52, 66, -40),
    ];

    /// <summary>
    /// One piece of washing, still without picture or filter; LoadLaundryInWashBasket gives it both
    /// through Show.
    /// </summary>
    static readonly Blueprint Piece = new("Washing", it =>
    {
        it.Touchable().With(out DragOnto drag);
        var body = it.Child("Body").Stretched();
        body.Child("Cloth").Stretched().Plain(Colour.White, out var image);
        // The stain is a child of the mask, which cuts off what reaches past its shape.
        body.Child("Dirt").Stretched().With(out Mask cloth).Child("Stain").At(Anchor.Top).Sized(84, 74)
            .Picture("laundry/stain", out var stain).Transform.Pivot = new(0.5f);
        it.With(new LaundryItem { Drag = drag, Body = body, ItemImage = image, Cloth = cloth, DirtBlob = stain });
    });

    /// <summary>
    /// The places are made before the front, so sorted clothes look out from behind it. There are
    /// four; a fifth piece would share the first one, as NextPoint counts round.
    /// </summary>
    static readonly Blueprint SortBasket = new("Sort Basket", it =>
    {
        it.Sized(420, 400).With<Wobble>(wobble => wobble.Growth = 1.3f);
        // Some on top of the others, all behind the front.
        SceneObject[] heap = [Spot(it, -66, 66, 14), Spot(it, 64, 70, -12), Spot(it, -4, 88, 4), Spot(it, 44, 60, 20)];
        it.Child("Front").At(Anchor.Bottom).Plain(Colour.White, out var front).Sized(420, 326).With<ContactShadow>().Touchable();
        // The target belongs to the whole basket, not just its front, so a piece can also be
        // dropped on the heap above.
        it.With(out DropTarget target)
            .With(new LaundrySortBasket { Points = heap, ItemSize = 0.6f, BasketImage = front, Target = target });
        it.AnswersTap("games/drop", front.Object);
    });

    public static void Build(SceneObject root)
    {
        // The sounds come first, because each friend needs the bank to know when to move the lips.
        var sounds = root.Child("Sounds");
        var bank = new LaundryGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Laundry").With<Canvas>();

        var room = screen.Child("Laundry Room").Stretched();
        room.Child("Wall").Picture("laundry/inside", out var inside).AnswersWhereTapped("laundry/bubble", Bubbles);
        // Both start further out than they will stand; WalkIn brings them from -1368 and 1280 to
        // OdreyX and ZorlaX when the intro begins.
        var odrey = Friend(room, bank, "Odrey", 720, -1368);
        var zorla = Friend(room, bank, "Zorla", 600, 1280);
        var machine = WashingMachine(room);
        var basket = WashBasket(room);
        // Made last in the room, so that a piece in the hand passes in front of the machine, the
        // basket and the friends.
        var held = room.Child("Held").Stretched();
        var zoom = new LaundryZoomController { ZoomedScale = 1.36f, Focus = MachinePlace + new Vector2(0, 32) };
        room.With(zoom);

        // Off until HangOut fades it in over the room, which is destroyed soon after.
        var garden = screen.Child("Garden").Stretched().With(out CanvasGroup gardenGroup).Off();
        garden.Child("Sky").Picture("laundry/outside", out var outside).AnswersWhereTapped("laundry/bubble", Bubbles);
        foreach (var (x, y, speed) in new[] { (-700f, 450f, 14f), (60f, 490f, 9f), (760f, 430f, 18f) })
            garden.Child("Cloud").At(x, y).Picture("library/nature/cloud").Scaled(0.7f)
                .With<LaundryCloud>(cloud => cloud.speed = speed);
        // Behind Odrey, whose head is up there when she jumps for joy.
        var line = Clothesline(garden);
        // A second Odrey, since the first one goes with the laundry room.
        var odreyOutside = Friend(garden, bank, "Odrey", 720, -1368);
        // LoadSortBaskets places the baskets around this point, and GatherAround later moves them
        // all by moving it.
        var baskets = garden.Child("Baskets").At(LineMiddle, -326);
        var heldOutside = garden.Child("Held").Stretched();

        var hint = HintButton.AddTo(screen);
        hint.Object.Off();
        var characters = new LaundryAnimationController
        {
            OdreyWashing = odrey, ZorlaWashing = zorla, OdreySorting = odreyOutside,
        };
        root.Child("Game").With(characters).With(new LaundryGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/clothes/sock",
            WashingCanvas = room,
            SortingCanvas = gardenGroup,
            Characters = characters,
            WashBasket = basket,
            Machine = machine,
            Zoom = zoom,
            Clothesline = line,
            SortBasketsContainer = baskets,
            LaundryItemBlueprint = Piece,
            SortBasketBlueprint = SortBasket,
            BackgroundInsideImage = inside,
            BackgroundOutsideImage = outside,
            WashingItems = held,
            SortingItems = heldOutside,
        });
        root.Child("Scene").With<LaundryGameSceneController>();
        EndScreen.AddTo(root);
    }

    static LaundryWashingMachine WashingMachine(SceneObject room)
    {
        var it = room.Child("Washing Machine").At(MachinePlace.X, MachinePlace.Y).Sized(760, 900);
        it.Child("Body").Picture("laundry/machine").Touchable();

        // A radius of half the size, 476 / 2 = 238, makes the square mask a circle, which cuts off
        // whatever the drum, the whirl and the water show beyond the window.
        var window = it.Child("Window").At(0, -90).Sized(WindowSize, WindowSize)
            .With<Mask>(mask => mask.CornerRadius = WindowSize / 2);
        var insides = window.Child("Drum").Picture("laundry/drum");
        // Spreads the angles between -45 and 44 degrees without chance: the first four are -45,
        // 22, -1 and -24. The places are children of the drum and move with it. Ten of them are
        // enough for three kinds at any level.
        var heap = Heap.Select((place, i) => Spot(insides, place.X, place.Y, i * 67 % 90 - 45)).ToArray();
        // The whirl starts with no alpha and the water with no height, so neither is seen before
        // the wash.
        window.Child("Whirl").Picture("laundry/whirl", out var whirl, image => image.Alpha = 0);
        var water = window.Child("Water").At(Anchor.BottomLeft).Sized(1560, 0).Picture("laundry/water");
        var door = it.Child("Door").Picture("laundry/door");
        // Near the left edge, so that the door turns there as on a hinge; the place given below is
        // that of the hinge, not of the door's middle.
        door.Transform.Pivot = new(0.06f, 0.5f);
        door.At(-264, -90);

        var dial = it.Child("Dial").At(262, 339);
        dial.Child("Off").Picture("laundry/dial", out var off);
        // Lies exactly on the dial that is off, so raising its alpha is enough to light it.
        dial.Child("On").Picture("laundry/dial-on", out var on, image => image.Alpha = 0);
        // Both emitters hang under one object, so that one switch serves them.
        var bubbles = it.Child("Bubbles").Off();
        bubbles.Child("From the Drawer").At(-240, 400).Emits(ParticleLook.SoapBubbles);
        bubbles.Child("From the Door").At(0, -90).Sized(420, 420).Emits(ParticleLook.SoapBubbles);

        var machine = new LaundryWashingMachine
        {
            Points = heap,
            ItemSize = 0.5f,
            Target = it.Add<DropTarget>(target => target.Wobbles = false),
            Insides = insides,
            Whirl = whirl,
            Water = water,
            Door = door,
            ButtonContainer = dial,
            ButtonOn = on,
            ButtonOff = off,
            Particles = bubbles,
        };
        it.With(machine);
        // The left eye comes first among the pupils and among the lids, so one index means the
        // same eye in both.
        var (left, right) = (Eye(it, -66), Eye(it, 66));
        it.With(new LaundryMachineFace { Machine = machine, Pupils = [left.Pupil, right.Pupil], Lids = [left.Lid, right.Lid] });
        return machine;
    }

    static (SceneObject Pupil, SceneObject Lid) Eye(SceneObject machine, float x)
    {
        var it = machine.Child("Eye").At(x, 339).Picture("laundry/eye");
        // The lid is made after the pupil and so covers it when shown; it starts off, with the eye
        // open.
        return (it.Child("Pupil").Picture("laundry/pupil"), it.Child("Lid").Picture("laundry/eyelid").Off());
    }

    static LaundryWashBasket WashBasket(SceneObject room)
    {
        var it = room.Child("Wash Basket").At(430, -262).Sized(470, 540);
        // X and Y are the place, Z is the angle.
        var heap = BasketHeap.Select(spot => Spot(it, spot.X, spot.Y, spot.Z)).ToArray();
        // The only point of the basket, so NextPoint is this seat however many pieces there are.
        // With the nine places of the heap that makes ten, as many as three kinds bring beyond the
        // easiest level.
        var seat = Spot(it, 0, 96, -8);
        it.Child("Front").At(Anchor.Bottom).Sized(452, 316).Picture("laundry/wash-basket", out var front).With<ContactShadow>()
            .Touchable();
        var basket = new LaundryWashBasket { Points = [seat], ItemSize = 0.8f, Heap = heap, BasketImage = front };
        it.With(basket);
        return basket;
    }

    static LaundryClothesline Clothesline(SceneObject garden)
    {
        // The middle of this box lies 120 below the line. The hanger goes 120 up again, to
        // LineHeight, so it swings from the rope, and the seat 120 down from there, back to the
        // middle.
        var it = garden.Child("Clothesline").At(LineMiddle, LineHeight - 120).Sized(460, 420).Touchable();
        // Takes back the shift of its parent, so the rope is centred in the garden though the
        // clothes hang to the right.
        var rope = it.Child("Line").At(-LineMiddle, 132).Picture("laundry/line");
        var hanger = it.Child("Hanger").At(0, 120);
        // A child of the hanger, so what hangs here swings with it; the pegs come after it and lie
        // in front of the cloth.
        var seat = Spot(hanger, 0, -120, 0);
        // Both pegs start in the middle; ShowPegs moves them apart, or hides the second, for each
        // piece that comes.
        var peg1 = hanger.Child("Peg").At(0, 4).Picture("laundry/peg").Scaled(0.8f);
        var peg2 = hanger.Child("Peg").At(0, 4).Picture("laundry/peg").Scaled(0.8f);
        var line = new LaundryClothesline { Points = [seat], Line = rope, Hanger = hanger, peg1 = peg1, peg2 = peg2 };
        it.With(line);
        return line;
    }

    /// <summary>
    /// An empty object that only marks a place and an angle for a piece.
    /// </summary>
    static SceneObject Spot(SceneObject parent, float x, float y, float angle) => parent.Child("Spot").At(x, y).Turned(angle);

    /// <summary>Somebody who helps.</summary>
    static Walker Friend(SceneObject place, LaundryGameSoundBank bank, string who, float height, float x)
    {
        // Anchored at the bottom, so friends of different height stand on the same ground. The
        // width follows the height: 720 gives 504.
        place.Child(who).At(Anchor.Bottom, x, Ground).Sized(height * 0.7f, height).Figure(who).Touchable().With(out Walker walker)
            .With(new Talker { IsSpeaking = () => bank.Speaks(who) })
            .With(new Ticklish { Who = who });
        return walker;
    }
}
