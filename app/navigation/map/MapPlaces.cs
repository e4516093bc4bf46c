using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>The three locations of the map, each with its ground, its building and those who play there.</summary>
static class MapPlaces
{
    /// <summary>
    /// A location's own place lies this far below the middle of the screen, at the heart of its hill: Zorla leans away from there.
    /// </summary>
    public const float Heart = 1400;

    const float ZorlaStandsAt = 150;
    const float ZorlaScale = 0.8f;

    // In the drawing order, from behind.
    const int Buildings = 10;
    const int BehindPath = 20;
    const int Zorla = 30;
    public const int BeforePath = 40;

    public static readonly Blueprint Home = new("DudedaRuded", it =>
    {
        var land = AddLand(it, "map/ground-home");
        var house = AddBuilding(land, "map/home", -40);
        it.With(SetUp(new DudedaRudedMapItemController(), it, house, "Theatre"));
    });

    public static readonly Blueprint Playground = new("Playground", it =>
    {
        var land = AddLand(it, "map/ground-playground");
        var swings = AddBuilding(land, "map/playground", -40);
        it.With(SetUp(new MapItemController(), it, swings, "Playground"));
    });

    public static readonly Blueprint School = new("School", it =>
    {
        var land = AddLand(it, "map/ground-school");
        var school = AddBuilding(land, "map/art-house", -40);
        it.With(SetUp(new MapItemController(), it, school, "ArtHouse"));
    });

    /// <summary>The land with all that stands on it, measured from the middle of the screen.</summary>
    static SceneObject AddLand(SceneObject frame, string ground)
    {
        var land = frame.Child("Land").At(0, Heart);
        var picture = land.Child("Ground").Picture(ground);
        picture.Transform.Pivot = new(0.5f, 1);
        picture.At(0, MapGround.PictureTop);
        return land;
    }

    /// <summary>A building grows and shrinks from its foot, so that it never leaves the ground.</summary>
    static SceneObject AddBuilding(SceneObject land, string picture, float x)
    {
        var building = land.Child("Building").At(x, MapGround.Top - 24).Picture(picture, image => image.SortingOrder = Buildings);
        building.Transform.Pivot = new(0.5f, 0);
        return building;
    }

    static MapItemController SetUp(MapItemController item, SceneObject frame, SceneObject building, string id)
    {
        building.OnClick(item.OnSelected);
        item.id = id;
        item.animatedTransform = building;
        item._InactiveScale = 0.72f;
        item._ActiveScale = 0.92f;
        item._ZorlaLayerIndex = Zorla;
        item._ZorlaScale = ZorlaScale;
        item._ZorlaBikeLinePath = [AddWay(frame, MapGround.Spacing / 2), AddWay(frame, -MapGround.Spacing / 2)];
        item._HillCollider = AddHill(frame);
        return item;
    }

    /// <summary>From one end of the location to where Zorla stands.</summary>
    static Polyline AddWay(SceneObject frame, float from)
    {
        var way = frame.Child("Way").Add<Polyline>(line => line.Enabled = false);
        way.Set([.. MapGround.PathBetween(from, ZorlaStandsAt).Select(InFrame)]);
        return way;
    }

    /// <summary>What Zorla's wheels roll on, with a part of both neighbours' slopes.</summary>
    static Shape AddHill(SceneObject frame)
    {
        const float reach = MapGround.Spacing;
        var back = MapGround.PathBetween(-reach / 2, reach / 2).ToArray();
        return frame.Child("Hill").Add<PolygonShape>(hill => hill.Points =
        [
            new(-reach, InFrame(back[0]).Y), .. back.Select(InFrame), new(reach, InFrame(back[^1]).Y), new(reach, 0), new(-reach, 0),
        ]);
    }

    static Vector2 InFrame(Vector2 place) => place + new Vector2(0, Heart);
}
