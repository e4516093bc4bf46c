/*
 * Builds three scenes of a towing story: the drive to the broken car, the hooking up, and the way
 * home with the car in tow. ToTheCar, OnTheHook and BackHome each lay out a Landscape, put
 * vehicles into it with OnWheels and return the phase component that holds the parts to play with.
 * Both drives also use Drives, which joins the layers of the land, the lights and the end of the
 * way in one truck component. The pedals are made after it, because they hold that truck.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The road to the broken car and back, and the place where that stands.</summary>
sealed partial class GarageBuilder
{
    const float PictureWidth = 2048;

    /// <summary>A little beside the screen.</summary>
    const float LeftEnd = -1100;

    /// <summary>
    /// Upper edge of the road picture. The garage and the plants stand on it too, 94 above the lane
    /// of the wheels.
    /// </summary>
    const float RoadTop = -256;

    /// <summary>Where wheels touch the road.</summary>
    const float Lane = -350;

    /// <summary>From where the truck sets off to where it stops.</summary>
    const float WayLength = 8600;

    /// <summary>
    /// Distances from where the truck sets off, not places: ToTheCar has to add its truck's own x.
    /// They must stay below WayLength to lie on the way.
    /// </summary>
    static readonly float[] Lights = [3000, 6000];
    static readonly float[] Puddles = [1500, 4200, 7300];

    // Own units of the figures, from the middle of their lower edge.
    static readonly Vector2 Pulley = new(-553, 617);
    static readonly Vector2 TowingEye = new(470, 132);

    /// <summary>
    /// No burst but an endless stream, so there is dust for as long as the emitter is left running.
    /// </summary>
    static readonly ParticleLook Dust =
        ParticleLook.DustPuff with { Burst = 0, Rate = 12, IsEndless = true, Area = new(20, 10), Direction = 160, Spread = 60 };

    static readonly string[] Houses = ["houses/house", "houses/town-house", "houses/barn", "houses/windmill", "houses/shop"];
    static readonly string[] Trees = ["plants/tree", "plants/blossom-tree", "plants/poplar", "plants/apple-tree", "plants/pine"];

    /// <summary>They watch the truck go by, and answer who taps them.</summary>
    static readonly (string Picture, string Call)[] Animals =
    [
        ("cow", "cow"), ("sheep", "sheep"), ("cat", "cat"), ("horse", "horse"), ("duckling", "duck"), ("pig", "pig"),
        ("hen", "rooster"), ("frog", "frog"),
    ];

    /// <summary>What passes by, each part at its own speed.</summary>
    sealed record Land(SceneObject World, SceneObject Background, SceneObject Hills, SceneObject Road);

    HobbardGarageDrivePhase ToTheCar(SceneObject it)
    {
        const float TruckAt = -300;
        const float Scale = 0.62f;
        var land = Landscape(it, WayLength);
        Stand(land.Road, "houses/garage", TruckAt - 420, RoadTop, 1.3f);
        // The truck starts at -300, so the lights stand at 2700 and 5700 and the end of the way is
        // at 8300.
        var lights = Lights.Select(place => TrafficLight(land.Road, TruckAt + place)).ToArray();
        var end = land.Road.Child("End").At(TruckAt + WayLength, Lane);
        // It waits 1050 beyond the end, at 9350, so the truck stops short of it.
        var car = OnWheels(land.Road, "Car", new(TruckAt + WayLength + 1050, Lane), Scale, "Kelto", "Zorla", "Odrey");
        foreach (var friend in car.Riders)
            friend.AnimationName = "wave";

        // The truck belongs to the world and not to the road, which passes by under it. The broken
        // car is on the road and so comes closer with it.
        var driver = OnWheels(land.World, "TowTruck", new(TruckAt, Lane), Scale, "Torvin");
        var truck = Drives(driver.Object, land, [driver.Figure], lights, end, front: 365, dustAt: -330);
        return it.Add(new HobbardGarageDrivePhase
        {
            phase = HobbardGaragePhase.Phases.Drive, tutorial = tutorial, Sounds = sounds, truck = truck,
            accelerateButton = GasPedal(it, truck), decelerateButton = BrakePedal(it, truck),
        });
    }

    /// <summary>
    /// Nobody drives here: a way of 0 still gives enough land to fill the screen, but no animals.
    /// </summary>
    HobbardGarageAttachPhase OnTheHook(SceneObject it)
    {
        const float TruckAt = 540;
        const float CarAt = -610;
        const float Scale = 0.8f;
        // No roof looks out above the car.
        var land = Landscape(it, 0, houses: -640);
        var truck = OnWheels(land.World, "TowTruck", new(TruckAt, Lane), Scale, "Torvin");
        // The hook drawn on the truck is taken off, because the one to drag is an object of its
        // own.
        truck.Figure.Skeleton!.Wear("hook", Skeleton.Nothing);
        var towed = OnWheels(land.World, "Car", new(CarAt, Lane), Scale, "Kelto", "Zorla", "Odrey");
        // From now on the car turns around its rear wheel. The next call moves it by as much as
        // the pivot moved, or it would jump: if the pivot were at 0.25 and the car 1000 wide, that
        // would be -0.25 * 1000 * 0.8 = -200.
        towed.Transform.Pivot = HobbardGarageCar.RearWheel;
        towed.Object.At(CarAt + (HobbardGarageCar.RearWheel.X - 0.5f) * towed.Transform.Width * Scale,
            Lane + HobbardGarageCar.RearWheel.Y * towed.Transform.Height * Scale);
        // PulledTo counts from the place the car has just been given, so this must come after the
        // move.
        var car = towed.Object.Add(new HobbardGarageCar
        {
            Shadow = LevelShadow(towed), PulledTo = towed.Transform.AnchoredX + 300,
        });

        // From the truck's own units into those of the world: 540 - 553 * 0.8 = 97.6 and -350 +
        // 617 * 0.8 = 143.6.
        var pulley = new Vector2(TruckAt, Lane) + Pulley * Scale;
        var cable = land.World.Child("Cable").At(pulley.X, pulley.Y).Picture("garage/cable");
        var hook = land.World.Child("Hook").Picture("garage/hook").Touchable().With(out DragOnto drag);
        sounds.HearTaps(hook);
        // Held at the middle of its upper edge, the hook hangs down from the end of the cable.
        hook.Transform.Pivot = new(0.5f, 1);
        hook.At(pulley.X, pulley.Y - 120);
        // The cable stays at the pulley and reaches for the hook wherever that is dragged.
        cable.With<StretchesTo>(stretch => (stretch.Target, stretch.TurnsTarget) = (hook, true));

        var eye = TowingRing(towed).Sized(190, 190).With(out DropTarget target);
        eye.With<HobbardGarageHintStars>();
        HobbardGarageHintStars.ShineFor(drag);
        target.Spot = eye.Child("Spot").At(60, 126);
        (target.Wobbles, drag.Targets) = (false, [target]);

        // A part of the truck's front, so its place is in the truck's own units and shrinks with
        // its scale.
        var winch = truck.Front.Child("Winch").At(Anchor.Bottom, -150, 240).Picture("garage/winch").Touchable();
        winch.Transform.Pivot = new(0.5f);
        return it.Add(new HobbardGarageAttachPhase
        {
            phase = HobbardGaragePhase.Phases.Attach, tutorial = tutorial, Sounds = sounds,
            cableHook = hook.Add(new HobbardGarageCableHook { Sounds = sounds, Drag = drag, Cable = cable }),
            carHook = target, car = car,
            winchHandle = winch.Add(new HobbardGarageWinchHandle { Sounds = sounds, zorlaCar = car }),
        });
    }

    /// <summary>The same way to the left, in a mirrored world.</summary>
    HobbardGarageDriveBackPhase BackHome(SceneObject it)
    {
        const float Scale = 0.56f;
        const float TruckAt = 430;
        const float CarAt = -590;
        var land = Landscape(it, WayLength);
        // With the whole world turned over, places still count upwards along the way, and what
        // stands in it faces left.
        land.World.Transform.LocalScale = new(-1, 1, 1);
        // Nothing is added as in ToTheCar: the convoy starts at 0, so distances are places
        // already.
        var lights = Lights.Select(place => TrafficLight(land.Road, place)).ToArray();
        var puddles = Puddles.Select(place => land.Road.Child("Puddle").At(place, Lane).Picture("garage/puddle")).ToArray();
        Stand(land.Road, "houses/garage", WayLength + 560, RoadTop, 1.3f);
        var end = land.Road.Child("End").At(WayLength, Lane);

        // Truck and car share this parent and so move as one. It carries the scale and the
        // vehicles get 1, which is why the sums below do without Scale.
        var convoy = land.World.Child("Convoy").At(0, Lane).Scaled(Scale);
        var towed = OnWheels(convoy, "Car", new(CarAt, 0), 1, "Kelto", "Zorla", "Odrey");
        towed.Transform.Pivot = HobbardGarageCar.RearWheel;
        // The same correction for the moved pivot as in OnTheHook, with the car already tilted as
        // it hangs on the truck.
        towed.Object.Turned(HobbardGarageCar.Tilt).At(CarAt + (HobbardGarageCar.RearWheel.X - 0.5f) * towed.Transform.Width,
            HobbardGarageCar.RearWheel.Y * towed.Transform.Height);
        LevelShadow(towed).Turned(-HobbardGarageCar.Tilt);
        // The mud is there from the start but unseen with an Alpha of 0; HobbardGarageCarMud gets
        // the picture.
        var mud = towed.Front.Child("Mud").At(Anchor.Bottom).Picture("garage/mud", out var picture, image => image.Alpha = 0);
        var truck = OnWheels(convoy, "TowTruck", new(TruckAt, 0), 1, "Torvin");
        truck.Figure.Skeleton!.Wear("hook", Skeleton.Nothing);
        // A child of the tilted car, so it is turned back by the same angle to hang upright.
        var hook = TowingRing(towed).Child("Hook").At(0, 74).Picture("garage/hook").Turned(-HobbardGarageCar.Tilt);
        // Runs from the pulley at x 430 - 553 = -123 to a point 100 above the hook.
        convoy.Child("Cable").At(TruckAt + Pulley.X, Pulley.Y).Picture("garage/cable")
            .With<StretchesTo>(cable => cable.Target = hook.Child("End").At(0, 100));
        var carMud = mud.Add(new HobbardGarageCarMud { Picture = picture });
        // The wheels on the road are at 774, 115 and -868. The first two are the truck's and have
        // no car to make dirty; the last is the towed car's rear wheel.
        foreach (var (x, dirty) in new[] { (TruckAt + 344, null), (TruckAt - 315, null), (CarAt - 278, carMud) })
            convoy.Child("Wheel").At(x, 0).With(new HobbardGarageMudSplash { Sounds = sounds, Puddles = puddles, Car = dirty });

        // Both figures go along, and the dust rises at -920, behind the car instead of behind the
        // truck.
        var driven = Drives(convoy, land, [truck.Figure, towed.Figure], lights, end, front: 575, dustAt: CarAt - 330);
        return it.Add(new HobbardGarageDriveBackPhase
        {
            phase = HobbardGaragePhase.Phases.DriveBack, tutorial = tutorial, Sounds = sounds, truck = driven,
            accelerateButton = GasPedal(it, driven), decelerateButton = BrakePedal(it, driven),
        });
    }

    /// <summary>The shadow of a car that tilts around its rear wheel, by itself: turned back by as much, it lies level.</summary>
    static SceneObject LevelShadow(Vehicle car)
    {
        var it = car.Object.Child("Shadow").Figure("Car", out var shadow, "").Stretched();
        it.MoveToBack();
        // Must be the same pivot as the car's, or turning the shadow back would also move it away
        // from the wheel.
        it.Transform.Pivot = HobbardGarageCar.RearWheel;
        // For each slot one of the two figures is emptied: the car loses its own shadow, the copy
        // all the rest. Together they look like one car. Both need the same slot names, as the
        // loop reads them from the copy.
        foreach (var slot in shadow.Skeleton!.Data.Rig.Slots)
            (slot.Name == "shadow" ? car.Figure : shadow).Skeleton!.Wear(slot.Name, Skeleton.Nothing);
        return it;
    }

    static SceneObject TowingRing(Vehicle car)
    {
        // Fixed to the car's front, the ring tilts along with the car.
        var it = car.Front.Child("Towing Eye").At(Anchor.Bottom, TowingEye.X, TowingEye.Y);
        it.Transform.Pivot = new(0.5f);
        it.Child("Ring").Picture("garage/eye");
        return it;
    }

    HobbardGarageTruck Drives(SceneObject it, Land land, SkeletonGraphic[] figures, HobbardGarageTrafficLight[] lights,
        SceneObject end, float front, float dustAt)
    {
        // Made before the truck component, which needs its particles. Its place is in the units of
        // the object that drives.
        var dust = it.Child("Dust").At(Anchor.Bottom, dustAt, 10).Emits(Dust, startsAtOnce: false);
        return it.Add(new HobbardGarageTruck
        {
            Sounds = sounds,
            road = land.Road, hills = land.Hills, background = land.Background, trafficLights = lights, destination = end,
            Figures = figures, FrontLength = front, dustParticles = dust.Get<Particles>()!,
        });
    }

    static HobbardGarageAccelerateButton GasPedal(SceneObject it, HobbardGarageTruck truck) =>
        it.Child("Gas").At(Anchor.BottomRight, -40, 24).Picture("garage/pedal-gas").Touchable()
            .Add(new HobbardGarageAccelerateButton { truck = truck });

    static HobbardGarageDecelerateButton BrakePedal(SceneObject it, HobbardGarageTruck truck) =>
        it.Child("Brake").At(Anchor.BottomLeft, 40, 24).Picture("garage/pedal-brake").Touchable()
            .Add(new HobbardGarageDecelerateButton { truck = truck });

    /// <summary>
    /// The way says how far the road will go by. The far layer is built for a fifth of it and the
    /// hills for half, each with some more to fill the screen at the end: for 8600 they reach to
    /// 2744 and 5324, the road to 10000.
    /// </summary>
    static Land Landscape(SceneObject it, float way, float houses = -900)
    {
        it.Child("Sky").Stretched().Plain("#bfe6f7").AnswersWhereTapped("games/pop", Burst.Touch);
        var world = it.Child("World");
        var far = world.Child("Far");
        Strip(far, "garage/hills", LeftEnd, way * 0.2f + 1024, 240);
        // A way of 8600 makes the limit 3768 and so gives eight clouds, at heights of 400, 340 and
        // 280 in turn.
        for (var i = 0; i * 520 < way * 0.2f + 2048; i++)
            far.Child("Cloud").At(i * 520 - 800, 400 - i % 3 * 60).Picture("library/nature/cloud").Scaled(0.5f);
        var hills = world.Child("Hills");
        Strip(hills, "garage/near", LeftEnd, way * 0.5f + 1024, 60);
        // One in three is a house, and i / 3 goes through them in order: 1, 4 and 7 give house,
        // town house and barn. The offset moves the trees as well; the first house stands at 430 +
        // houses, which is -470 by default and -210 in OnTheHook.
        for (var i = 0; i * 430 < way * 0.5f + 2048; i++)
            Stand(hills, i % 3 == 1 ? Houses[i / 3 % Houses.Length] : Trees[i % Trees.Length], i * 430 + houses, -90, 0.55f);
        var road = world.Child("Road");
        Strip(road, "garage/road", LeftEnd, way + 1400, RoadTop);
        for (var i = 0; i * 760 < way + 2600; i++)
        {
            // Bushes and larger trees take turns. Half of i counts the trees alone, so they come
            // in the order of their list.
            var (plant, size) = i % 2 == 0 ? ("plants/bush", 0.6f) : (Trees[i / 2 % Trees.Length], 0.9f);
            Stand(road, plant, i * 760 - 620, RoadTop, size);
        }
        // With a way of 0 this does not run at all. The animals stand between the plants, the
        // first at 510 between those at 140 and 900, and after eight the kinds begin again.
        for (var i = 0; i * 760 < way; i++)
        {
            var (animal, call) = Animals[i % Animals.Length];
            Stand(road, "animals/" + animal, i * 760 + 510, RoadTop - 16, 0.62f).Touchable().AnswersTap("animals/" + call);
        }
        return new(world, far, hills, road);
    }

    /// <summary>Puts a picture side by side with itself.</summary>
    static void Strip(SceneObject layer, string picture, float from, float to, float top)
    {
        // Goes on while the left edge is before the end, so the last picture reaches past it. From
        // -1100 to 2744 it takes two, at -1100 and 948.
        for (var x = from; x < to; x += PictureWidth)
        {
            var it = layer.Child("Ground").Picture(picture);
            // Held by its upper left corner, so that x is its left edge and top its upper one.
            it.Transform.Pivot = new(0, 1);
            // A little wider than their distance, or a hairline shows between them.
            it.Sized(PictureWidth + 2, it.Transform.Height).At(x, top);
        }
    }

    static SceneObject Stand(SceneObject layer, string picture, float x, float y, float scale)
    {
        var it = layer.Child(picture).Picture("library/" + picture, thing => thing.NearGround = 1).Scaled(scale);
        // Held at the middle of its lower edge, so x and y say where it touches the ground.
        it.Transform.Pivot = new(0.5f, 0);
        return it.At(x, y);
    }

    Vehicle OnWheels(SceneObject road, string name, Vector2 place, float scale, params string[] riders)
    {
        var it = road.Child(name).At(place.X, place.Y).Scaled(scale);
        // Makes the place the point between the wheels on the road. Who moves the pivot later must
        // also correct the place, as OnTheHook and BackHome do.
        it.Transform.Pivot = new(0.5f, 0);
        var vehicle = new Vehicle(it, name, riders);
        foreach (var rider in vehicle.Riders)
            rider.Object.With(Speaks(rider.Character));
        // The tow truck has a high cab for a single driver.
        if (riders is [_])
            vehicle.Riders[0].Object.Scaled(1.35f);
        it.With(vehicle).Touchable().AnswersTap("games/horn");
        return vehicle;
    }

    HobbardGarageTrafficLight TrafficLight(SceneObject road, float x)
    {
        var it = road.Child("Traffic Light").Picture("garage/traffic-light", light => light.NearGround = 1).Scaled(0.72f);
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, RoadTop - 20);
        // The light starts on green, with the lit red and amber switched off.
        return it.Add(new HobbardGarageTrafficLight
        {
            Sounds = sounds,
            redLight = Lamp("red", 240).Off(), orangeLight = Lamp("amber", 140).Off(), greenLight = Lamp("green", 40),
        });

        SceneObject Lamp(string colour, float y)
        {
            // Two pictures in one place: the dark lamp stays, and the lit one over it is returned
            // to be switched. When that is off, the dark one is seen.
            it.Child(colour).At(0, y).Picture("garage/lamp-" + colour);
            return it.Child(colour + " on").At(0, y).Picture($"garage/lamp-{colour}-on");
        }
    }
}
