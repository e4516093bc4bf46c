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
    const float PlateLine = -200;

    /// <summary>Beside the screen.</summary>
    const float Outside = 1250;

    const float ServingX = 40;
    const float Size = 1.18f;

    static readonly Vector2 Griddle = new(-380, -236);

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
        root.Child("Sounds").With(it => new DinerSoundBank(it));
        var tutorial = Tutorial.AddTo(root);
        var screen = root.Child("Diner").With<Canvas>();
        var arrival = screen.Child("Arrival").Stretched().Off();
        var kitchen = screen.Child("Kitchen").Stretched().Off();
        root.Child("Game").With(new DinerGameController
        {
            introPhase = Arrive(arrival), cookingPhase = Cook(kitchen, tutorial), celebration = MinigameCelebration.AddTo(root),
        });
        MapButton.AddTo(root);
    }

    static DinerIntroPhase Arrive(SceneObject it)
    {
        it.Child("Road").Picture("trip/diner/outside").AnswersWhereTapped("games/pop", Burst.Touch);
        var bus = it.Child("Motorhome").At(-1700, -470).Scaled(0.62f);
        bus.Transform.Pivot = new(0.5f, 0);
        var motorhome = new Vehicle(bus, "Motorhome", "Kelto", "Zorla", "Odrey", "Bramwick");
        foreach (var rider in motorhome.Riders)
            rider.Object.With(Speaks(rider.Character));
        bus.With(motorhome).Touchable().AnswersTap("games/horn");
        return it.Add(new DinerIntroPhase { motorhome = motorhome, endLocation = -590 });
    }

    static DinerCookingPhase Cook(SceneObject it, Tutorial tutorial)
    {
        it.Child("Wall").Picture("trip/diner/inside").AnswersWhereTapped("games/pop", Burst.Touch);
        var guests = it.Child("Guests");
        var cook = Person(it, "Quenby", -660);
        cook.Get<SkeletonGraphic>()!.Skeleton!.Wear("tail", Skeleton.Nothing);
        it.Child("Counter").At(Anchor.Bottom).Picture("trip/diner/counter");
        var griddle = it.Child("Griddle").At(Griddle.X, Griddle.Y).Picture("trip/diner/griddle").Scaled(0.86f);
        var plates = it.Child("Plates");
        var bin = it.Child("Bin").At(-10, -800).Picture("trip/diner/bin");
        var bowl = it.Child("Bowl").At(-836, -190).Picture("trip/diner/egg-bowl").Touchable();
        var cracked = it.Child("Cracked").At(Griddle.X, Griddle.Y + 210).Picture("trip/diner/egg-cracked").Off();

        var place = it.Child("On the Griddle").At(Griddle.X, Griddle.Y + 10);
        var steam = griddle.Child("Steam").At(0, 60).Emits(SteamLook, startsAtOnce: false).Get<Particles>()!;
        var egg = place.Add(new DinerCookingEgg
        {
            egg = Egg(place, 0.8f), Steam = steam,
            trashCan = bin.Add(new DinerTrashCan { idlePosition = new(-10, -800), catchPosition = new(-10, -470) }),
        });
        var bubble = it.Child("Thought").At(ServingX + 250, 370).Picture("trip/diner/bubble").Off();
        var thought = Egg(bubble.Child("Pan").At(0, 34), 0.5f, lies: false);
        thought.Object.SetActive(true);
        var turn = bubble.Child("Turn").At(104, 116).Picture("trip/diner/turn");

        return it.Add(new DinerCookingPhase
        {
            tutorial = tutorial, cookingEgg = egg, servingPosition = ServingX, thoughtBubble = bubble, thoughtEgg = thought,
            TurnSign = turn,
            eggBowl = bowl.Add(new DinerEggBowl { crackedEgg = cracked, cookingEgg = egg }),
            quenby = cook.Add(new DinerQuenby
            {
                Walker = cook.Get<Walker>()!, cookingEgg = egg, idlePosition = -660, cookPosition = -470, offPosition = -1300,
            }),
            dinerCustomers =
            [
                Customer(guests, plates, "Bramwick", wantsOverEasy: false, waiting: 840),
                Customer(guests, plates, "Odrey", wantsOverEasy: true, waiting: 566),
                Customer(guests, plates, "Zorla", wantsOverEasy: false, waiting: 304),
                Customer(guests, plates, "Kelto", wantsOverEasy: true, waiting: ServingX),
            ],
        });
    }

    static DinerCustomer Customer(SceneObject guests, SceneObject plates, string name, bool wantsOverEasy, float waiting)
    {
        var it = Person(guests, name, Outside);
        var plate = plates.Child("Plate").At(Outside, PlateLine).Picture("trip/diner/plate").Touchable();
        return it.Add(new DinerCustomer
        {
            CustomerName = name, WantOverEasy = wantsOverEasy, Walker = it.Get<Walker>()!, WaitingX = waiting,
            Plate = plate.Add(new DinerPlate { egg = Egg(plate.Child("Food").At(0, 12), 0.6f) }),
        });
    }

    /// <summary>The counter hides all below the chest.</summary>
    static SceneObject Person(SceneObject room, string name, float x)
    {
        var it = room.Child(name).Figure(name).Touchable().With<Walker>().With(Speaks(name))
            .With(new Ticklish { Who = name, IsSpeaking = () => DinerSoundBank.Instance.IsSpeaking });
        it.Transform.Size *= Size;
        it.Transform.Pivot = new(0.5f, 0);
        return it.At(x, CounterTop - it.Transform.Height * 0.3f);
    }

    /// <param name="lies">Seen from the side, as on a plate.</param>
    static DinerEgg Egg(SceneObject place, float size, bool lies = true)
    {
        var flat = place.Child("Flat");
        flat.Transform.LocalScale = new(size, lies ? size * 0.56f : size, 1);
        var it = flat.Child("Egg").Off();
        it.Child("White").Picture("trip/diner/egg-white", out var white);
        it.Child("Yolk").At(4, 4).Picture("trip/diner/yolk", out var yolk);
        return it.Add(new DinerEgg { eggWhite = white, eggYolk = yolk });
    }

    static Talker Speaks(string who) => new() { IsSpeaking = () => DinerSoundBank.Instance.Speaks(who) };
}
