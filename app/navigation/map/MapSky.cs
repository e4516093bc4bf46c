using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Builds all that is farther away than the land.</summary>
static class MapSky
{
    const string Meadow = "#a6db9c";
    const float Width = 2048;

    /// <summary>Where the sun waits behind the hills, seen from the upper edge of the screen.</summary>
    const float SunBeforeRise = -760;

    /// <summary>The height at which clouds drift, clear of all roofs.</summary>
    const float CloudHeight = 524;

    public static SceneObject AddSun(SceneObject screen)
    {
        screen.Child("Horizon").At(0, 200).Sized(Width, 320).Picture("map/horizon");
        var sun = screen.Child("Sky").At(Anchor.Top).Child("Sun").At(640, SunBeforeRise).Picture("map/sun").Scaled(0.62f);
        screen.Child("Cloud").At(-700, 330).Picture("map/cloud-1").Scaled(0.62f);
        screen.Child("Cloud").At(250, 360).Picture("map/cloud-2").Scaled(0.72f);
        return sun;
    }

    public static ParallaxLayer AddHills(SceneObject screen)
    {
        // At the first visit it is seen down to the lower edge, until the land comes up before it; later at the land's lowest places,
        // as long as that is close.
        var meadow = screen.Child("Meadow").Sized(Width, MapController.firstRun.Value ? 474 : 170).Plain(Meadow);
        meadow.Transform.Pivot = new(0.5f, 1);
        meadow.At(0, -102);
        var hills = screen.Child("Hills").At(0, 55);
        return hills.Add<ParallaxLayer>(layer =>
        {
            layer._Speed = 260;
            layer._HorizontalMaxDistance = Width;
            for (var i = 1; i <= 4; i++)
                layer._Elements.Add(hills.Child($"Hills {i}").Picture($"map/hills-{i}"));
        });
    }

    /// <summary>Clouds, birds and a balloon.</summary>
    public static FadeTransition AddAir(SceneObject screen)
    {
        var air = screen.Child("Air").With<CanvasGroup>();
        var fade = air.Add<FadeTransition>(fade => (fade.startConcealed, fade.group) = (false, air.Get<CanvasGroup>()));
        air.With<MapAir>(it => it.transition = fade);

        var clouds = air.Child("Clouds").At(0, CloudHeight);
        AddRow(clouds, speed: 10, width: 760, count: 4, (part, i) =>
            part.Child("Cloud").At(0, 12 * (i % 2)).Picture($"map/cloud-{i % 3 + 1}", Raise).Scaled(0.32f + 0.06f * (i % 3)));

        var birds = air.Child("Birds").At(0, CloudHeight - 10);
        AddRow(birds, speed: -70, width: 2600, count: 1, (part, _) =>
            part.Child("Flock").Picture("map/birds", Raise).Scaled(0.5f).With<MapSway>());
        // They fly by while the land comes into view, and on later visits.
        air.With<WaitForIntroOnOff>(it => (it.ObjectsToToggle, it.TimeToWait) = ([birds], 0.5f));

        air.Child("Balloon").At(-590, 380).Picture("library/vehicles/balloon", Raise).Scaled(0.34f)
            .With<MapStandaloneContent>().With<MapAutoAnimate>(drift => drift._TimeItTakes = 9);
        return fade;
    }

    static void AddRow(SceneObject row, float speed, float width, int count, Action<SceneObject, int> fill) =>
        row.With<AutoParalaxLayer>(layer =>
        {
            layer._Speed = speed;
            layer._HorizontalMaxDistance = width * count / 2;
            for (var i = 0; i < count; i++)
            {
                var part = row.Child($"Part {i}").Sized(width, 100);
                fill(part, i);
                layer._Elements.Add(part);
            }
        });

    static void Raise(Image image) => image.SortingOrder = MapOrder.Air;
}
