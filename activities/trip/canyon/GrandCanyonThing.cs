/*
 * Lists what can hide in the canyon and makes for each the record that the hiding spots and the
 * panel work with. All builds them anew from two tables: Thing shows a plain picture, and Friend a
 * waving figure that stays after it is touched. A hiding spot copies the blueprint in the record,
 * while the names also key the spoken search lines, so a new entry needs sounds as well.
 */
using Engine;
using static QUIB.Activities.Motorhome.Canyon.GrandCanyonHiddenSpot;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>Something to find in the canyon.</summary>
/// <param name="Name">By which its lines are called.</param>
/// <param name="BannerSprite">Its picture in the panel.</param>
public sealed record GrandCanyonThing(string Name, SpotType SpotTypeToHide, Sprite BannerSprite, Blueprint Blueprint)
{
    const float FriendHeight = 260;

    /// <summary>Animals and lost things, each with its picture and how high that is.</summary>
    static readonly (string Name, SpotType Where, string Picture, float Height)[] Things =
    [
        ("Lizard", SpotType.Cliff, "library/animals/iguana", 170), ("Owl", SpotType.Cliff, "library/animals/owl", 220),
        ("Squirrel", SpotType.Cliff, "library/animals/squirrel", 220),
        ("Tortoise", SpotType.Cliff, "library/animals/tortoise", 190),
        ("Fish", SpotType.River, "trip/canyon/fish", 210), ("Frog", SpotType.River, "library/animals/frog", 180),
        ("Duckling", SpotType.River, "library/animals/duckling", 190), ("Ball", SpotType.River, "library/toys/ball", 180),
    ];

    /// <summary>They stand by the river and wave.</summary>
    static readonly string[] Friends = ["Tobrin", "Ysolde"];

    public static IEnumerable<string> Names => [.. Things.Select(thing => thing.Name), .. Friends];

    public static GrandCanyonThing[] All() =>
    [
        .. Things.Select(thing => Thing(thing.Name, thing.Where, Resources.Sprite(thing.Picture)!, thing.Height)),
        .. Friends.Select(Friend),
    ];

    /// <summary>
    /// The height is given and the width follows the picture: one of 400 by 200 at a height of 170
    /// becomes 340 wide.
    /// </summary>
    static GrandCanyonThing Thing(string name, SpotType where, Sprite picture, float height) =>
        new(name, where, picture, new(name, it =>
            it.Sized(height * picture.Size.X / picture.Size.Y, height).With<Image>(image => image.Sprite = picture).Touchable()
                .With<GrandCanyonHiddenObject>()));

    /// <summary>
    /// A collectAnimationName that is not empty is what keeps a friend in place when touched. The
    /// figure takes the name as written but the picture takes it in lower case, so Tobrin has
    /// find-tobrin.
    /// </summary>
    static GrandCanyonThing Friend(string name) =>
        new(name, SpotType.Tourist, Resources.Sprite("trip/canyon/find-" + name.ToLower())!, new(name, it =>
            it.Sized(FriendHeight * 0.7f, FriendHeight).Figure(name, "wave").Touchable()
                .With<GrandCanyonHiddenObject>(friend => friend.collectAnimationName = "Cheer")));
}
