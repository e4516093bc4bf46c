using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds the map: a sky with far hills that stand still, and before them the land with its three locations.</summary>
public static class MapScene
{
    const string Sky = "#74c8f2";
    const string Hills = "#a6db9c";
    const float Width = 2048;

    /// <summary>Where the sun waits, seen from the upper edge of the screen.</summary>
    const float SunBehindHills = -760;

    public static void Build(SceneObject root)
    {
        root.Child("Camera").With<Camera>(camera => camera.Background = "#fdf3d8");
        var screen = root.Child("Map").With<Canvas>();

        var sky = screen.Child("Sky").At(Anchor.Top);
        screen.Child("Horizon").At(0, 60).Sized(Width, 620).Picture("map/horizon");
        var sun = sky.Child("Sun").At(640, SunBehindHills).Picture("map/sun").Scaled(0.62f);
        var clouds = AddClouds(screen);
        var hills = AddHills(screen);

        // Buildings are entered by way of the layer above, never by a finger of their own.
        var land = screen.Child("Land").With<CanvasGroup>(group => group.BlocksTouch = false);
        var zorla = AddZorla(screen);
        var arrows = AddArrows(screen);
        screen.Child("Star Burst Click").Emits(ParticleLook.StarBurst, startsAtOnce: false).With<PlayParticleOnCursor>();
        var touch = screen.Child("Touch").Stretched().Touchable().With<EventTrigger>();
        touch.Get<Image>()!.SortingOrder = MapOrder.Touch;

        screen.With<ScrollingMapController>(map =>
        {
            map.skyColor = Sky;
            map.scrollingTriggers = touch.Get<EventTrigger>();
            map.SceneContainer = map.framesContainer = land;
            map.frames = [AddFrame(land, MapPlaces.Home), AddFrame(land, MapPlaces.Playground), AddFrame(land, MapPlaces.School)];
            map.centeredPosition = AddSlot(land, 0);
            map.positionsRight = [AddSlot(land, 1), AddSlot(land, 2)];
            map.positionsLeft = [AddSlot(land, -1), AddSlot(land, -2)];
            map._SunTransform = sun;
            map._BgHills = hills;
            map._ZorlaObject = zorla;
            map._SideArrows = arrows;
            map._SideArrowAlpha = 0.85f;
        });
        root.Child("Sounds").With<MapSoundBank>();
        root.Child("Controller").With<MapSceneController>(it =>
        {
            it.menuConfiguration = new(displayBackButton: false);
            it.introduction = it.Object.Add<IntroductionController>();
            it.transition = clouds.Get<Transition>();
        });
    }

    static SceneObject AddSlot(SceneObject land, int place) =>
        land.Child($"Slot {place}").At(place * MapGround.Spacing, -MapPlace.Heart);

    static SceneObject AddFrame(SceneObject land, Blueprint place)
    {
        var frame = place.Make();
        frame.Name = place.Name;
        frame.SetParent(land, keepWorld: false);
        return frame;
    }

    static SceneObject AddClouds(SceneObject screen)
    {
        var clouds = screen.Child("Clouds").At(0, 400).With<CanvasGroup>().With<FadeTransition>();
        clouds.With<AutoParalaxLayer>(layer =>
        {
            layer._Speed = 9;
            layer._HorizontalMaxDistance = 1800;
            for (var i = 1; i <= 4; i++)
            {
                var part = clouds.Child($"Cloud {i}").Sized(1000, 200);
                part.Child("Cloud").At(0, 60 * (i % 2) - 40).Picture($"map/cloud-{(i - 1) % 3 + 1}").Scaled(0.5f + 0.1f * (i % 3));
                layer._Elements.Add(part);
            }
        });
        return clouds;
    }

    static ParallaxLayer AddHills(SceneObject screen)
    {
        screen.Child("Meadows").At(Anchor.Bottom).Sized(Width, 420).Plain(Hills);
        var hills = screen.Child("Hills").At(0, 20);
        return hills.Add<ParallaxLayer>(layer =>
        {
            layer._Speed = 260;
            layer._HorizontalMaxDistance = 2047;
            for (var i = 1; i <= 4; i++)
                layer._Elements.Add(hills.Child($"Hills {i}").Picture($"map/hills-{i}"));
        });
    }

    static MapZorla AddZorla(SceneObject screen)
    {
        var zorla = screen.Child("Zorla");
        // The drawing looks to the right; on the map she looks to the left unless she is mirrored.
        var figure = zorla.Child("Figure").Figure("Zorla", "Zorla_Riding");
        figure.Transform.Pivot = new(0.5f, 0);
        figure.At(0, 0).Transform.LocalScale = new(-1, 1, 1);
        return zorla.Add<MapZorla>(it => it._TotalTravelTime = 2.6f);
    }

    static CanvasGroup AddArrows(SceneObject screen)
    {
        var arrows = screen.Child("ArrowContainer").Stretched();
        arrows.Child("Left").At(Anchor.Left, 40, 0).Picture("map/arrow-left", Raise).Scaled(0.6f);
        arrows.Child("Right").At(Anchor.Right, -40, 0).Picture("map/arrow-right", Raise).Scaled(0.6f);
        return arrows.Add<CanvasGroup>(group => (group.Alpha, group.BlocksTouch) = (0, false));

        static void Raise(Image image) => image.SortingOrder = MapOrder.Arrows;
    }
}
