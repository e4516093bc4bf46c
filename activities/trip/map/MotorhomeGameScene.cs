/*
 * Builds the trip's scene from code: a dark cover, the sounds, the tutorial, the map, both airport
 * views and the end screen. Build makes the sound bank and the tutorial first, because later steps
 * are handed them. AddMap places the signs, lays the road as a spline and gives stops, road and
 * motor-home to one MotorhomeMiniGameList, which answers where the journey goes on. Places are
 * written in pixels from the map's upper left and turned here into units from its centre with y
 * upward, by 1024 and 576.
 */
using System.Numerics;
using Engine;
using QUIB.Activities.Motorhome.Camp;
using QUIB.Activities.Motorhome.Canyon;
using QUIB.Activities.Motorhome.City;
using QUIB.Activities.Motorhome.Diner;
using QUIB.Activities.Motorhome.Film;
using QUIB.Activities.Motorhome.Mud;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>The trip's own scene: the airport where it begins, the map that leads to its stops, and the flight home.</summary>
public static class MotorhomeGameScene
{
    public const string Name = "MotorhomeGame";

    const float ButtonSize = 0.64f;
    const float TokenSize = 0.17f;

    /// <summary>
    /// From the airport past four stops and back, each leg with two places in between, in pixels of the map from its upper left.
    /// </summary>
    static readonly Vector2[] Way =
    [
        new(170, 930), new(123, 695), new(184, 495),
        new(330, 400), new(492, 365), new(632, 321),
        new(800, 300), new(964, 326), new(1099, 374),
        new(1270, 400), new(1509, 401), new(1708, 439),
        new(1780, 560), new(1290, 870), new(720, 890),
        new(300, 1010),
    ];

    /// <summary>
    /// Goes with Way: three gaps between points for each leg, so 5 legs need 5 * 3 + 1 = 16 points.
    /// A new stop needs three more points and one more leg.
    /// </summary>
    const int Legs = 5;

    public static void Build(SceneObject root)
    {
        var leader = root.Child("Trip");
        leader.Tag = "SceneController";
        // Starts unseen and lets taps through; MotorhomeSceneController changes both when it
        // fades. Night is touchable, so that there is something to catch taps once the group
        // blocks them.
        leader.Child("Dark").With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Black))
            .With(out CanvasGroup dark, group => (group.Alpha, group.BlocksTouch) = (0, false)).Child("Night").Stretched()
                .Plain("#3a2b33").Touchable();
        leader.With(new MotorhomeSceneController { Dark = dark }).With<MotorhomeGameController>();
        var sounds = root.Child("Sounds");
        // The bank takes its object in the constructor because its field initialisers already
        // create the sources there, before Add runs.
        var bank = sounds.Add(new MotorhomeSoundbank(sounds));
        var tutorial = Tutorial.AddTo(root);
        AddMap(root, tutorial);
        AirportView.AddIntro(root, bank, tutorial);
        AirportView.AddOutro(root, bank, tutorial);
        EndScreen.AddTo(root);
    }

    static void AddMap(SceneObject root, Tutorial tutorial)
    {
        // Off at first, since the trip begins at the airport.
        var map = root.Child("MapCanvas").With<Canvas>().Off();
        map.Child("Ground").Picture("trip/map").AnswersWhereTapped("games/pop", Burst.Touch);
        // The diner's point (330, 400) becomes (-694, 176): left of the centre and above it.
        Vector3[] way = [.. Way.Select(place => new Vector3(place.X - 1024, 576 - place.Y, 0))];

        Dictionary<string, MapTick> others = new()
        {
            [TripCityScene.Name] = PlainStop(map, TripCityScene.Name, "city", new(640, 640), new(455, 620), new(210, 260)),
            [TripFilmScene.Name] = PlainStop(map, TripFilmScene.Name, "film", new(1090, 640), new(1268, 637), new(185, 215)),
        };
        // The order must follow the road. A drive to an unvisited stop only resumes the road for
        // its next leg, whichever stop was tapped, and NextPlace takes the first active stop in
        // this list that is unvisited.
        List<MotorhomeSceneButton> stops =
        [
            Stop(map, TripDinerScene.Name, "diner", new(452, 232), new(295, 228), new(210, 190)),
            Stop(map, TripCanyonScene.Name, "canyon", new(1040, 178), new(765, 160), new(400, 230)),
            Stop(map, TripMudScene.Name, "mud", new(1552, 232), new(1300, 205), new(340, 220)),
            Stop(map, TripCampScene.Name, "camp", new(1862, 316), new(1710, 325), new(140, 120)),
        ];
        // Only the diner can be chosen at the beginning. NextPlace passes over stops that are off.
        foreach (var stop in stops.Skip(1))
            stop.Object.Off();
        // While this is off the journey goes on to a stop; once it is active, NextPlace prefers it
        // to all stops and the voices speak of the last way.
        var home = Sign(map, "OutroButton", "fly-home", new(498, 872), new(345, 880), new(150, 150)).Off();

        var road = new SequencePlayer();
        var token = map.Child("Motorhome").Scaled(TokenSize);
        var vehicle = token.Add(new Vehicle(token, "Motorhome", "Kelto", "Zorla", "Odrey", "Bramwick"));
        // A pivot near the lower edge puts the wheels, not the middle of the picture, on the line
        // of the road.
        token.Transform.Pivot = new(0.5f, 0.1f);
        token.Transform.Position = way[0];
        var line = map.Add<Spline>(it => it.Points = way);
        // Clips lie end to end, one second each, with pauses at 0, 1, 2, 3, 4 and 5. The pause at
        // 0 keeps the motor-home at the airport until the first drive, and each Resume then covers
        // one leg.
        road.Add(new SplineTweenTrack { Clips = [.. Enumerable.Range(0, Legs).Select(leg => Leg(leg, line, token))] })
            .PauseAt([.. Enumerable.Range(0, Legs + 1).Select(at => (float)at)]);
        var list = new MotorhomeMiniGameList
        {
            MotorhomeMiniGames = stops,
            OtherPlaces = others,
            Road = road,
            Token = token.Add(new MapMotorhome { Road = road, Vehicle = vehicle }),
            OutroButton = home.Get<Button>()!,
        };
        // The player has to sit on an object of the scene, because MotorhomeSceneButton looks it
        // up by its type when a drive begins.
        map.With(road).With(list).With(new MapOnboarder { Map = list, Tutorial = tutorial });
    }

    /// <summary>Sets off gently and comes to rest at the next stop.</summary>
    static SplineTweenClip Leg(int leg, Spline road, SceneObject token)
    {
        const int Keys = 8;
        // Nine keys sample the easing, and their values are shares of the whole road. Leg 1 runs
        // from 0.2 over 0.3 at half time to 0.4, exactly where leg 2 begins, so the motor-home
        // doesn't jump between clips.
        return new()
        {
            Start = leg,
            Length = 1,
            spline = road,
            tweenTransform = token,
            curve = new([.. Enumerable.Range(0, Keys + 1).Select(key => (float)key / Keys)
                .Select(at => (at, (leg + Ease.InOutSine.At(at)) / Legs))]),
        };
    }

    /// <summary>A stop of the journey, which leads on when it has been visited.</summary>
    static MotorhomeSceneButton Stop(SceneObject map, string scene, string picture, Vector2 sign, Vector2 place, Vector2 size)
    {
        var tick = Tickable(Sign(map, scene, "stop-" + picture, sign, place, size));
        // Sits on the sign itself, which is the tick's object, so that SetVisited can show the
        // tick through checkmark.
        return tick.Object.Add(new MotorhomeSceneButton
        {
            targetScene = scene, tapMode = TapInteraction.TapRegisterMode.Button, checkmark = tick,
        });
    }

    /// <summary>A place that is always open and never counts.</summary>
    static MapTick PlainStop(SceneObject map, string scene, string picture, Vector2 sign, Vector2 place, Vector2 size)
    {
        var tick = Tickable(Sign(map, scene, "stop-" + picture, sign, place, size));
        // The plain button lacks the drive that MotorhomeSceneButton adds, so a visit here leaves
        // the road where it is.
        tick.Object.Add(new MinigameSceneButton { targetScene = scene, tapMode = TapInteraction.TapRegisterMode.Button });
        return tick;
    }

    /// <summary>Stands beside its place, which is a part of the button. All in pixels of the map.</summary>
    static SceneObject Sign(SceneObject map, string name, string picture, Vector2 sign, Vector2 place, Vector2 size)
    {
        // The action is empty because the scene buttons added to the sign do the work.
        var it = map.Child(name).At(sign.X - 1024, 576 - sign.Y).Scaled(ButtonSize).Picture("trip/" + picture)
            .OnTap(() => { }, "app/sfxUIConfirm1");
        // A child shrinks with its sign, so offset and size are divided by ButtonSize to come out
        // in map pixels. For the diner, 295 - 452 = -157 becomes about -245, and the width of 210
        // about 328.
        it.Child("Place").At((place.X - sign.X) / ButtonSize, (sign.Y - place.Y) / ButtonSize)
            .Sized(size.X / ButtonSize, size.Y / ButtonSize).Touchable();
        return it;
    }

    static MapTick Tickable(SceneObject sign) =>
        sign.Add(new MapTick { Mark = sign.Child("Tick").At(92, 92).Picture("trip/tick").Off() });
}
