/*
 * Builds the car wash as a tree of scene objects and hands those that take part to a
 * HobbardGarageWashPhase. InTheWash lays down wall, things behind, car and front in that order,
 * and later children lie over earlier ones, so the tools pass in front of the car. Soap, Roller,
 * Cloth and the shower each hang a Station in the front layer and are given the same
 * HobbardGarageWashCar, so their work adds up on one car. The start button is wired last, because
 * its handler calls the finished phase.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>The car wash. The car stays where it is, and everything passes it.</summary>
sealed partial class GarageBuilder
{
    /// <summary>
    /// The car stands on this height with its lower edge; the start button is placed from it, at
    /// -430 + 250 = -180.
    /// </summary>
    const float WashFloor = -430;
    const float WashCarAt = -200;

    // The way through the wash.
    const float SoapAt = 1250;
    /// <summary>
    /// The places rise from soap to shower, in the order in which the stations are listed for the
    /// phase, with 800, 850 and 800 units between them.
    /// </summary>
    const float RollerAt = 2050;
    const float ClothAt = 2900;
    const float ShowerAt = 3700;
    const float WashEnd = 4400;
    /// <summary>
    /// This lies 900 beyond the end of the wash and also sets the length of the wall: its right end
    /// is 5300 * 0.2 + 1024 = 2084, where 1024 is half the view's width. Moving the stop by 100
    /// moves that end by 20.
    /// </summary>
    const float StopAt = 5300;

    /// <summary>Under the beam from which everything hangs.</summary>
    const float BeamHeight = 506;

    /// <summary>Where foam sits on the car, in the order in which it comes. No face hides behind it.</summary>
    static readonly Vector2[] FoamPlaces =
    [
        new(0, 220), new(-190, 190), new(200, 200), new(-60, 540), new(-340, 230), new(350, 230), new(90, 170), new(120, 530),
        new(-100, 250), new(-270, 160), new(290, 150), new(-210, 480), new(-420, 170), new(420, 180), new(250, 430), new(10, 120),
    ];

    static readonly ParticleLook FoamSpray = ParticleLook.SoapBubbles with
    {
        Cells = [6, 6, 3],
        Colours = [Colour.White, "#e9f7fd"],
        Rate = 60,
        Area = new(170, 4),
        Direction = -90,
        Spread = 24,
        Speed = (500, 800),
        Gravity = 300,
        Life = (0.4f, 0.7f),
        Size = (30, 80),
        Sway = 0,
    };

    /// <summary>
    /// Burst at 0 with a rate and IsEndless turns the single splash into a steady flow that runs
    /// until it is stopped.
    /// </summary>
    static readonly ParticleLook Water = ParticleLook.Splash with
    {
        Colours = ["#8fd3f4", "#bfe9fb", "#ffffff"],
        Burst = 0,
        Rate = 200,
        IsEndless = true,
        Area = new(560, 4),
        Direction = -90,
        Spread = 8,
        Speed = (700, 1000),
        Gravity = 900,
        Life = (0.6f, 0.8f),
        Size = (24, 60),
    };

    /// <summary>
    /// The area is 300 high, not a thin line as for the water, so the drops come from along the
    /// brush and not from one edge of it.
    /// </summary>
    static readonly ParticleLook DirtyDrops = ParticleLook.Splash with
    {
        Colours = ["#7a5233", "#a97a5e", "#bfe9fb"],
        Burst = 0,
        Rate = 26,
        IsEndless = true,
        Area = new(160, 300),
        Speed = (150, 420),
        Gravity = 1200,
        Size = (14, 34),
    };

    HobbardGarageWashPhase InTheWash(SceneObject it)
    {
        // It grows from its upper part, where the soap comes from.
        var view = it.Child("View").Sized(2048, 1152);
        view.Transform.Pivot = new(0.5f, 0.92f);
        // The pivot is 0.92 - 0.5 = 0.42 of the height above the middle, so the view is moved up
        // by 0.42 * 1152, about 484, to stay where it was. Change both numbers together.
        view.At(0, 0.42f * 1152);
        var wall = view.Child("Wall");
        Strip(wall, "garage/wash-back", LeftEnd, StopAt * 0.2f + 1024, 576);
        // The bubbles hang from the place and not from the view, so they keep their size while the
        // view grows.
        var bubbles = it.Child("Finger Bubbles").Emits(ParticleLook.SoapBubbles, startsAtOnce: false);
        wall.Child("Touch").Sized(4 * 2048, 1152).Touchable()
            .With(new HobbardGarageBubbleTap { Sounds = sounds, bubbleSystem = bubbles.Get<Particles>()! });

        var behind = view.Child("Behind");
        Outside(behind.Child("Outside").At(WashEnd, 0));
        behind.Child("Post").At(WashEnd, 0).Sized(90, 1800).Plain("#3f8fd8");
        var start = behind.Child("Start").At(560, WashFloor + 250).Picture("garage/wash-start").Touchable();
        // The three lamps share one parent that starts off, so the phase can light them with a
        // single switch.
        var lamps = start.Child("Lamps").Off();
        foreach (var x in new[] { -80, 0, 80 })
            lamps.Child("Lamp").At(x, 126).Picture("garage/wash-light");
        var car = WashCar(view);

        var front = view.Child("Front");
        Strip(front, "garage/wash-front", WashEnd - 3 * PictureWidth, WashEnd, 576);
        var shower = Station(front, "Shower", ShowerAt, BeamHeight - 75, "garage/shower", out var showerLight);
        var water = shower.Child("Water").At(0, -60).Emits(Water, startsAtOnce: false).Get<Particles>()!;
        // The shower was made above and is handed over by itself; the three tools to play with are
        // made here, from left to right.
        var phase = it.Add(new HobbardGarageWashPhase
        {
            phase = HobbardGaragePhase.Phases.Wash, tutorial = tutorial, Sounds = sounds, View = view, background = wall,
            foreground = [behind, front],
            car = car, controlMachine = start, washLight = lamps,
            Stations = [Soap(front, car), Roller(front, car), Cloth(front, car)],
            Shower = shower.Add(new HobbardGarageShower
            {
                Sounds = sounds, washCar = car, washLight = showerLight, Water = water,
            }),
            carStartDrivingLocation = front.Child("Way Out").At(WashEnd - 300, 0),
            carEndLocation = front.Child("End").At(StopAt, 0),
        });
        // The button answers when the finger comes down, without waiting for it to be lifted.
        start.With<EventTrigger>(trigger => trigger.On(PointerKind.Down, _ =>
        {
            PressAnimation.SquashAndStretch(start);
            Burst.At(start);
            sounds.PlayTapped();
            phase.StartWashing();
        }));
        return phase;
    }

    HobbardGarageWashCar WashCar(SceneObject view)
    {
        var it = view.Child("Car").At(WashCarAt, WashFloor).Scaled(0.9f);
        // With the pivot at the lower middle, the scale of 0.9 shrinks the car towards the floor
        // and its wheels stay on it.
        it.Transform.Pivot = new(0.5f, 0);
        var vehicle = new Vehicle(it, "Car", "Kelto", "Zorla", "Odrey", "Bramwick");
        it.With(vehicle).Touchable().AnswersTap("games/horn");
        foreach (var friend in vehicle.Riders)
            friend.Object.With(Speaks(friend.Character));
        var mud = vehicle.Front.Child("Mud").At(Anchor.Bottom).Picture("garage/mud", out var picture);
        // Mud and foam are children of the car's front, so they move with it. The puffs come in
        // three sizes in turn: places 0, 1 and 2 get 0.42, 0.47 and 0.52, and place 3 begins again
        // at 0.42. The scale sits on the outer object, which leaves the puff's own scale free.
        return it.Add(new HobbardGarageWashCar
        {
            Vehicle = vehicle, mud = mud.Add(new HobbardGarageCarMud { Picture = picture }),
            Foam = [.. FoamPlaces.Select((place, i) => vehicle.Front.Child("Foam").At(Anchor.Bottom, place.X, place.Y)
                .Scaled(0.42f + i % 3 * 0.05f).Child("Puff").Picture("garage/foam").Off())],
        });
    }

    HobbardGarageSoapDispenser Soap(SceneObject front, HobbardGarageWashCar car)
    {
        var it = Station(front, "Soap", SoapAt, BeamHeight - 200, "garage/sprayer", out var light).Touchable();
        var spray = it.Child("Spray").At(0, -190).Emits(FoamSpray, startsAtOnce: false);
        return it.Add(new HobbardGarageSoapDispenser
        {
            Sounds = sounds, washCar = car, washLight = light, bubbleParticles = spray.Get<Particles>()!,
        });
    }

    HobbardGarageRoller Roller(SceneObject front, HobbardGarageWashCar car)
    {
        var arm = Arm(front, RollerAt);
        // No picture is given, since it belongs to the brush inside; the station therefore needs a
        // size of its own to be touched.
        var it = Station(front, "Roller", RollerAt, -90, null, out var light).Sized(260, 640).Touchable();
        var brush = it.Child("Brush").Picture("garage/roller");
        var drops = it.Child("Drops").Emits(DirtyDrops, startsAtOnce: false).Get<Particles>()!;
        // The arm ends 30 below the roller's upper edge, which is at 640 / 2 = 320. It was made
        // before the roller, so its end is hidden behind it.
        arm.With<StretchesTo>(stretch => stretch.Target = it.Child("Top").At(0, 290));
        return it.Add(new HobbardGarageRoller
        {
            Sounds = sounds, washCar = car, washLight = light, Side = Side(it), Brush = brush, Drops = drops,
        });
    }

    HobbardGarageClothBase Cloth(SceneObject front, HobbardGarageWashCar car)
    {
        var arm = Arm(front, ClothAt);
        var it = Station(front, "Cloth", ClothAt, -40, "garage/cloth", out var light).Touchable();
        arm.With<StretchesTo>(stretch => stretch.Target = it.Child("Top").At(0, 80));
        return it.Add(new HobbardGarageClothBase { Sounds = sounds, washCar = car, washLight = light, Side = Side(it) });
    }

    /// <summary>To there a hand shows how it is drawn.</summary>
    static SceneObject Side(SceneObject tool)
    {
        // The place is read once, and the mark is a sibling of the tool, so it stays put while the
        // tool is dragged. For the roller it is at 2050 - 260 = 1790.
        var place = tool.Transform.Anchored;
        return tool.Parent!.Child("Side").At(place.X - 260, place.Y);
    }

    static SceneObject Arm(SceneObject front, float x) => front.Child("Arm").At(x, BeamHeight).Sized(40, 10).Plain("#5a4a72", 18);

    /// <summary>Something that hangs from the beam, under a light of its own.</summary>
    static SceneObject Station(SceneObject front, string name, float x, float y, string? picture, out SceneObject light)
    {
        var it = front.Child(name).At(x, y);
        if (picture != null)
            it.Picture(picture);
        // Socket and light are children of the front and not of the tool, so they stay on the beam
        // when the tool moves. A radius of 38 makes the 76 wide socket round.
        front.Child("Socket").At(x, BeamHeight + 36).Sized(76, 76).Plain("#5a4a72", 38);
        light = front.Child("Light").At(x, BeamHeight + 36).Picture("garage/wash-light").Off();
        return it;
    }

    /// <summary>The sun shines where the wash ends.</summary>
    static void Outside(SceneObject it)
    {
        var sky = it.Child("Sky").Plain("#bfe6f7");
        // With its pivot on the left edge, the sky begins exactly where the wash ends; from its
        // middle, half of its 3000 would reach back into the wash.
        sky.Transform.Pivot = new(0, 0.5f);
        sky.Sized(3000, 1800).At(0, 0);
        it.Child("Sun").At(900, 380).Picture("library/nature/sun").Scaled(0.8f);
        foreach (var (picture, top) in new[] { ("garage/hills", 100f), ("garage/near", -60f), ("garage/road", RoadTop) })
            Strip(it, picture, 0, 2500, top);
        Stand(it, "plants/tree", 420, RoadTop, 0.9f);
        Stand(it, "plants/apple-tree", 1500, RoadTop, 0.9f);
    }
}
