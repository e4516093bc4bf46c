/*
 * Assembles the map screen as one object tree and wires its controllers together. Build adds the
 * sun and hills, then the land, the air, Zorla and the side arrows, and hands most of them to
 * ScrollingMapController, which turns the ring and moves them. MapSceneController receives the
 * fade of the air. The helpers run before the controllers are set up, because their results are
 * captured there.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the map: a sky with far hills that stand still, and before them the land with its three locations.</summary>
public static class MapScene
{
    const string Sky = "#74c8f2";

    public static void Build(SceneObject root)
    {
        root.Child("Camera").With<Camera>(camera => camera.Background = "#fdf3d8");
        var screen = root.Child("Map").With<Canvas>();

        var sun = MapSky.AddSun(screen);
        var hills = MapSky.AddHills(screen);
        // Buildings are entered by way of the layer above, never by a finger of their own.
        var land = screen.Child("Land").With<CanvasGroup>(group => group.BlocksTouch = false);
        var air = MapSky.AddAir(screen);
        var zorla = AddZorla(screen);
        var arrows = AddArrows(screen);
        screen.Child("Switch Off").At(Anchor.TopRight, -30, -26)
            .Picture("ui/button/quit", image => image.SortingOrder = MapOrder.Buttons)
            .Scaled(0.7f).With<ButtonController>().With<QuitApplicationButton>();
        screen.Child("Star Burst Click").Emits(ParticleLook.StarBurst, startsAtOnce: false).With<PlayParticleOnCursor>();
        // ScrollingMapController hears the finger through this EventTrigger, and MapSelect
        // switches the object off while a location is being entered.
        var touch = screen.Child("Touch").Stretched().Touchable().With<EventTrigger>();
        touch.Get<Image>()!.SortingOrder = MapOrder.Touch;
        touch.With<TouchGreeting>(it =>
        {
            it.friends = screen;
            // Buildings answer in their own way, when they are entered.
            it.Answers = thing => thing.SortingOrder is > MapOrder.Buildings and < MapOrder.Touch || thing.Object == sun;
        });

        screen.With<ScrollingMapController>(map =>
        {
            map.skyColor = Sky;
            map.scrollingTriggers = touch.Get<EventTrigger>();
            map.SceneContainer = map.framesContainer = land;
            // The order is that of the ring: a forward turn adds one to the index, so Home leads
            // to Playground and Playground to School.
            map.frames = [AddFrame(land, MapPlaces.Home), AddFrame(land, MapPlaces.Playground), AddFrame(land, MapPlaces.School)];
            map.centeredPosition = AddSlot(land, 0);
            // The nearest slot comes first, because Measure divides the finger's way by the
            // distance from the centre to entry 0.
            map.positionsRight = [AddSlot(land, 1), AddSlot(land, 2)];
            map.positionsLeft = [AddSlot(land, -1), AddSlot(land, -2)];
            map._SunTransform = sun;
            map._BgHills = hills;
            map._ZorlaObject = zorla;
            map._SideArrows = arrows;
            map._SideArrowAlpha = 0.85f;
        });
        screen.With<KeyboardGuide>();
        var sounds = root.Child("Sounds");
        sounds.Sound("app/sfxSwipe", ScrollingMapController.Turning);
        sounds.With<MapSoundBank>(bank => bank.mapPlaceOpens = sounds.Child("Place Opens").With<AudioSourceController>()
            .Add<AudioSource>(source => source.Clip = Resources.Sound("app/sfxSparkle")));
        root.Child("Controller").With<MapSceneController>(it =>
        {
            it.menuConfiguration = new(displayBackButton: false, displayConfigButton: true, displayMapDownloadsButton: true);
            it.introduction = it.Object.Add<IntroductionController>();
            it.transition = air;
        });
    }

    static SceneObject AddSlot(SceneObject land, int place) =>
        land.Child($"Slot {place}").At(place * MapGround.Spacing, -MapPlace.Heart);

    static SceneObject AddFrame(SceneObject land, Blueprint place)
    {
        var frame = place.Make();
        // The map's signals carry object names, and MapSoundBank compares them letter by letter; a
        // name it does not know gets a warning in the log and no ambience.
        frame.Name = place.Name;
        frame.SetParent(land, keepWorld: false);
        return frame;
    }

    static MapZorla AddZorla(SceneObject screen)
    {
        var zorla = screen.Child("Zorla");
        // The drawing looks to the right; on the map she looks to the left unless she is mirrored.
        var figure = zorla.Child("Figure").Figure("Zorla", "");
        figure.Transform.Pivot = new(0.5f, 0);
        // For a ride to the right SetUpFor gives the parent an x scale of -s; times this -1 that
        // is s, so the drawing shows unmirrored.
        figure.At(0, 0).Transform.LocalScale = new(-1, 1, 1);
        var bike = zorla.Put("Bike", "map/bike", 0, 12, MapOrder.Zorla - 1).Off();
        bike.Transform.LocalScale = new(-1, 1, 1);
        // The 2.6 seconds are shared out by length: a segment that is a quarter of the path takes
        // 0.65.
        return zorla.Add<MapZorla>(it => (it._TotalTravelTime, it._ParkedBike, it._ParkingDistance) = (2.6f, bike, 146));
    }

    static CanvasGroup AddArrows(SceneObject screen)
    {
        var arrows = screen.Child("ArrowContainer").Stretched();
        arrows.Child("Left").At(Anchor.Left, 40, 0).Picture("map/arrow-left", Raise).Scaled(0.6f);
        arrows.Child("Right").At(Anchor.Right, -40, 0).Picture("map/arrow-right", Raise).Scaled(0.6f);
        // Invisible until ScrollingMapController fades them in, and never a target themselves: a
        // touch on an arrow is judged by TapRegistered, which turns the ring in the outer fifths
        // of the screen.
        return arrows.Add<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));

        static void Raise(Image image) => image.SortingOrder = MapOrder.Arrows;
    }
}
