using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>A room with wooden blocks; Zorla looks in at the window.</summary>
public static class StackingBlocksScene
{
    public const string Name = "StackingBlocks";

    // With these, blocks fall like wood on a table instead of sailing, and the hose shoots them into the middle of the room.
    const float HalfHeight = 6;
    const float Fall = 70;

    /// <summary>Height of the line on which the blocks stand, above the lower edge of the screen.</summary>
    const float FloorHeight = 88;

    const float BlockScale = 0.78f;
    const float HoseScale = 0.85f;
    const float Wall = 1200;

    // The share of a cube's weight for each square unit.
    const float Density = 1 / 40000f;

    /// <summary>With more, they stick together in heaps; with less, high towers creep and never rest.</summary>
    const float Friction = 0.5f;

    static readonly List<Blueprint> Blocks =
    [
        Block("star", 200, 200), Block("heart", 200, 200), Block("moon", 200, 200), Block("circle", 200, 200),
        Block("flower", 200, 200),
        Block("long", 400, 200), Block("plank", 460, 90), Block("cylinder", 180, 260),
        Block("arch", 400, 200, new(-200, -100), new(-112, -100), new(-100, -56), new(-62, -25), new(0, -12), new(62, -25),
            new(100, -56),
            new(112, -100), new(200, -100), new(200, 94), new(194, 100), new(-194, 100), new(-200, 94)),
        Block("wedge", 260, 200, new(-123, -99), new(123, -99), new(129, -84), new(11, 95), new(-11, 95), new(-129, -84)),
    ];

    static readonly List<Blueprint> Toys =
    [
        Block("cheese", 240, 180, new(-95, -77), new(97, -77), new(104, -63), new(103, 28), new(87, 56), new(67, 71), new(42, 76),
            new(-96, 19), new(-103, 9), new(-103, -66)),
        Block("dinosaur", 250, 250, new(-111, -74), new(-57, -83), new(-44, -109), new(62, -109), new(69, -89), new(67, -33),
            new(88, -10),
            new(104, 24), new(104, 62), new(63, 97), new(37, 99), new(-28, 88), new(-74, 52), new(-110, -25)),
        Block("duck", 240, 220, new(-30, -87), new(30, -87), new(60, -74), new(82, -44), new(75, 5), new(100, 25), new(99, 42),
            new(65, 59),
            new(42, 81), new(-2, 83), new(-30, 55), new(-36, 16), new(-74, 24), new(-89, 12), new(-88, -22), new(-62, -64)),
        Block("teddy", 230, 260, new(-48, -111), new(48, -111), new(70, -87), new(70, -63), new(88, -30), new(71, 7), new(80, 64),
            new(47, 98),
            new(-49, 98), new(-77, 70), new(-67, 10), new(-87, -30), new(-67, -62), new(-67, -87)),
    ];

    public static void Build(SceneObject root)
    {
        root.Child("Camera").With<Camera>(camera => camera.HalfHeight = HalfHeight)
            .With(out Gravity gravity, it => it.Strength = Fall);

        var room = root.Child("Room").With<Canvas>();
        room.Child("Wall").Picture("stacking/background");
        var window = room.Child("Window").At(Anchor.Top, -10, -70).Sized(540, 500);
        var garden = window.Child("Garden").At(0, 15).Sized(440, 410).With<Mask>();
        garden.Child("Hills").Picture("stacking/garden");
        garden.Child("Zorla").At(Anchor.Bottom, 0, -205).Sized(560, 560).Figure("Zorla", out var zorla, "look-down");
        var friend = garden.Add(new FriendAtWindow { figure = zorla });
        window.Child("Frame").Picture("stacking/window");

        var toys = room.Child("Toys").Stretched();
        var swallows = toys.Child("Swallowing Hose").At(Anchor.Top, -560).Picture("stacking/hose-in").Scaled(HoseScale);
        var clear = HoseButton(swallows, "Clear", "stacking/button-clear", 0, new(300, 390));
        // Also while there is nothing to swallow.
        clear.Object.AnswersWhereTapped("games/pop", Burst.Touch);
        var shoots = toys.Child("Shooting Hose").At(Anchor.Top, 675).Picture("stacking/hose-out").Scaled(HoseScale);
        var make = HoseButton(shoots, "Make", "stacking/button-make", 82, new(200, 230));
        // Small children touch what the blocks come out of.
        make.Object.Child("Bend").At(-102, -220).Sized(270, 210).Touchable();

        var ceiling = Border(room, "Ceiling", new(0.5f, 1), new(0.5f, 0));

        var game = new StackingBlocksGameController
        {
            mainCanvas = room,
            friend = friend,
            gravity = gravity,
            floor = Border(room, "Floor", new(0.5f, 0), new(0.5f, 1), y: FloorHeight),
            leftWall = Border(room, "Left Wall", new(0, 0.5f), new(1, 0.5f)),
            rightWall = Border(room, "Right Wall", new(1, 0.5f), new(0, 0.5f)),
            creationHoseGO = shoots,
            creationHoseBlockSpawnPoint = shoots.Child("Mouth").At(-78, -100),
            creationHoseButton = make,
            destructionHoseGO = swallows,
            destructionHoseBlockDestroyPoint = swallows.Child("Mouth").At(0, -130),
            destructionHoseButton = clear,
            blockBlueprints = [.. Blocks],
            specialBlockBlueprints = [.. Toys],
            SFXPipes = Variants("pipe", 3),
            SFXQuirkyDowns = Variants("quirkyDown", 3),
            SFXQuirkyUps = Variants("quirkyUp", 3),
            SFXRaspberries = Variants("raspberry", 3),
            SFXSlurps = Variants("slurp", 2),
            SFXSuckahs = Variants("suck", 3),
            VOStacking = new("stacking/VOStacking1", "stacking/VOStacking2", "stacking/VOStacking3"),
            VOStackingTalk = new([.. Enumerable.Range(1, 12).Select(i => $"stacking/VOStackingTalk{i}")]),
        };
        make.Clicked += game.SpawnBlockButtonPressed;
        clear.Clicked += game.DestroyBlockButtonPressed;
        make.Object.With(new FullRoom { game = game });
        ceiling.With(new HighCeiling { game = game });
        root.Child("Game").With(game)
            .With(new StackingHelp { game = game, top = room.Child("Top") }).With(new TowerWatch { game = game });
        root.Child("Fingers").With<StackingBlocksBlockDragger>(fingers => fingers._blockSoundNames =
        [
            Says("star", "look/star"), Says("heart", "look/heart"), Says("moon", "look/moon"), Says("circle", "look/circle"),
            Says("flower", "stacking/nameFlower"), Says("long", "look/rectangle"), Says("plank", "stacking/namePlank"),
            Says("cylinder", "stacking/nameRoller"), Says("arch", "look/arch"), Says("wedge", "look/triangle"),
            Says("cheese", "look/cheese"), Says("dinosaur", "look/dinosaur"), Says("duck", "look/duck", "animals/duck"),
            Says("teddy", "look/teddy"),
        ]);
        root.Child("Scene").With<StackingBlocksSceneController>();
        root.Child("Sounds").With<StackingBlocksSoundbank>();
    }

    /// <summary>
    /// Without an outline of its own, a block is as good as rectangular: a blunt corner does not catch on others.
    /// </summary>
    static Blueprint Block(string name, float width, float height, params Vector2[] outline) => new(name, it =>
    {
        const float Blunt = 5;
        var (x, y) = (width / 2, height / 2);
        if (outline.Length == 0)
        {
            outline =
            [
                new(-x + Blunt, -y), new(x - Blunt, -y), new(x, -y + Blunt), new(x, y - Blunt), new(x - Blunt, y),
                new(-x + Blunt, y),
                new(-x, y - Blunt), new(-x, -y + Blunt),
            ];
        }
        it.Picture("stacking/block/" + name, image => image.IsLoose = true).Scaled(BlockScale)
            .With<ContactShadow>(shadow => shadow.IsFlat = true)
            .With<PolygonShape>(shape => shape.Points = outline)
            .With<Body>(body => (body.Mass, body.AngularDrag, body.Friction) = (width * height * Density, 15, Friction))
            .With<StackingBlocksBlock>(block => block.SpecificSoundName = name);
    });

    /// <summary>The name first; whoever takes the same kind again hears only wood for a while.</summary>
    static StackingBlocksId Says(string block, params string[] words) =>
        new(block,
            new([.. words, "stacking/touch1", "stacking/touch2", "stacking/touch3"]) { PlayOrder = AudioPlayOrder.PlayInOrder });

    static SFXAsset Variants(string sound, int count) => new([.. Enumerable.Range(1, count).Select(i => $"stacking/{sound}{i}")]);

    /// <summary>Reaches over a part of its hose, so that small hands need not aim.</summary>
    static Button HoseButton(SceneObject hose, string name, string picture, float x, Vector2 reach)
    {
        // Through a button that is off shines white, not the hose.
        hose.Child(name + " Disc").At(Anchor.Top, x, -28).Sized(150, 150).Plain(Colour.White, cornerRadius: 75);
        var button = hose.Child(name).At(Anchor.Top, x).Sized(reach.X, reach.Y).Touchable().Add<Button>();
        button.Object.Child("Sign").At(Anchor.Top, 0, -22).Picture(picture);
        return button;
    }

    /// <summary>A side of the room, thick enough that nothing gets through. Its place is that of its inner edge.</summary>
    static SceneObject Border(SceneObject room, string name, Vector2 anchor, Vector2 pivot, float y = 0)
    {
        var it = room.Child(name);
        (it.Transform.AnchorMin, it.Transform.AnchorMax, it.Transform.Pivot) = (anchor, anchor, pivot);
        return it.At(0, y).Sized(anchor.X == 0.5f ? 3 * Wall : Wall, anchor.Y == 0.5f ? 3 * Wall : Wall)
            .With<BoxShape>().With<Body>(body => (body.Kind, body.Friction) = (BodyKind.Static, 0.6f));
    }
}
