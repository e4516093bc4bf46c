/*
 * Builds the object tree of the diner and wires its components together. Build makes the sound
 * bank first, because both phases and the talkers need it, then fills two screens: Arrive makes
 * the road with the motor-home, Cook the kitchen with the table beside it. The controller receives
 * the two finished phases and runs them in turn. Within a screen the order of creation is also the
 * order of drawing, later children in front, so moving a line can hide or uncover things.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>The diner at the road, from outside and from behind its counter.</summary>
public static class TripDinerScene
{
    public const string Name = "TripDiner";

    const float CounterTop = -96;

    /// <summary>Where plates slide along.</summary>
    const float PlateLine = -190;

    /// <summary>Beside the screen.</summary>
    const float Outside = 1200;

    /// <summary>
    /// Three things hang on this: where a customer is served, Kelto's waiting place, and the
    /// thought bubble, which sits 230 to the right, at 340.
    /// </summary>
    const float ServingX = 110;
    const float PlateSize = 0.8f;

    /// <summary>Where the cook stands.</summary>
    const float CookX = -700;

    /// <summary>From the middle of the kitchen to the middle of the table.</summary>
    const float TableX = 2048;

    static readonly Vector2 Griddle = new(-340, -250);
    /// <summary>
    /// The bin rests far below the griddle and comes up 530 and 300 to the right to catch. Its
    /// picture is built at the same BinPlace that it later returns to.
    /// </summary>
    static readonly Vector2 BinPlace = new(-340, -1000), BinCatches = new(-40, -470);

    /// <summary>
    /// A steady stream without a first burst. Fade pairs a share of the life with an opacity: a
    /// puff that lives 1.6 seconds is densest, at 0.4, after 0.48 seconds, and gone at the end.
    /// </summary>
    static readonly ParticleLook SteamLook = ParticleLook.DustPuff with
    {
        Burst = 0,
        Rate = 7,
        IsEndless = true,
        Area = new(200, 20),
        Spread = 30,
        Speed = (60, 130),
        Gravity = -60,
        Drag = 0.3f,
        Life = (0.9f, 1.6f),
        Fade = new((0, 0), (0.3f, 0.4f), (1, 0)),
    };

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new DinerSoundBank(sounds));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Diner").With<Canvas>();
        // Both screens start switched off, and nothing in this class turns them on.
        var arrival = screen.Child("Arrival").Stretched().Off();
        var kitchen = screen.Child("Kitchen").Stretched().Off();
        root.Child("Game").With(new DinerGameController
        {
            introPhase = Arrive(arrival, bank), cookingPhase = Cook(kitchen, tutorial, bank),
            celebration = MinigameCelebration.AddTo(root), mapButton = MapButton.AddTo(root).Get<MapButton>()!,
        });
    }

    static DinerIntroPhase Arrive(SceneObject it, DinerSoundBank bank)
    {
        it.Child("Road").Picture("trip/diner/outside").AnswersWhereTapped("games/pop", Burst.Touch);
        // It starts beyond the left edge; the intro drives it from here to endLocation, 1110 units
        // in 2.4 seconds.
        var bus = it.Child("Motorhome").At(-1700, -470).Scaled(0.62f);
        bus.Transform.Pivot = new(0.5f, 0);
        var motorhome = new Vehicle(bus, "Motorhome", "Kelto", "Zorla", "Odrey", "Bramwick");
        // Each pass has its own rider variable, so each talker asks the bank about its own
        // character and not about the last one.
        foreach (var rider in motorhome.Riders)
            rider.Object.With(new Talker { IsSpeaking = () => bank.Speaks(rider.Character) });
        bus.With(motorhome).Touchable().AnswersTap("games/horn");
        return it.Add(new DinerIntroPhase { Sounds = bank, motorhome = motorhome, endLocation = -590 });
    }

    static DinerCookingPhase Cook(SceneObject kitchen, Tutorial tutorial, DinerSoundBank bank)
    {
        var it = kitchen.Child("Room").Stretched();
        // A little wider than their distance, or a hairline shows between them.
        it.Child("Dining Room").At(TableX, 0).Sized(TableX + 8, Screen.Height).Picture("trip/diner/room")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Wall").Picture("trip/diner/inside").AnswersWhereTapped("games/pop", Burst.Touch);
        // An empty layer, made now so that it lies behind the cook, the table and the counter.
        // Customer fills it only at the end of this method, and does the same with Plates and
        // Glasses.
        var guests = it.Child("Guests");
        var cook = Person(it, "Quenby", CookX, bank);
        cook.Get<SkeletonGraphic>()!.Skeleton!.Wear("tail", Skeleton.Nothing);
        it.Child("Table").At(Anchor.Bottom, TableX, 0).Sized(TableX + 8, 480).Picture("trip/diner/table");
        it.Child("Counter").At(Anchor.Bottom).Picture("trip/diner/counter");
        var griddle = it.Child("Griddle").At(Griddle.X, Griddle.Y).Picture("trip/diner/griddle").Scaled(0.8f)
            .With<ContactShadow>(it => it.IsFlat = true);
        var plates = it.Child("Plates");
        // In front of the plates that slide to their places.
        var glasses = it.Child("Glasses");
        var bin = it.Child("Bin").At(BinPlace.X, BinPlace.Y).Picture("trip/diner/bin");
        var bowl = it.Child("Bowl").At(-850, -210).Picture("trip/diner/egg-bowl").With<ContactShadow>().Touchable();
        var cracked = it.Child("Cracked").At(Griddle.X, Griddle.Y + 210).Picture("trip/diner/egg-cracked").Off();

        // Beside the griddle in the tree and not under it, so the griddle's scale of 0.8 does not
        // shrink the egg. It comes after Plates, so an egg carried over stays in front of them.
        var place = it.Child("On the Griddle").At(Griddle.X, Griddle.Y + 10);
        var steam = griddle.Child("Steam").At(0, 60).Emits(SteamLook, startsAtOnce: false).Get<Particles>()!;
        var fried = Egg(place, 0.75f);
        // The white takes the finger, while DragOnto sits on the egg above it, so that the yolk
        // comes along.
        fried.eggWhite.Object.Touchable().With<EyeCatcher>();
        var egg = place.Add(new DinerCookingEgg
        {
            egg = fried, hint = Hint(it, "ready", Griddle.X + 150, Griddle.Y + 190), Drag = fried.Object.Add<DragOnto>(),
            Steam = steam, Sounds = bank,
            trashCan = bin.Add(new DinerTrashCan { idlePosition = BinPlace, catchPosition = BinCatches }),
        });
        var bubble = it.Child("Thought").At(ServingX + 230, 330).Picture("trip/diner/bubble").Touchable()
            .AnswersTap("games/pop").Off();
        var thought = Egg(bubble.Child("Pan").At(0, 34), 0.5f, lies: false);
        // Egg leaves its egg switched off. This one is switched on at once, and the bubble around
        // it decides whether it is seen.
        thought.Object.SetActive(true);
        var turn = bubble.Child("Turn").At(104, 116).Picture("trip/diner/turn");

        // The phase, the bowl and the cook have to share one DinerCookingEgg: the bowl reserves it
        // and starts it, and the cook flips that same egg.
        return kitchen.Add(new DinerCookingPhase
        {
            Sounds = bank, tutorial = tutorial, room = it, tableDistance = TableX, servingPosition = ServingX,
            cookingEgg = egg, thoughtBubble = bubble, thoughtEgg = thought, TurnSign = turn,
            eggBowl = bowl.Add(new DinerEggBowl
            {
                crackedEgg = cracked, cookingEgg = egg, hint = Hint(it, "crack", -900, 60), Sounds = bank,
            }),
            quenby = cook.Add(new DinerQuenby
            {
                Walker = cook.Get<Walker>()!, cookingEgg = egg, idlePosition = CookX, cookPosition = -480, offPosition = -1300,
            }),
            dinerCustomers =
            [
                Customer("Bramwick", wantsOverEasy: false, waiting: 866, atTable: -660),
                Customer("Odrey", wantsOverEasy: true, waiting: 614, atTable: -220),
                Customer("Zorla", wantsOverEasy: false, waiting: 362, atTable: 220),
                Customer("Kelto", wantsOverEasy: true, waiting: ServingX, atTable: 660),
            ],
        });

        // Makes a guest, a glass and a plate. Guest and plate both start at Outside and are later
        // sent to the same x, which works because their layers share the room's coordinates. The
        // glass stands at the table from the start, 194 to the right of the plate's last place:
        // for Bramwick the plate ends at 1388 and the glass is at 1582.
        DinerCustomer Customer(string name, bool wantsOverEasy, float waiting, float atTable)
        {
            var guest = Person(guests, name, Outside, bank);
            glasses.Child("Glass").At(TableX + atTable + 194, -218).Picture("library/kitchen/glass").Scaled(0.5f)
                .With<ContactShadow>();
            var plate = plates.Child("Plate").At(Outside, PlateLine).Scaled(PlateSize).Picture("trip/diner/plate")
                .With<ContactShadow>(it => it.IsFlat = true).Touchable().With<DropTarget>();
            return guest.Add(new DinerCustomer
            {
                CustomerName = name, WantOverEasy = wantsOverEasy, Walker = guest.Get<Walker>()!, WaitingX = waiting,
                FinalX = TableX + atTable, Plate = plate.Add(new DinerPlate { egg = Egg(plate.Child("Food").At(0, 12), 0.66f) }),
            });
        }
    }

    /// <summary>The counter hides all below the chest.</summary>
    static SceneObject Person(SceneObject room, string name, float x, DinerSoundBank bank)
    {
        var it = room.Child(name).Figure(name).Touchable().With<Walker>()
            .With(new Talker { IsSpeaking = () => bank.Speaks(name) })
            .With(new Ticklish { Who = name });
        it.Transform.Pivot = new(0.5f, 0);
        // With the pivot at the feet, 30 % of the height goes below the counter's top: a figure
        // 1000 high would stand at -396. Walks keep this height, as they change only x.
        return it.At(x, CounterTop - it.Transform.Height * 0.3f);
    }

    /// <summary>
    /// Starts switched off, since DinerHint.Show turns it on, and only the first time.
    /// </summary>
    static DinerHint Hint(SceneObject room, string picture, float x, float y) =>
        room.Child("Hint").At(x, y).Picture("trip/diner/hint-" + picture).Off().Add(new DinerHint());

    /// <param name="lies">Seen from the side, as on a plate.</param>
    static DinerEgg Egg(SceneObject place, float size, bool lies = true)
    {
        // The size and the squashing to 56 % sit on this parent, because DinerEgg turns its own
        // transform and DinerPlate shrinks it to nothing. The leap of a flip is squashed too: on
        // the griddle the height scale is 0.75 * 0.56 = 0.42, so 260 becomes about 109.
        var flat = place.Child("Flat");
        flat.Transform.LocalScale = new(size, lies ? size * 0.56f : size, 1);
        var it = flat.Child("Egg").Off();
        it.Child("White").Picture("trip/diner/egg-white", out var white);
        it.Child("Yolk").At(4, 4).Picture("trip/diner/yolk", out var yolk);
        return it.Add(new DinerEgg { eggWhite = white, eggYolk = yolk });
    }
}
