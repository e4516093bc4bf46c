/*
 * Sets up the scene in which a child builds vehicles, and holds the recipes of the vehicles
 * themselves. Build makes the room once: sounds, Kelto, table, box and light, all wired into the
 * game controller, which also receives the three arrays of blueprints. A blueprint made by Model
 * is only a name and a function; the objects of a vehicle come into being when that function runs.
 * It then makes an outline, the finished picture, one invisible place for each part and the parts
 * themselves, and ties them together in a BuildWithKeltoBuildSet.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Builder;

/// <summary>Kelto's room with the table on which the parts lie, and nine models: three for each level.</summary>
public static class BuildWithKeltoScene
{
    public const string Name = "BuildWithKelto";

    /// <summary>The back of the table, where models stand.</summary>
    const float TableBack = -196;

    /// <summary>
    /// Height and width limit the scale in Model, and the tighter limit wins. An outline 1180 high
    /// and 1200 wide gets min(590 / 1180, 1, 1000 / 1200) = 0.5. Smaller pictures stay at 1 and are
    /// not blown up.
    /// </summary>
    const float MostHeight = 590;
    const float MostWidth = 1000;

    /// <summary>
    /// Given to the set as Leaves. The lengths differ: UpAndAway is about 1.14 long, and the
    /// helicopter's copy with X at -1 keeps the 0.55 upwards.
    /// </summary>
    static readonly Vector2 ToTheRight = new(1, 0), ToTheSky = new(0, 1), UpAndAway = new(1, 0.55f);

    /// <summary>
    /// Where parts sit is told by their upper left corners in the picture of the whole; wheels are numbered as their files.
    /// </summary>
    static readonly Blueprint[] Easy =
    [
        Model("car", [new(150, 20), new(20, 210), new(120, 300), new(540, 300)], [3, 4], ToTheRight),
        Model("boat", [new(20, 560), new(360, 20), new(424, 70), new(100, 170)], [], ToTheRight),
        Model("rocket", [new(220, 20), new(210, 280), new(40, 440), new(520, 440), new(270, 660)], [], ToTheSky),
    ];

    /// <summary>
    /// Corner and file go by position: the first corner belongs to part-1. Wheel numbers count from
    /// one too, so 5 and 6 of the camper-van mean the corners (130, 390) and (580, 390). Whoever
    /// inserts a part must renumber the files and the wheels after it.
    /// </summary>
    static readonly Blueprint[] Medium =
    [
        Model("camper-van", [new(60, 40), new(60, 280), new(120, 120), new(500, 120), new(130, 390), new(580, 390)],
            [5, 6], ToTheRight),
        Model("plane", [new(40, 200), new(40, 30), new(300, 270), new(790, 230), new(250, 370), new(400, 30)], [], UpAndAway),
        Model("tractor",
            [new(200, 40), new(230, 280), new(650, 100), new(790, 330), new(60, 290), new(590, 450), new(420, 200)],
            [5, 6], ToTheRight),
    ];

    static readonly Blueprint[] Hard =
    [
        Model("train",
            [new(40, 30), new(360, 180), new(660, 30), new(30, 440), new(90, 400), new(400, 470), new(620, 470)],
            [5, 6, 7], ToTheRight),
        // It looks to the left, so it flies there.
        Model("helicopter",
            [new(30, 120), new(70, 160), new(350, 180), new(580, 190), new(780, 140), new(130, 20), new(370, 40), new(100, 480)],
            [5], UpAndAway with { X = -1 }),
        Model("fire-truck",
            [new(40, 120), new(600, 110), new(660, 160), new(60, 60), new(680, 50), new(420, 250), new(100, 240), new(120, 390),
                new(680, 390)],
            [8, 9], ToTheRight),
    ];

    public static void Build(SceneObject root)
    {
        // The sounds come before the room because Kelto's Talker asks the bank whether somebody
        // speaks.
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new BuildWithKeltoSoundBank(sounds));
        var screen = root.Child("Room").With<Canvas>();
        screen.Child("Wall").Picture("builder/room").AnswersWhereTapped("games/pop", Burst.Touch);
        screen.Child("Kelto").At(-800, -10).Sized(330, 470).Figure("Kelto", out var kelto)
            .With(new BuildWithKeltoKeltoAnimation { Figure = kelto }).With(new Talker { IsSpeaking = () => bank.IsSpeaking });
        screen.Child("Table").At(Anchor.Bottom).Picture("builder/table");
        var place = screen.Child("Model").At(60, TableBack).With<EyeCatcher>();
        var box = screen.Child("Box").Picture("builder/box", out var picture).Scaled(0.72f).Off();
        // What lies there covers the places for fingers around its neighbours.
        var table = screen.Child("Parts").With<SortingGroup>();
        // It starts clear and lets touches through, so that it doesn't keep fingers from the parts
        // while it can't be seen.
        var light = screen.Child("Light").Stretched().Plain("#fffaf0").With(out CanvasGroup fade,
            group => (group.Alpha, group.BlocksTouch) = (0, false));
        var hint = HintButton.AddTo(screen);
        hint.Object.SetActive(false);
        root.Child("Game").With(new BuildWithKeltoGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "library/toys/rocket",
            buildSetsEasy = Easy,
            buildSetsMedium = Medium,
            buildSetsHard = Hard,
            canvasPosition = place,
            partsBrokenArea = table,
            CanvasAlphaFade = fade,
            introBox = box.Add(new BuildWithKeltoBox
            {
                Picture = picture, Closed = Resources.Sprite("builder/box")!, Open = Resources.Sprite("builder/box-open")!,
            }),
        });
        root.Child("Scene").With<BuildWithKeltoSceneController>();
        EndScreen.AddTo(root);
    }

    static Blueprint Model(string name, Vector2[] corners, int[] wheels, Vector2 leaves) => new(name, it =>
    {
        // Invisible at first, but its picture gives the model its size, which the scale below is
        // worked out from.
        it.Child("Outline").Picture($"builder/{name}/outline", out var outline, image => image.Alpha = 0);
        it.Transform.Size = outline.Transform.Size;
        var whole = it.Child("Whole").Picture($"builder/{name}/whole").With<ContactShadow>().Off();
        // With the pivot in the middle of the lower edge, a model of whatever scale keeps its foot
        // on the same line of the table.
        it.Transform.Pivot = new(0.5f, 0);
        var scale = MathF.Min(MostHeight / it.Transform.Height, MathF.Min(1, MostWidth / it.Transform.Width));
        it.Scaled(scale);

        // Places and parts are made in two passes over the same order, so parts[i] always gets
        // places[i]. All places also exist before the first part does.
        Image[] places = [.. corners.Select((corner, i) => Place(it, $"builder/{name}/part-{i + 1}", corner))];
        BuildWithKeltoBuildPart[] parts =
            [.. places.Select((place, i) => Part(it, $"builder/{name}/part-{i + 1}", place, scale))];
        // From file numbers to indexes: the car's 3 and 4 become parts[2] and parts[3].
        BuildWithKeltoBuildPart[] turning = [.. wheels.Select(number => parts[number - 1])];
        foreach (var part in parts)
            part.Alike = [part];
        // Overwrites what the loop before has set, so it must come second. Wheels are alike only
        // if their sizes are exactly equal; a wheel of a size of its own is left with just itself,
        // like any other part.
        foreach (var wheel in turning)
            wheel.Alike = [.. turning.Where(other => other.Transform.Size == wheel.Transform.Size)];
        it.With(new BuildWithKeltoBuildSet
        {
            Parts = parts, OutlineImage = outline, Whole = whole, Wheels = turning, Leaves = leaves,
            VehicleSound = Resources.Sound("builder/" + name),
        });
    });

    /// <summary>
    /// Corners are measured downwards from the top of the picture, while y grows upwards here,
    /// hence the minus: (150, 20) becomes (150, -20). The picture is there for its size and
    /// position, and is returned as the target of the part.
    /// </summary>
    static Image Place(SceneObject model, string picture, Vector2 corner)
    {
        model.Child("Place").At(Anchor.TopLeft, corner.X, -corner.Y).Picture(picture, out var ghost, image => image.Alpha = 0);
        return ghost;
    }

    /// <summary>
    /// A part starts switched off and with dragging disabled, so it can be neither seen nor moved
    /// until the game lays it out. It remembers the scale of the model as defaultScale, which
    /// TableRow multiplies by its own to get the size on the table.
    /// </summary>
    static BuildWithKeltoBuildPart Part(SceneObject model, string picture, Image place, float scale)
    {
        var it = model.Child("Part").Picture(picture).With<ContactShadow>(it => it.IsFlat = true).Touchable()
            .With(out DragOnto drag, it => it.Enabled = false).Off();
        return it.Add(new BuildWithKeltoBuildPart { Drag = drag, Place = place, defaultScale = scale });
    }
}
