/*
 * Builds the street at night from tables of houses, boards and adverts, and hands the parts to the
 * game controller. Everything that the zoom moves is a child of the street, while the map button
 * and the tutorial hang on the root and stay in place. Passers-by, fliers and two of the vehicles
 * move by themselves through BillboardNPC. Quenby and the motorhome only get their starting
 * places, because the controller brings them in.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.City;

/// <summary>A street at night, with billboards on its roofs.</summary>
public static class TripCityScene
{
    public const string Name = "TripCity";

    const float PeopleSize = 0.62f;
    /// <summary>
    /// Heights in canvas units from the middle of the street: the pavement is the highest of the
    /// three, the near lane the lowest.
    /// </summary>
    const float Pavement = -410;
    const float Lane = -500;
    const float NearLane = -566;

    /// <summary>The first window of each house, as pixels from the upper left, with the columns and rows that follow.</summary>
    static readonly (float X, float Y, int Columns, int Rows)[] Houses =
        [(135, 565, 3, 2), (560, 640, 3, 1), (945, 535, 3, 2), (1375, 690, 2, 1), (1705, 590, 3, 1)];

    /// <summary>
    /// In pixels from the upper left of the background, like the houses. Board turns them into
    /// canvas places: (245, 330) becomes (245 - 1024, 576 - 330) = (-779, 246).
    /// </summary>
    static readonly (BillboardType Type, float X, float Y)[] Boards =
    [
        (BillboardType.Horizontal, 245, 330), (BillboardType.Square, 650, 375), (BillboardType.Horizontal, 1055, 290),
        (BillboardType.Vertical, 1440, 410), (BillboardType.Square, 1815, 340),
    ];

    /// <summary>By shape: how the pictures are called, and how many each advert has.</summary>
    static readonly Dictionary<BillboardType, (string Name, int[] Adverts)> Adverts = new()
    {
        [BillboardType.Square] = ("round", [3, 2, 2]), [BillboardType.Vertical] = ("tall", [2, 2, 3]),
        [BillboardType.Horizontal] = ("wide", [2, 2, 3]),
    };

    /// <summary>
    /// The street is filled from the background forwards: houses, windows and boards, then fliers,
    /// people and vehicles.
    /// </summary>
    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new TripCitySoundBank(sounds));
        var screen = root.Child("City").With<Canvas>();
        var street = screen.Child("Street").Stretched();
        street.Child("Houses").Picture("trip/city/background").AnswersWhereTapped("games/pop", Burst.Touch);
        // ToList is needed here: Windows makes its objects only while somebody goes through it.
        // The five houses give 6 + 3 + 6 + 2 + 3 = 20 windows.
        var windows = Houses.SelectMany(house => Windows(street, house.X, house.Y, house.Columns, house.Rows)).ToList();
        var boards = Boards.Select(board => Board(street, board.Type, board.X, board.Y)).ToList();

        // The last number is the speed. The balloon drifts to the right and needs 2800 / 26, about
        // 108 seconds, for one round; the owl flies to the left.
        Flier(street, "library/vehicles/balloon", 380, 470, 0.3f, 26);
        Flier(street, "library/animals/owl", -700, 120, 0.16f, -60);
        foreach (var (who, x, isLeftward) in new[] { ("Lusk", -900f, false), ("Jorie", 700f, true), ("Ulwin", -350f, true),
            ("Tobrin", 1150f, false) })
            Walking(street, who, x, isLeftward, bank);
        var quenby = street.Traveller("Quenby", 420, Pavement, bank);
        quenby.Object.Scaled(PeopleSize);
        Driving(street, "Car", Lane, -500, 0.34f, 230, "Holda");
        Driving(street, "TowTruck", Lane, 1000, 0.34f, 230, "Torvin");
        // It starts at 1500, beyond the right edge, and has no BillboardNPC, which would work
        // against the controller's own movement.
        var motorhome = Vehicle(street, "Motorhome", NearLane, 1500, 0.46f, "Kelto", "Zorla", "Odrey", "Bramwick");
        // Mirrored, as it comes in from the right. Both numbers must keep the size given above,
        // since this replaces the whole scale.
        motorhome.Transform.LocalScale = new(-0.46f, 0.46f, 1);

        street.With(new Light { From = street.Child("Lamps").At(0, 1200), Bright = "#fff0cc", Dark = "#9a98dc" });
        var zoom = street.Add(new BillboardZoom { ZoomedPosition = new(-120, 515), ZoomedScale = 1.9f });
        // Each shape gets three adverts, and a name is put together from shape, advert and
        // picture: "trip/city/round-1-3" is the last picture of the first square one. There have
        // to be more adverts of a shape than boards of it, or a tap finds nothing new to show.
        root.Child("Game").With(new BillboardMinigameController
        {
            billboards = boards,
            adverts = [.. Adverts.SelectMany(shape => shape.Value.Adverts.Select((pictures, i) =>
                Advert(shape.Key, $"trip/city/{shape.Value.Name}-{i + 1}-", pictures)))],
            windows = windows,
            zoom = zoom,
            quenby = quenby,
            motorhome = motorhome.Get<Vehicle>()!,
            mapButton = MapButton.AddTo(root),
            tutorial = Tutorial.AddTo(root),
        });
    }

    /// <summary>
    /// Pictures are counted from 1, and each one that the table promises must exist as a resource.
    /// </summary>
    static BillboardData Advert(BillboardType type, string path, int pictures) =>
        new(type, [.. Enumerable.Range(1, pictures).Select(i => Resources.Sprite(path + i)!)], Interval: 1.1f);

    /// <summary>
    /// The outer object has place and scale, the board within takes the taps. The first picture of
    /// the first advert is only there until the controller sets the data.
    /// </summary>
    static Billboard Board(SceneObject street, BillboardType type, float x, float y)
    {
        var shape = Adverts[type].Name;
        var it = street.Child("Billboard").At(x - 1024, 576 - y).Scaled(0.62f).Child("Board").Picture("trip/city/board-" + shape)
            .Touchable().With<EventTrigger>();
        it.Child("Picture").Picture($"trip/city/{shape}-1-1", out var picture);
        return it.Add(new Billboard { Type = type, Picture = picture });
    }

    /// <summary>
    /// Goes row by row from the upper left. For the first house, i = 4 is column 1 of row 1: x =
    /// 135 + 110 - 1024 = -779 and y = 576 - 565 - 116 = -105.
    /// </summary>
    static IEnumerable<BillboardWindow> Windows(SceneObject street, float x, float y, int columns, int rows)
    {
        const float Across = 110;
        const float Down = 116;
        for (var i = 0; i < columns * rows; i++)
        {
            var it = street.Child("Window").At(x + i % columns * Across - 1024, 576 - y - i / columns * Down)
                .Picture("trip/city/window")
                .Touchable().With<EventTrigger>();
            // Numbers 1, 4 and so on of each house start lit. The first window of a house is dark,
            // which the test of the windows relies on.
            it.Child("Light").Picture("trip/city/window-on", out var light, image => image.Alpha = i % 3 == 1 ? 1 : 0);
            yield return it.Add(new BillboardWindow { Light = light });
        }
    }

    static void Flier(SceneObject street, string picture, float x, float y, float size, float speed)
    {
        var it = street.Child("Flier").At(x, y).Scaled(size).Picture(picture).Touchable()
            .With(new BillboardNPC { speed = speed });
        it.AnswersTap("games/boing");
    }

    /// <summary>
    /// The speed grows with the height as it appears on screen, so tall people cover more ground: a
    /// figure 500 high goes 0.48 * 500 * 0.62 = 148.8 units per second. For the way to the left the
    /// speed is negative and the figure mirrored.
    /// </summary>
    static void Walking(SceneObject street, string who, float x, bool isLeftward, TripCitySoundBank bank)
    {
        var it = street.Traveller(who, x, Pavement, bank).Object.Scaled(PeopleSize);
        it.Get<SkeletonGraphic>()!.AnimationName = "walk";
        var speed = 0.48f * it.Transform.Height * PeopleSize;
        it.With(new BillboardNPC { speed = isLeftward ? -speed : speed });
        if (isLeftward)
            it.Transform.LocalScale = new(-PeopleSize, PeopleSize, 1);
    }

    /// <summary>
    /// The pivot at the lower edge makes the lane the height at which the vehicle stands, whatever
    /// its size.
    /// </summary>
    static SceneObject Vehicle(SceneObject street, string name, float lane, float x, float size, params string[] riders)
    {
        var it = street.Child(name).Scaled(size);
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, lane).With(new Vehicle(it, name, riders)).Touchable().AnswersTap("games/horn");
        return it;
    }

    /// <summary>
    /// Keeps the vehicle passing through the street without end. It is not mirrored, so the speed
    /// should be positive, to the right.
    /// </summary>
    static void Driving(SceneObject street, string name, float lane, float x, float size, float speed, params string[] riders)
    {
        var it = Vehicle(street, name, lane, x, size, riders);
        it.Get<Vehicle>()!.Figure.AnimationName = "drive";
        it.With(new BillboardNPC { speed = speed });
    }
}
