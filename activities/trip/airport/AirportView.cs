/*
 * Lays out the scenery, vehicles and figures for the trip's arrival and departure, then hands them
 * to the component that plays each one. AddIntro ends by filling an AirportIntro, AddOutro an
 * AirportOutro; nothing moves until PlayIntro or PlayOutro is called on them. Both share the
 * Family order, the ground heights and the helpers View, Ground and Park. Positions set here are
 * starting points, from which those two components tween to their own targets.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>Builds the two airports, each on a canvas of its own that is off until its part of the trip comes.</summary>
static class AirportView
{
    /// <summary>Where the aeroplane stands on its wheels.</summary>
    public const float PlaneY = 203;

    /// <summary>High in the sky.</summary>
    public const float FlightY = 60;

    /// <summary>From the airport to the middle of the sky, of which the tallest window shows less than is there.</summary>
    public const float Ascent = 1350;

    const float SkyHeight = 1560;
    const float PlaneSize = 0.78f;
    const float MotorhomeSize = 0.74f;

    /// <summary>The ground, here and nearer to us.</summary>
    const float Apron = -164;

    const float Kerb = -470;

    const float CloudPitch = 800;

    /// <summary>
    /// Heights count from the middle of the sky, so the clouds pass above and below the aeroplane,
    /// which flies at 60.
    /// </summary>
    static readonly (string Picture, float Y, float Size)[] Clouds =
        [("cloud", 330, 0.9f), ("long-cloud", -250, 1.2f), ("small-cloud", 420, 1.1f), ("cloud", -230, 1.1f)];

    static readonly float[] FamilyX = [-780, -600, -375, -115];
    /// <summary>
    /// The index ties things together: window, passenger, walker, rider and FamilyX entry of one
    /// person all share it, so a new order or length must suit them all.
    /// </summary>
    static readonly string[] Family = ["Kelto", "Zorla", "Odrey", "Bramwick"];

    public static void AddIntro(SceneObject root, MotorhomeSoundbank bank, Tutorial tutorial)
    {
        var view = View(root, "Arrival");
        Ground(view);
        var far = view.Child("Far Away").At(-1150, 486).Scaled(0.13f).Picture("trip/plane").Touchable().AnswersTap("games/ding");
        var plane = view.Child("Aeroplane").At(2100, 700).Turned(-10);
        var aeroplane = plane.Add(new Aeroplane(plane));
        // The aeroplane is drawn looking right, so a negative width turns it to land leftwards.
        // Once it stands at 960, its door at 414 comes to 960 - 0.78 * 414, about 637.
        plane.Transform.LocalScale = new(-PlaneSize, PlaneSize, 1);
        var passengers = Family.Select(aeroplane.Seat).ToArray();
        view.Child("Stairs").At(466, -34).Scaled(0.745f).Picture("trip/stairs").With<ContactShadow>().Touchable()
            .AnswersTap("games/boing");
        var quenby = view.Traveller("Quenby", 1180, -250, bank);

        var motorhome = view.Child("Motorhome");
        var vehicle = motorhome.Add(new Vehicle(motorhome, "Motorhome", Family));
        Park(motorhome, -560, MotorhomeSize, 0);
        vehicle.Figure.AnimationName = "board";
        // Riders stay hidden until their walker reaches the door, or until a tap sends the
        // motor-home off early.
        foreach (var rider in vehicle.Riders)
            rider.Object.Off();
        // They start at the aeroplane's door, at the top of the stairs, and appear when their
        // passenger leaves the window.
        var family = Family.Select(who => view.Traveller(who, 600, 60, bank)).ToArray();
        foreach (var who in family)
            who.Object.Off();
        // The last three are bare marks whose positions the walkers head for, so they need the
        // same parent as the walkers. Walking times are fixed in AirportIntro: from 50 to -600 in
        // 2.6 seconds is 250 units a second, and moving a mark changes the pace.
        view.With(new AirportIntro
        {
            farPlane = far,
            plane = aeroplane,
            quenby = quenby,
            motorhome = vehicle,
            passengers = passengers,
            family = family,
            tutorial = tutorial,
            stairsFoot = view.Child("Foot of the Stairs").At(290, Apron),
            road = view.Child("Road").At(50, Kerb - 20),
            target = view.Child("Door of the Motorhome").At(-600, Kerb - 20),
        });
    }

    public static void AddOutro(SceneObject root, MotorhomeSoundbank bank, Tutorial tutorial)
    {
        var view = View(root, "Departure");
        // Holds only what sinks at take-off. The aeroplane stays outside, because it is moved to
        // its place in the sky by itself.
        var world = view.Child("World");
        // It begins a little behind the airport, or a hairline shows between them.
        world.Child("Sky").At(0, Ascent).Sized(Screen.Width, SkyHeight).Picture("trip/above")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        Ground(world);
        var clouds = world.Child("Clouds").At(0, Ascent);
        // Four clouds 800 apart, centred: -1200, -400, 400 and 1200.
        List<SceneObject> panels = [.. Clouds.Select((cloud, i) =>
            clouds.Child("Cloud").At(i * CloudPitch - 1.5f * CloudPitch, cloud.Y).Scaled(cloud.Size)
                .Picture("library/nature/" + cloud.Picture).Touchable().AnswersTap("games/pop2"))];
        var plane = view.Child("Aeroplane").At(240, PlaneY).Scaled(PlaneSize);
        var aeroplane = plane.Add(new Aeroplane(plane));
        aeroplane.Door.SetActive(true);
        aeroplane.Hull.With(out DropTarget hull, target => target.Wobbles = false);
        // The tutorial's hand points to the first who still waits, so Kelto comes first.
        var family = Family.Select((who, i) =>
        {
            var walker = view.Traveller(who, FamilyX[i], Kerb + 70, bank);
            walker.Object.With(out DragOnto drag, drag => drag.Targets = [hull])
                .With(new AirportAnimation { skeletalUI = walker.Get<SkeletonGraphic>()!, OnEnableAnim = "wave" });
            return walker.Object.Add(new AirportCharacterDrag { Drag = drag, Walker = walker });
        }).ToArray();
        var motorhome = view.Child("Motorhome");
        var vehicle = motorhome.Add(new Vehicle(motorhome, "Motorhome", "Quenby"));
        // Must come before AirportOutro starts, which remembers this x as the place to return to.
        Park(motorhome, -400, 1, -40);
        view.With(new AirportOutro
        {
            motorhome = vehicle,
            plane = aeroplane,
            family = family,
            tutorial = tutorial,
            world = world,
            clouds = clouds.Add(new PanelStrip { Panels = panels, Pitch = CloudPitch }),
            BackButton = MapButton.Corner(view).Get<Button>()!,
        });
    }

    static SceneObject View(SceneObject root, string name) => root.Child(name).With<Canvas>().Off();

    static void Ground(SceneObject view) =>
        view.Child("Airport").Picture("trip/airport").AnswersWhereTapped("games/pop", Burst.Touch);

    /// <summary>It is about to drive to the left.</summary>
    static void Park(SceneObject motorhome, float x, float size, float nearer)
    {
        // With the pivot at the bottom, the height given is where the wheels stand, whatever the
        // size.
        motorhome.Transform.Pivot = new(0.5f, 0);
        motorhome.At(x, Kerb + nearer).Transform.LocalScale = new(-size, size, 1);
        motorhome.Touchable().AnswersTap("games/horn");
    }
}
