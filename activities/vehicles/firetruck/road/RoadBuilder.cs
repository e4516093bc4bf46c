/*
 * Fills the land with what a fire truck drives past: flat ground and sky, rows of houses and
 * countryside, lamps, trees, waiting friends and a school. Build is the way in; it makes both
 * sides of the road in turn and hands the results to a FiretruckSpawner, which it attaches to the
 * land and returns. Place sets an empty object on the ground, and Stand or Person puts a picture
 * or figure on it with the feet at that point. Things that must not be seen yet are switched off
 * or put at Behind.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Builds what is seen through the windscreen. One unit is half the height of a child; all stands on the ground.
/// </summary>
sealed partial class RoadBuilder(SceneObject land, SceneObject windscreen, FiretruckGameController truck)
{
    /// <summary>Only the driver's camera sees it.</summary>
    public const int Layer = 1;

    /// <summary>
    /// Place and Lie take their height from here, so children of a placed thing count their own
    /// height from 0.
    /// </summary>
    const float Ground = -3;

    // How far from the middle of the road things stand.
    const float Stop = 4.6f, Lamp = 5.9f, Tuft = 6.7f, Bush = 7, Tree = 8, House = 10, Meadow = 15, Far = 27;

    // From the farthest back.
    const int SkyOrder = -9, GrassOrder = -8, PavementOrder = -7, StreetOrder = -6, LineOrder = -5, HouseOrder = -3;

    /// <summary>Behind all houses.</summary>
    public const int FarOrder = -4;

    /// <summary>
    /// With PropsGap between them, eight pairs reach from z 0 to z 84.
    /// </summary>
    const int LampPairs = 8;
    /// <summary>
    /// Trees and bushes start at Behind, so these numbers say how many there are to go round, not
    /// where they stand.
    /// </summary>
    const int TreePairs = 7;
    const int BushPairs = 4;

    /// <summary>From one pair of lamps or trees to the next.</summary>
    const float PropsGap = 12;

    /// <summary>Nobody sees what is here; it comes when its area begins.</summary>
    const float Behind = -20;

    /// <summary>Figures are drawn in units of their own.</summary>
    const float FigureScale = 0.0082f;

    /// <summary>
    /// Not static like StarBurst, because its copies hold this builder's truck.
    /// </summary>
    readonly Blueprint busStop = new("Bus Stop", it =>
    {
        it.With(new FiretruckProp { Controller = truck, PropType = FiretruckPropType.Common });
        Stand(it, "firetruck/bus-stop", 4).Touchable();
    });

    static readonly Blueprint StarBurst = new("Stars", it =>
    {
        it.Layer = Layer;
        // A copy shows nothing until its particles are started.
        it.Emits(ParticleLook.StarBurst with { Speed = (150, 520), Size = (20, 60) }, startsAtOnce: false);
    });

    /// <summary>
    /// Meant for one call on a land: each call adds a whole set of children and another spawner.
    /// </summary>
    public FiretruckSpawner Build()
    {
        land.Layer = Layer;
        land.With<SortingGroup>(it => it.ByDepth = true);
        Surface();
        // Holds the left scroller first, then the right one, as the loop goes.
        var shops = new List<FiretruckScroller>();
        foreach (var side in new[] { FiretruckPropSide.Left, FiretruckPropSide.Right })
        {
            shops.Add(Houses(side));
            Countryside(side);
            Lamps(side);
            Trees(side);
        }
        // One list serves three ends: it is split by area, and the Pellam is picked from it as
        // well, so that one can also be in an area's list. The list must hold a Pellam, since Find
        // gives null without one and the ! checks nothing.
        var surprises = Surprises();
        var (container, school) = School();
        var spawner = new FiretruckSpawner
        {
            Controller = truck,
            Characters =
            [
                Friend("Tobrin", FiretruckCharacterType.Tobrin), Friend("Lusk", FiretruckCharacterType.Lusk),
                Friend("Holda", FiretruckCharacterType.Holda), Friend("Vinka", FiretruckCharacterType.Vinka),
                Friend("Jorie", FiretruckCharacterType.Jorie),
            ],
            ZorlaCharacter = Friend("Zorla", FiretruckCharacterType.Zorla),
            CountrysideCollectibles = surprises.FindAll(it => it.AreaType == FiretruckAreaType.Countryside),
            CityCollectibles = surprises.FindAll(it => it.AreaType == FiretruckAreaType.City),
            cityShops = shops,
            pellam = surprises.Find(it => it.Type == FiretruckCollectibleType.Pellam)!,
            leftSpawn = new(-Stop, Ground, 55),
            rightSpawn = new(Stop, Ground, 55),
            busStop = busStop,
            starBurst = StarBurst,
            propsInterval = PropsGap / 3,
            SchoolContainer = container,
            School = school,
        };
        land.With(spawner);
        return spawner;
    }

    /// <summary>
    /// The widths nest around the middle of the road: the street reaches 3.6 to each side, the
    /// pavement 6.2 and the grass 210. So the bus stop at 4.6 and the lamps at 5.9 stand on
    /// pavement, the tufts at 6.7 on grass. All three surfaces lie at the same height, so it takes
    /// their sorting orders to tell which is on top.
    /// </summary>
    void Surface()
    {
        var sky = land.Child("Sky").Picture("firetruck/sky").Scaled(0.13f);
        // The ground runs on to z 146, so it reaches the sky at 140 before it ends.
        sky.Transform.LocalPosition = new(0, 33, 140);
        Order(sky, SkyOrder);
        var grass = Lie(land.Child("Grass").Plain("#9cd07c"), 420, GrassOrder);
        Lie(land.Child("Pavement").Plain("#f0e2c2"), 12.4f, PavementOrder);
        var street = Lie(land.Child("Street").Plain("#8a8396"), 7.2f, StreetOrder);
        foreach (var it in new[] { sky, grass, street })
            AnswersTaps(it);
        Row("Line", 0, FiretruckPropType.Common, 7, 13, LineOrder,
            [.. Enumerable.Range(0, 13).Select(_ => (Action<SceneObject>)Dash)]);

        static void Dash(SceneObject it)
        {
            it.Plain("#ffffff").Sized(0.36f, 3);
            // Sized makes the dash 3 high; turned by 90 degrees, that height runs along the road.
            it.Transform.LocalEuler = new(90, 0, 0);
        }
    }

    /// <summary>Wherever somebody taps, something small happens on the windscreen.</summary>
    void AnswersTaps(SceneObject it)
    {
        // Loaded once for each surface, not at each tap.
        var pop = it.Sound("games/pop");
        it.Touchable().With<EventTrigger>(trigger => trigger.On(PointerKind.Down, pointer =>
        {
            // The tap comes in screen coordinates and the burst needs a place in the world, hence
            // the way through the camera.
            Burst.At(windscreen, Camera.Main.ToWorld(pointer.Position), Burst.Touch);
            pop.Play();
        }));
    }

    /// <summary>
    /// Call it after the object has got its picture or colour: without a Graphic there is null
    /// here, and setting the order throws.
    /// </summary>
    static void Order(SceneObject it, int order) => it.Get<Graphic>()!.SortingOrder = order;

    /// <summary>Turns a rectangle flat onto the ground.</summary>
    static SceneObject Lie(SceneObject it, float width, int order)
    {
        const float Length = 160, From = -14;
        // The rectangle is placed by its middle: -14 + 160 / 2 = 66, so it runs from z -14 to z
        // 146.
        it.Sized(width, Length).Transform.LocalPosition = new(0, Ground, From + Length / 2);
        it.Transform.LocalEuler = new(90, 0, 0);
        Order(it, order);
        return it;
    }

    /// <summary>A picture of that height with its feet on the ground.</summary>
    static SceneObject Stand(SceneObject parent, string picture, float height, float x = 0, float y = 0)
    {
        // The child is named after the last part of the path: "firetruck/street/toys" gives
        // "toys". Without a slash LastIndexOf gives -1, and the whole name stays. Only a picture
        // at y 0 gets NearGround, as bunting and balloons hang in the air.
        var it = parent.Child(picture[(picture.LastIndexOf('/') + 1)..])
            .Picture(picture, thing => thing.NearGround = y == 0 ? 1 : 0);
        it.Transform.Pivot = new(0.5f, 0);
        // The scale comes from the picture's own height: one of 500 that shall be 5 high gets
        // 0.01. The width follows, so pictures of different sizes can be mixed.
        it.Transform.UniformScale = height / it.Transform.Height;
        it.Transform.LocalPosition = new(x, y, 0);
        return it;
    }

    /// <summary>
    /// Unlike Stand it scales by a factor, not to a height, so figures keep their sizes relative to
    /// each other. It returns the figure instead of its object, because that is what the friends
    /// and the school keep.
    /// </summary>
    static SkeletonGraphic Person(SceneObject parent, string who, string animation = "idle", float x = 0,
        float scale = FigureScale)
    {
        var it = parent.Child(who).Figure(who, out var figure, animation).Scaled(scale);
        it.Transform.Pivot = new(0.5f, 0);
        it.Transform.LocalPosition = new(x, 0, 0);
        return figure;
    }

    SceneObject Place(string name, float x, float z)
    {
        var it = land.Child(name);
        it.Transform.LocalPosition = new(x, Ground, z);
        return it;
    }

    /// <summary>Where a finger finds something, above all that stands around.</summary>
    static SceneObject Reach(SceneObject it, float width, float height)
    {
        var reach = it.Child("Reach").Sized(width, height).Touchable();
        // Placed by its middle: a height of 2.4 puts it at 1.2, so it reaches from the ground up
        // to 2.4.
        reach.Transform.LocalPosition = new(0, height / 2, 0);
        reach.Get<Graphic>()!.SortingOrder = 3;
        return reach;
    }

    /// <summary>
    /// Turns a distance from the middle of the road into an x: the lamps' 5.9 becomes -5.9 on the
    /// left.
    /// </summary>
    static float Side(FiretruckPropSide side) => side == FiretruckPropSide.Left ? -1 : 1;

    // What goes by

    FiretruckScroller Row(string name, float x, FiretruckPropType type, float gap, int count, int order,
        Action<SceneObject>[] looks)
    {
        // The looks are recipes: each gets an empty child and fills it. The calls here give at
        // least as many pieces as count, for example 20 houses for a count of 17.
        var row = Place(name, x, 20);
        var pieces = looks.Select((look, i) =>
        {
            var piece = row.Child($"{name} {i}");
            // Must come before the loop below, which can only sort graphics that are already
            // there.
            look(piece);
            foreach (var part in piece.FindAll<Graphic>())
                part.SortingOrder = order;
            return piece;
        }).ToArray();
        // ToArray has made the pieces by now. A bare Select would build new children each time
        // somebody read it.
        var scroller = new FiretruckScroller { Controller = truck, Type = type, Gap = gap, Count = count, Pieces = pieces };
        row.With(scroller);
        return scroller;
    }

    FiretruckScroller Houses(FiretruckPropSide side)
    {
        string[] houses = ["bakery", "house-1", "toys", "house-2", "flowers", "house-3", "ice", "house-4", "fruit", "house-5",
            "clothes", "house-1", "books", "house-3", "music", "house-2", "bakery", "house-4", "toys", "house-5"];
        // Shops and plain houses alternate in the list, so an odd shift puts a plain house
        // opposite each shop: the bakery that is first on the left faces "house-4" on the right.
        if (side == FiretruckPropSide.Right)
            houses = [.. houses[7..], .. houses[..7]];
        var doorBell = land.Sound("games/door-bell");
        return Row("Houses", Side(side) * House, FiretruckPropType.City, 5, 17, HouseOrder,
            [.. houses.Select(house => (Action<SceneObject>)(it =>
        {
            // Seen from the road; on both sides in its right way round.
            var front = Stand(it, "firetruck/street/" + house, house.StartsWith("house") ? 5.2f : 4.6f).Touchable();
            front.Transform.LocalEuler = new(0, Side(side) * 90, 0);
            // Turned like this, its shadow would lie askew.
            front.Get<Image>()!.NearGround = 0;
            front.With<EventTrigger>(trigger => trigger.On(PointerKind.Down, _ =>
            {
                PressAnimation.SquashAndStretch(front);
                doorBell.Play();
            }));
        }))]);
    }

    void Countryside(FiretruckPropSide side)
    {
        var isRight = side == FiretruckPropSide.Right;
        (string, float)[] tufts =
        [
            ("grass", 0.5f), ("daisy", 0.7f), ("grass", 0.6f), ("tulip", 0.7f), ("fern", 0.6f),
            ("grass", 0.5f), ("bluebell", 0.7f),
        ];
        // The seven tufts are given twice to make 14 pieces, as many as the count. Order 0 draws
        // them in front of the houses.
        Row("Tufts", Side(side) * Tuft, FiretruckPropType.Common, 6, 14, 0, Looks("plants/", [.. tufts, .. tufts]));
        (string, float)[] meadow =
        [
            ("animals/cow", 2.6f), ("things/fence", 1.7f), ("animals/sheep", 1.9f), ("plants/sunflower", 3), ("animals/horse", 3),
            ("plants/berry-bush", 1.8f), ("things/fence", 1.7f), ("animals/pig", 1.7f), ("plants/apple-tree", 5),
            ("animals/rabbit", 1.2f),
        ];
        var meadows = Row("Meadow", Side(side) * Meadow, FiretruckPropType.Common, 11, 8, FarOrder, Looks("", Turned(meadow)));
        (string, float)[] far =
        [
            ("houses/windmill", 10), ("plants/pine", 8), ("houses/barn", 8), ("plants/poplar", 10), ("houses/house", 7),
            ("plants/tree", 8), ("houses/castle", 11), ("plants/pine", 9),
        ];
        var distance = Row("Far Away", Side(side) * Far, FiretruckPropType.Common, 14, 7, FarOrder, Looks("", Turned(far)));
        // Set on the right alone, where the school stands at x 14, close to the meadow at 15.
        meadows.MakesRoom = distance.MakesRoom = isRight;

        // Wraps each picture and height into a recipe for Row to run. Meadow and distance name
        // their folders themselves. On the right, Turned starts them with the fourth thing, so the
        // two sides are no mirror images.
        Action<SceneObject>[] Looks(string folder, (string, float)[] things) => [.. things.Select(thing =>
            (Action<SceneObject>)(it => Stand(it, "library/" + folder + thing.Item1, thing.Item2)))];

        (string, float)[] Turned((string, float)[] things) => isRight ? [.. things[3..], .. things[..3]] : things;
    }

    void Lamps(FiretruckPropSide side)
    {
        // Both are loaded once and shared by the lamps of this side.
        var (on, off) = (Resources.Sprite("firetruck/lamp"), Resources.Sprite("firetruck/lamp-off"));
        for (var i = 0; i < LampPairs; i++)
        {
            // Those beyond the first street wait for their turn.
            var z = i * PropsGap;
            // Lamp 3, for example, has z 36 and stands there if the horizon is at least that far
            // away.
            var it = Place("Lamp", Side(side) * Lamp, z <= FiretruckCollider.Horizon ? z : Behind);
            var look = Stand(it, "firetruck/lamp", 5).Touchable().Get<Image>()!;
            it.With(new FiretruckStreetLamp
            {
                Controller = truck,
                rend = look, onSprite = on, offSprite = off, PropSide = side, PropType = FiretruckPropType.City,
                Looks = Festoons(it, side, i),
            });
        }
    }

    /// <summary>The second town has bunting over its street, the third one balloons on its lamps.</summary>
    static SceneObject[] Festoons(SceneObject lamp, FiretruckPropSide side, int number)
    {
        // The array returned below goes by town, with an empty object for the first. Lamps on the
        // right get a bunting without a picture, so that an index means the same on both sides.
        var bunting = lamp.Child("Bunting");
        // One bunting serves a pair of lamps: the left one stands at -5.9, so x 5.9 brings it over
        // the middle of the road.
        if (side == FiretruckPropSide.Left)
            Stand(bunting, "library/things/bunting", 1.85f, x: Lamp, y: 2.7f);
        var balloon = lamp.Child("Balloon");
        // The minus points towards the road: 0.7 on the left, -0.7 on the right. Even and odd
        // pairs take turns with the two balloons.
        Stand(balloon, "firetruck/balloon-" + (number % 2 == 0 ? "kelto" : "ulwin"), 1.9f, x: -Side(side) * 0.7f, y: 3);
        return [lamp.Child("Nothing"), bunting, balloon];
    }

    void Trees(FiretruckPropSide side)
    {
        // By country.
        (string, float)[][] trees =
        [
            [("tree", 6), ("apple-tree", 5.4f)], [("pine", 7), ("tree", 6)], [("blossom-tree", 5.6f), ("poplar", 8)],
            [("autumn-tree", 6), ("pine", 7)],
        ];
        (string, float)[][] bushes = [[("bush", 1.9f)], [("berry-bush", 1.9f)], [("sunflower", 2.6f)], [("bush", 1.9f)]];
        for (var i = 0; i < TreePairs; i++)
            Plant(Tree, trees, i, isBush: false);
        for (var i = 0; i < BushPairs; i++)
            Plant(Bush, bushes, i, isBush: true);

        void Plant(float x, (string, float)[][] kinds, int number, bool isBush)
        {
            var it = Place(isBush ? "Bush" : "Tree", Side(side) * x, Behind);
            // One look for each country, in the order of the arrays. The remainder lets neighbours
            // differ: tree 3 has 3 % 2 = 1 and gets apple tree, tree, poplar and pine. Bushes have
            // a single kind for each country, so theirs is 0.
            SceneObject[] looks = [.. kinds.Select(kind => kind[number % kind.Length])
                .Select(look => Stand(it, "library/plants/" + look.Item1, look.Item2).Touchable())];
            it.With(new FiretruckProp
            {
                Controller = truck, Looks = looks, IsBush = isBush, PropSide = side, PropType = FiretruckPropType.Countryside,
            });
        }
    }

    // Who waits

    FiretruckCharacter Friend(string who, FiretruckCharacterType type)
    {
        // Switched off from the start, so it does not matter yet that it is in the middle of the
        // road.
        var it = Place(who, 0, 0).Off();
        var friend = new FiretruckCharacter
        {
            Controller = truck, Type = type, anim = Person(it, who), Reach = Reach(it, 1.7f, 2.4f),
        };
        it.With(friend);
        return friend;
    }

    (SceneObject, FiretruckSchool) School()
    {
        var it = Place("School", 14, 76).Off();
        Stand(it, "firetruck/school", 15);
        var teacher = it.Child("Teacher");
        // Counted from the school: the teacher stands at x 8.4 and z 74, nearer to the road and in
        // front of the building.
        teacher.Transform.LocalPosition = new(-5.6f, 0, -2);
        var school = new FiretruckSchool { ostrelle = Person(teacher, "Ostrelle", scale: FigureScale * 1.3f) };
        it.With(school).With(new FiretruckProp { Controller = truck, PropType = FiretruckPropType.School });
        return (it, school);
    }
}
