using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>What all locations have in common: ground, building, and Zorla's ways over the hill.</summary>
static class MapPlace
{
    /// <summary>
    /// A location's own place lies this far below the middle of the screen, at the heart of its hill. Zorla leans away from
    /// there.
    /// </summary>
    public const float Heart = 1400;

    const float ZorlaStandsAt = 165;
    const float ZorlaScale = 0.8f;

    /// <summary>The land with all that stands on it, measured from the middle of the screen.</summary>
    public static SceneObject AddLand(SceneObject frame, string ground)
    {
        var land = frame.Child("Land").At(0, Heart);
        var picture = land.Child("Ground").Picture(ground);
        picture.Transform.Pivot = new(0.5f, 1);
        picture.At(0, MapGround.PictureTop);
        land.Put("Leaves", "map/front", MapGround.Spacing / 2, -605, MapOrder.BeforePath + 1).Scaled(0.6f);
        return land;
    }

    /// <summary>A picture that stands on its lower edge.</summary>
    public static SceneObject Put(this SceneObject land, string name, string picture, float x, float y, int order)
    {
        var it = land.Child(name).Picture(picture, image => image.SortingOrder = order);
        it.Transform.Pivot = new(0.5f, 0);
        return it.At(x, y);
    }

    /// <summary>A character with both feet on the ground.</summary>
    public static SceneObject Stand(
        this SceneObject land, string character, string animation, float x, float y, float scale, int order)
    {
        var it = land.Child(character).Figure(character, animation, figure => figure.SortingOrder = order);
        it.Transform.Pivot = new(0.5f, 0);
        return it.At(x, y).Scaled(scale);
    }

    /// <summary>A flower that nods in the wind.</summary>
    public static void Grow(this SceneObject land, string flower, float x, float y, float height, int order)
    {
        var it = land.Put(flower, "library/plants/" + flower, x, y, order);
        it.Scaled(height / it.Transform.Height).With<MapSway>(sway => sway.Seconds = MinMax.Between(2.6f, 4));
    }

    /// <summary>
    /// Makes a location of the frame. Its building grows from its foot, so that it never leaves the ground. The marker points at
    /// the way in, seen from the building's foot.
    /// </summary>
    public static void Open(this SceneObject frame, MapItemController item, SceneObject building, string id, Vector2 wayIn)
    {
        building.OnClick(item.OnSelected);
        item.id = id;
        item.animatedTransform = building;
        item.hint = AddHint(building, wayIn);
        item._InactiveScale = 0.72f;
        item._ActiveScale = 0.9f;
        item._ZorlaLayerIndex = MapOrder.Zorla;
        item._ZorlaScale = ZorlaScale;
        item._ZorlaBikeLinePath = [AddWay(frame, MapGround.Spacing / 2), AddWay(frame, -MapGround.Spacing / 2)];
        item._HillCollider = AddHill(frame);
        frame.With(item);
    }

    static SceneObject AddHint(SceneObject building, Vector2 place)
    {
        var hint = building.Child("Hint").Picture("map/hint", image => image.SortingOrder = MapOrder.Hints);
        hint.At(Anchor.Bottom, place.X, place.Y);
        return hint.With<ImagePulser>(breath => (breath.pulseFactor, breath.pulseSpeed) = (1.18f, 1.6f));
    }

    /// <summary>From one end of the location to where Zorla stands.</summary>
    static Polyline AddWay(SceneObject frame, float from)
    {
        var way = frame.Child("Way").Add<Polyline>(line => line.Enabled = false);
        way.Set([.. MapGround.PathBetween(from, ZorlaStandsAt).Select(InFrame)]);
        return way;
    }

    /// <summary>What Zorla's wheels roll on, and level ground beyond it.</summary>
    static Shape AddHill(SceneObject frame)
    {
        const float end = MapGround.Spacing;
        var back = MapGround.PathBetween(-end / 2, end / 2).Select(InFrame).ToArray();
        return frame.Child("Hill").Add<PolygonShape>(hill =>
            hill.Points = [new(-end, 0), new(-end, back[0].Y), .. back, new(end, back[^1].Y), new(end, 0)]);
    }

    static Vector2 InFrame(Vector2 place) => place + new Vector2(0, Heart);
}
