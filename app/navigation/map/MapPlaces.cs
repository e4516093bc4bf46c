/*
 * Builds three map locations as blueprints that share one course. AddLand comes first, because the
 * building, the characters and the plants become children of the land it returns. Open then turns
 * the frame into a location by giving the controller its id, its building to scale, its hint,
 * Zorla's two ways and the hill. What follows Open is decoration, placed in units from the middle
 * of the screen and layered by MapOrder. The private helpers build the pieces that need several
 * objects or settings.
 */
using Engine;
using static QUIB.Framework.MapPlace;

namespace QUIB.Framework;

/// <summary>The three locations of the map, with all who play there.</summary>
static class MapPlaces
{
    /// <summary>
    /// Burst is 0, so the smoke comes from Rate alone. A puff grows from 0.4 to 1.8 of its size,
    /// reaches its strongest at 12 % of its life and is gone at the end, so it never vanishes
    /// abruptly.
    /// </summary>
    static readonly ParticleLook ChimneySmoke = ParticleLook.DustPuff with
    {
        Cells = [6],
        Colours = ["#ffffff", "#f4f8fb"],
        Burst = 0,
        Rate = 0.9f,
        IsEndless = true,
        IsUnderWay = true,
        Life = (4, 6),
        Area = new(6, 2),
        Direction = 80,
        Spread = 16,
        Speed = (26, 40),
        Drag = 0,
        Gravity = -3,
        Sway = 8,
        Size = (40, 64),
        StaysBehind = false,
        Growth = new((0, 0.4f), (1, 1.8f)),
        Fade = new((0, 0), (0.12f, 0.75f), (1, 0)),
    };

    /// <summary>Zorla's house, where a film is shown in the garden.</summary>
    public static readonly Blueprint Home = new("DudedaRuded", it =>
    {
        var land = AddLand(it, "map/ground-home");
        // The foot lies at -46 - 26 = -72, a little below the edge of the grass, so no gap shows
        // under the house. At x = -70 the hilltop is still flat.
        var house = land.Put("House", "map/home", -70, MapGround.Top - 26, MapOrder.Buildings);
        house.Child("Smoke").At(Anchor.Top, 168, -16).Emits(ChimneySmoke).Get<Particles>()!.SortingOrder = MapOrder.OnBuildings;
        // The id is "Theatre", not the blueprint's name, and it is what entering the location
        // raises. Both advent objects start switched off, and SetupProps shows them while the
        // calendar is active.
        it.Open(new DudedaRudedMapItemController { adventContent = [AddAdvent(house), AddSnow(land)] }, house, "Theatre",
            new(0, 214));

        // The slope has begun here: EdgeAt(420) is about -124, so a foot at -156 stands some 32
        // units down in the grass.
        var cinema = land.Put("Cinema", "map/cinema", 420, -156, MapOrder.Buildings);
        cinema.Stand("Zorla", "Zorla_Idle", 0, -56, 0.32f, MapOrder.OnBuildings)
            .With<MapZorlaAnimation>(film => film.mySkeleton = film.Get<SkeletonGraphic>());

        land.Stand("MrGribble", "Idle", -364, -496, 0.68f, MapOrder.BeforePath).With<MapMrGribbleLoop>(loop =>
        {
            loop._Skeleton = loop.Get<SkeletonGraphic>();
            loop._RandomAnimations = ["wave", "giggle", "look-up", "happy"];
        });
        // VergeAt follows the slope, about -184 here, and BehindPath lets Zorla pass in front of
        // the flower.
        land.Grow("sunflower", -452, MapGround.VergeAt(-452), 210, MapOrder.BehindPath);
        land.Grow("sunflower", -520, MapGround.VergeAt(-520), 170, MapOrder.BehindPath);
        land.Grow("tulip", -30, -360, 96, MapOrder.BeforePath);
        AddKelto(land.Child("Kelto").At(10, -526));
        AddChick(land.Put("Chick", "map/chick-0", -246, MapGround.VergeAt(-246), MapOrder.BehindPath));
        land.Put("Duck", "map/duck", 400, -508, MapOrder.BeforePath).Scaled(0.72f)
            .With<MapAutoAnimate>(swim => (swim._DistanceX, swim._TimeItTakes) = (60, 5));
    });

    /// <summary>The playground, with a swing, a ball and a rink.</summary>
    public static readonly Blueprint Playground = new("Playground", it =>
    {
        var land = AddLand(it, "map/ground-playground");
        var playground = land.Put("Swings", "map/playground", -60, MapGround.Top - 26, MapOrder.Buildings);
        it.Open(new MapItemController(), playground, "Playground", new(60, 210));
        // Pellam is a child of the swing and so moves with it.
        AddSwing(playground).Stand("Pellam", "sit", 0, -132, 0.58f, MapOrder.OnBuildings);

        land.Grow("daisy", -40, -400, 92, MapOrder.BeforePath);
        land.Grow("tulip", 540, MapGround.VergeAt(540), 84, MapOrder.BehindPath);
        AddBallPlayer(land, "Tobrin", -446, -486);
        AddBallPlayer(land, "Vinka", -236, -508);
        AddSkater(land, "Holda", 450, -444, 370, 130);
        AddSkater(land, "Lusk", 80, -506, -350, 100);
    });

    /// <summary>The school, where everybody paints.</summary>
    public static readonly Blueprint School = new("School", it =>
    {
        var land = AddLand(it, "map/ground-school");
        var school = land.Put("Art House", "map/art-house", -70, MapGround.Top - 26, MapOrder.Buildings);
        it.Open(new MapItemController(), school, "ArtHouse", new(0, 196));

        var teacher = land.Stand("Ostrelle", "idle", 440, MapGround.VergeAt(440), 0.74f, MapOrder.BehindPath);
        teacher.With<RandomAnimationControl>(bell =>
        {
            (bell._IdleAnimationName, bell._RandomAnimationNameToPlay) = ("idle", "ring");
            (bell._MinDelay, bell._MaxDelay, bell._PlaySoundEffect) = (9, 16, true);
        });
        land.Grow("sunflower", 250, MapGround.VergeAt(250), 150, MapOrder.BehindPath);
        land.Grow("tulip", -20, -380, 88, MapOrder.BeforePath);
        land.Stand("Jorie", "paint", -330, -490, 0.84f, MapOrder.BeforePath);
    });

    static SceneObject AddAdvent(SceneObject house) =>
        house.Child("Advent").Picture("map/home-advent", image => image.SortingOrder = MapOrder.OnBuildings).Off();

    /// <summary>
    /// As wide as the spacing of the locations, so it covers just this one. It hangs on the land,
    /// not the house, and so does not scale with the building.
    /// </summary>
    static SceneObject AddSnow(SceneObject land) => land.Child("Snow").At(0, 600 + Screen.MostBeyond).Sized(MapGround.Spacing, 10)
        .Emits(ParticleLook.Snow).With<WinterParticleLocalToWorld>().Off();

    static void AddChick(SceneObject it) => it.Sized(66, 66).With<MapEasterChick>(chick =>
    {
        // Loads chick-0 to chick-3, as many pictures as there are time ranges below.
        chick._AnimationsFrames = [.. Enumerable.Range(0, 4).Select(frame => Resources.Sprite($"map/chick-{frame}"))];
        chick._TimeBetweenAnimations = [new(0.5f, 1.2f), new(2, 5), new(1, 3), new(2, 4)];
    });

    static void AddKelto(SceneObject place)
    {
        const float size = 0.86f;
        // Shares its size with Kelto's figure so that the two match, and stays hidden until it is
        // switched on.
        var scooter = place.Put("Scooter", "map/scooter", 0, -8, MapOrder.BeforePath).Scaled(size).Off();
        place.Stand("Kelto", "Kelto_Scootering", 0, 0, size, MapOrder.BeforePath);
        place.With<MapKelto>(kelto =>
            (kelto._AmountToScootX, kelto._ScootSpeed, kelto.ParkedScooter) = (110, 2.2f, scooter));
    }

    static SceneObject AddSwing(SceneObject playground)
    {
        var swing = playground.Child("Swing").Picture("map/swing", image => image.SortingOrder = MapOrder.OnBuildings);
        // Hung by its upper edge, so that it turns about the beam and not about its own middle.
        swing.Transform.Pivot = new(0.5f, 1);
        // Under the middle of the beam.
        return swing.At(-144, 75).With<MapSway>(sway => (sway.Angle, sway.Seconds) = (15, 3));
    }

    static void AddBallPlayer(SceneObject land, string character, float x, float y) =>
        land.Stand(character, "idle", x, y, 0.76f, MapOrder.BeforePath).With<MapPlaygroundAnimation>(player =>
            (player.characterName, player.mySkeleton) = (character, player.Get<SkeletonGraphic>()));

    static void AddSkater(SceneObject land, string character, float x, float y, float distance, float speed)
    {
        var skater = land.Child(character).At(x, y);
        // Replaces the scale that Stand has set: the negative X mirrors the figure at the same
        // size. Only the child is mirrored, not the holder that carries the movement.
        skater.Stand(character, "skate-glide", 0, 0, 0.74f, MapOrder.BeforePath).Transform.LocalScale = new(-0.74f, 0.74f, 1);
        skater.With<ScrollingMapSkatingCharacters>(it =>
        {
            (it._StartAnimation, it._LoopAnimation) = ("skate-push", "skate-glide");
            (it._Distance, it._Speed, it.FlipOnStart) = (distance, speed, distance < 0);
        });
    }
}
