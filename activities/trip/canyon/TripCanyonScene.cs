/*
 * Builds the scene of the canyon trip in code: an arrival view, a flight view and the game
 * controller that gets both as its phases. Build makes the sound bank first, because the people
 * and the helicopter's riders are wired to it, then both views, each on a canvas of its own that
 * is switched off at first. Both views share the landscape of sky and strips. The flight adds
 * eight panels of rocks and river with the spots where things can hide. What happens during play
 * is up to the phases; here they only get their objects.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Motorhome.Canyon.GrandCanyonHiddenSpot;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>
/// The canyon: a place where the motor-home stops and a helicopter waits, and the long way over rocks and river.
/// </summary>
public static class TripCanyonScene
{
    public const string Name = "TripCanyon";

    /// <summary>From one panel of the landscape to the next; they are a little wider.</summary>
    const float Pitch = 2048;

    /// <summary>So long is the way that nobody comes to its end, whatever has to be found.</summary>
    const int FrontPanels = 8;

    /// <summary>
    /// Counted for one panel. Over 8 panels that makes 32 cliff spots and 40 at the river, half of
    /// them in the water and half on the bank.
    /// </summary>
    const int CliffSpots = 4;
    const int RiverSpots = 5;

    /// <summary>
    /// Levels of the flight view, before Flight adds its offsets: cliff spots end up at -104 + 160
    /// = 56, those on the bank at -336 + 130 = -206, and those in the water stay at -412.
    /// </summary>
    const float Ledge = -104;
    const float Bank = -336;
    const float Water = -412;

    /// <summary>
    /// Level of the arrival view. Person goes 20 below it, to -350, and the motorhome stands 30
    /// above it, at -300.
    /// </summary>
    const float Ground = -330;

    /// <summary>From the smallest to the one who drives. The small ones walk in front.</summary>
    static readonly string[] Family = ["Kelto", "Zorla", "Odrey", "Bramwick"];

    /// <summary>
    /// The keys of the children matter to others: the tests look for "Flight" and "Canyon Arrival"
    /// by these names.
    /// </summary>
    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new GrandCanyonSoundBank(sounds));
        var game = new GrandCanyonGameController
        {
            introPhase = Arrival(root.Child("Canyon Arrival").With<Canvas>().Off(), bank),
            flyPhase = Flight(root.Child("Flight").With<Canvas>().Off(), Tutorial.AddTo(root), bank),
            mapButton = MapButton.AddTo(root).Get<MapButton>()!,
        };
        root.Child("Game").With(game);
    }

    // The arrival

    static GrandCanyonIntroPhase Arrival(SceneObject view, GrandCanyonSoundBank bank)
    {
        // The strips are not needed by the arrival phase, so they are dropped here; only the
        // flight hands them to a parallax controller.
        AddLandscape(view, out _, out _, out _);
        var ground = view.Child("Ground");
        // Two panels of sand side by side: the road is around 0, the landing place one whole panel
        // to the left of it.
        foreach (var x in new[] { -Pitch, 0 })
            ground.Child("Sand").At(x, -311).Picture("trip/canyon/ground");
        var landing = ground.Child("Landing Place").At(-Pitch, 0);
        landing.Child("Pad").At(-260, -370).Picture("trip/canyon/pad");
        var place = landing.Child("Helicopter").Scaled(0.78f);
        var helicopter = place.Add(new Vehicle(place, "Helicopter", Family));
        helicopter.Figure.AnimationName = "stand";
        foreach (var rider in helicopter.Riders)
            rider.Object.Off();
        // With the pivot in the middle of the lower edge, y = -370 is where it stands, level with
        // the pad, whatever its scale.
        place.Transform.Pivot = new(0.5f, 0);
        place.At(-330, -370).With<EyeCatcher>().Touchable().AnswersTap("games/boing");
        // Reversed, so that Bramwick is made first and Kelto last, which keeps the small ones in
        // front. These four belong to the landing place: x = 1110 there is -2048 + 1110 = -938 on
        // the ground.
        var outside = Family.Reverse().ToDictionary(who => who, who => Person(landing, who, 1110, bank));
        foreach (var who in outside.Values)
            who.IdleAnimation = "happy";

        // The motorhome has a parent of its own, and the phase gets both: one can be moved without
        // changing the place of the other.
        var container = ground.Child("Road");
        var motorhome = container.Child("Motorhome");
        var vehicle = motorhome.Add(new Vehicle(motorhome, "Motorhome", Family));
        motorhome.Transform.Pivot = new(0.5f, 0);
        // The negative x scale mirrors the motorhome. It begins at 1560, beyond the right edge of
        // a panel, which ends at 1024.
        motorhome.At(1560, Ground + 30).Transform.LocalScale = new(-0.74f, 0.74f, 1);
        motorhome.Touchable().AnswersTap("games/horn");
        // A second set of the same four, beside the road and hidden at first. The phase gets both
        // sets, so each person exists twice and the two must not be mixed up.
        var inside = Family.Reverse().ToDictionary(who => who, who => Person(ground, who, -310, bank));
        foreach (var who in inside.Values)
            who.Object.Off();
        ground.Child("Great Rock").At(-Pitch / 2 + 70, -165).Picture("trip/canyon/pillar");

        return view.Add(new GrandCanyonIntroPhase
        {
            ground = ground,
            helicopter = helicopter,
            motorhomeContainer = container,
            motorhome = vehicle,
            zorlaMotorhome = inside["Zorla"],
            keltoMotorhome = inside["Kelto"],
            odreyMotorhome = inside["Odrey"],
            bramwickMotorhome = inside["Bramwick"],
            zorlaOutside = outside["Zorla"],
            keltoOutside = outside["Kelto"],
            odreyOutside = outside["Odrey"],
            bramwickOutside = outside["Bramwick"],
        });
    }

    /// <summary>
    /// Puts somebody onto the ground of either place; x counts from the middle of that place, not
    /// of the view.
    /// </summary>
    static Walker Person(SceneObject place, string who, float x, GrandCanyonSoundBank bank)
    {
        var walker = place.Traveller(who, x, Ground - 20, bank);
        walker.Object.Scaled(0.8f);
        return walker;
    }

    /// <summary>The sky, and all that is far away. It answers every tap that meets nothing else.</summary>
    static void AddLandscape(SceneObject view, out PanelStrip far, out PanelStrip middle, out PanelStrip plain)
    {
        view.Child("Sky").Picture("trip/canyon/sky").AnswersWhereTapped("games/pop", Burst.Touch);
        far = Strip(view, "far", 250);
        middle = Strip(view, "middle", 210);
        plain = Strip(view, "plain", 0);
    }

    /// <summary>
    /// The picture's name is also the name of the child. Two panels, at 0 and 2048, lie edge to
    /// edge, and the strip must know the same pitch as was used to place them.
    /// </summary>
    static PanelStrip Strip(SceneObject view, string picture, float y)
    {
        var strip = view.Child(picture);
        return strip.Add(new PanelStrip
        {
            Panels = [.. new[] { 0, Pitch }.Select(x => strip.Child("Panel").At(x, y).Picture("trip/canyon/" + picture))],
            Pitch = Pitch,
        });
    }

    // The flight

    static GrandCanyonFlyPhase Flight(SceneObject view, Tutorial tutorial, GrandCanyonSoundBank bank)
    {
        AddLandscape(view, out var far, out var middle, out var plain);
        var near = view.Child("Near");
        for (var i = 0; i < FrontPanels; i++)
            near.Child("Rocks").At(i * Pitch, -296).Picture($"trip/canyon/front-{i % 3 + 1}");
        // Spots and rocks are made with the same count, so number i of both shares one x: the
        // first is at 0.5 * 2048 / 4 - 1024 = -768. The spot then moves 70 to the right for even
        // numbers and to the left for odd ones, away from the middle of its rock.
        var cliff = Spots(CliffSpots, (i, x) => Spot(near, SpotType.Cliff, x + (i % 2 == 0 ? 70 : -70), Ledge + 160));
        Spots(CliffSpots, (i, x) => near.Child("Rock").At(x, Ledge + 96).Picture($"trip/canyon/rock-{i % 3 + 1}"));
        // Even numbers lie in the water, odd ones are tourists on the bank. Both kinds go into one
        // list, so whoever needs to tell them apart has to look at HiddenSpotType.
        var river = Spots(RiverSpots, (i, x) =>
            i % 2 == 0 ? Spot(near, SpotType.River, x, Water) : Spot(near, SpotType.Tourist, x, Bank + 130));
        for (var i = 0; i < FrontPanels; i++)
            near.Child("River").At(i * Pitch, -481).Picture("trip/canyon/river");

        return view.Add(new GrandCanyonFlyPhase
        {
            hiddenObjectsBlueprintList = GrandCanyonThing.All(),
            hiddenCliffSpots = cliff,
            hiddenRiverSpots = river,
            parallaxController = view.Add(new GrandCanyonParallaxController
            {
                bgGroup = far, mgGroup = middle, fgExtraGroup = plain, fgGroup = near,
            }),
            scrollStopper = view.Child("Stopper").At(360, 0),
            scrollSlower = view.Child("Slower").At(920, 0),
            objectivePanel = Panel(view),
            helicopter = Helicopter(view, bank),
            tutorial = tutorial,
        });
    }

    /// <summary>Makes so many things on each panel of the way, evenly spread.</summary>
    static List<T> Spots<T>(int onPanel, Func<int, float, T> make) =>
        [.. Enumerable.Range(0, FrontPanels * onPanel).Select(i => make(i, (i + 0.5f) * Pitch / onPanel - Pitch / 2))];

    /// <summary>
    /// The type also gives the child its name. The spot has a size but no picture.
    /// </summary>
    static GrandCanyonHiddenSpot Spot(SceneObject near, SpotType type, float x, float y) =>
        near.Child(type.ToString()).At(x, y).Sized(220, 220).Add(new GrandCanyonHiddenSpot { HiddenSpotType = type });

    /// <summary>
    /// Three objects inside each other: the outer one has the place and takes the touch, the one
    /// below it carries the loop animation, and the craft within has the scale and the riders. So
    /// the loop does not disturb the position of the outer one.
    /// </summary>
    static GrandCanyonHelicopter Helicopter(SceneObject view, GrandCanyonSoundBank bank)
    {
        var it = view.Child("Helicopter").At(-250, 110).Sized(560, 360).Touchable();
        var loop = it.Child("Loop").With(out Animator animator,
            it => it.Add("Still", new(0)).Add("loop-de-loop", GrandCanyonHelicopter.LoopDeLoop));
        var craft = loop.Child("Craft").Scaled(0.6f);
        var vehicle = craft.Add(new Vehicle(craft, "Helicopter", Family));
        // Each rider asks the bank about its own character, so only the one whose voice is heard
        // talks.
        foreach (var rider in vehicle.Riders)
            rider.Object.With(new Talker { IsSpeaking = () => bank.Speaks(rider.Character) });
        return it.Add(new GrandCanyonHelicopter
        {
            animator = animator,
            craft = craft,
            startPoint = view.Child("Start").At(-1340, 60),
            middlePoint = view.Child("Middle").At(0, -80),
            endPoint = view.Child("End").At(1500, 300),
        });
    }

    static GrandCanyonObjectivePanel Panel(SceneObject view)
    {
        // Six slots side by side: their middles run from -2.5 * 168 = -420 to 420, and 152 wide
        // they leave gaps of 16. The extra 40 of the board is its margin.
        const float Slot = 168;
        var panel = view.Child("Panel").At(Anchor.Top).Sized(6 * Slot + 40, 190);
        panel.Transform.Pivot = new(0.5f);
        // Measured from the top edge to the middle of the panel: at a height of 190 its upper edge
        // is 112 - 95 = 17 below the top.
        panel.At(0, -112);
        panel.Child("Shadow").Stretched().At(0, -8).Plain("#3a2b3326", 70);
        panel.Child("Board").Stretched().Plain("#fffaf0", 70);
        var images = Enumerable.Range(0, 6).Select(i =>
        {
            var slot = panel.Child("Slot").At((i - 2.5f) * Slot, 0).Sized(152, 152).Plain("#ffe3bd", 76);
            slot.Child("Picture").Stretched(16).With(out Image picture, it => it.KeepsRatio = true);
            return picture;
        }).ToList();
        return panel.Add(new GrandCanyonObjectivePanel { images = images, itemDrawer = panel.Add<ItemDrawer>() });
    }
}
