/*
 * Assembles the street, the waiting Zorla and the fire engine, and hands their parts to a
 * FiretruckIntroScene, which the caller receives. The truck comes first, because the scene needs
 * Quenby and the bus component from it. Two Zorlas are made, one on the pavement and one inside
 * the truck, and the scene swaps them as she boards. The arrival starts only with
 * PlayIntroDelayed.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>Builds the street in which the fire engine fetches Zorla.</summary>
static class IntroBuilder
{
    const int Order = 10;
    const float FriendHeight = 360;

    /// <summary>Where she stands on the pavement.</summary>
    const float Pavement = -500;

    // Seen from the middle of the truck.
    const float Floor = -232;
    const float Step = -284;
    const float WheelY = -290;
    const float DoorX = 140;
    const float SeatX = 430;
    const float SeatY = -150;

    public static FiretruckIntroScene Build(SceneObject root, FiretruckGameController truck)
    {
        root.With<Canvas>(canvas => canvas.Order = Order).With(out CanvasGroup view);
        root.Child("Street").Picture("firetruck/stop").AnswersWhereTapped("games/pop", Burst.Touch);
        root.Child("Bus Stop").At(Anchor.Bottom, 900, 96).Picture("firetruck/bus-stop-sign").With<ContactShadow>();
        // Starts far to the left and rolls to busPosition, -60. The door, 140 right of the middle,
        // then stands at 80, and Zorla hops there from 660.
        var bus = Truck(root.Child("Fire Engine").At(-1900, 20), out var quenby);

        var it = root.Child("Zorla").At(660, Pavement);
        var zorla = Person(it, "Zorla", 0, 0);
        zorla.AnimationName = "happy";
        var tappable = new FiretruckZorlaIntro { Hint = new() { Type = FiretruckHintType.ZorlaIntro, Size = 1.7f } };
        // The touch area is 420 high against her 360, and hangs on the container, so it travels
        // with her. The hint attached here is the same object that the intro shows and dismisses.
        it.Child("Touch").At(0, FriendHeight / 2).Sized(320, FriendHeight + 60).Touchable().With(tappable).With(tappable.Hint)
            .AnswersTap("games/pop3", moves: it);
        var intro = new FiretruckIntroScene
        {
            Controller = truck,
            view = view,
            quenby = quenby,
            zorla = zorla,
            zorlaContainer = it,
            bus = bus.Object,
            busPosition = -60,
            schoolBus = bus,
            zorlaIntro = tappable,
        };
        root.With(intro);
        return intro;
    }

    static FiretruckSchoolBus Truck(SceneObject it, out SkeletonGraphic quenby)
    {
        // Whoever is inside shows through the door and the windows of the front.
        var body = it.Child("Body");
        body.Child("Inside").Picture("firetruck/bus-inside");
        // The inner Zorla is moved under this object once she has taken the first stair.
        var seats = body.Child("Seats");
        quenby = Person(body, "Quenby", SeatX, SeatY);
        var zorla = Person(body, "Zorla", DoorX, Step);
        // Stays off until GetIn shows her, just before the outer one disappears.
        zorla.Object.Off();
        body.Child("Front").Picture("firetruck/bus").Touchable().AnswersTap("firetruck/honk", body);
        var door = body.Child("Door").At(80, -66).Picture("firetruck/bus-door");
        it.Child("Tyres").At(-20, WheelY).Picture("firetruck/bus-tyres").With<ContactShadow>();

        // The door spot takes off the truck's own height, -500 - 20 = -520, to lie level with the
        // pavement, so the truck must be placed before this runs. The stairs rise from -284 over
        // -266 and -249 to -232. Zorla uses only their heights, but Quenby walks to the last one's
        // x as well. Wheels and places hang on the truck, not on the body, so the wobble leaves
        // them alone.
        var truck = new FiretruckSchoolBus
        {
            body = body,
            door = door,
            wheels = [Wheel(-470), Wheel(430)],
            zorla = zorla,
            zorlaParent = seats,
            InteractionPoint = it.Child("Door Spot").At(DoorX, Pavement - it.Transform.AnchoredY),
            ZorlaOther = it.Child("Step").At(DoorX, Step),
            stairMidPoint = it.Child("Stair").At(0, -266),
            stairMid2Point = it.Child("Stair").At(0, -249),
            stairFinalPoint = it.Child("Stair").At(40, Floor),
            seatPoint = it.Child("Seat").At(SeatX, SeatY),
        };
        it.With(truck);
        return truck;

        SceneObject Wheel(float x) => it.Child("Wheel").At(x, WheelY).Picture("library/vehicles/hub-wheel");
    }

    static SkeletonGraphic Person(SceneObject parent, string who, float x, float y)
    {
        var it = parent.Child(who).Sized(FriendHeight * 0.7f, FriendHeight).Figure(who, out var figure);
        // With the pivot at the bottom centre, x and y say where the feet stand.
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, y);
        return figure;
    }
}
