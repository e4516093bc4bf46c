using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>A tree of several screens, to be climbed with the eyes.</summary>
public static class TreeTopScene
{
    public const string Name = "TreeTop";

    const float BranchSize = 0.9f;
    const float ToySize = 168;
    const float SlotSize = 150;
    const float SlotGap = 16;

    static readonly string[] Toys =
    [
        "ball", "boat", "bucket", "car", "dinosaur", "doll", "drum", "kite", "plane", "robot", "rocket", "rubber-duck",
            "spinning-top",
        "teddy", "train", "trumpet",
    ];

    static readonly Blueprint[] Decorations =
    [
        Decoration("library/fruit/apple", 72), Decoration("library/fruit/pear", 78), Decoration("treetop/nest", 130),
        Decoration("library/animals/ladybird", 66), Decoration("library/animals/butterfly", 86),
            Decoration("library/animals/bee", 76),
    ];

    static readonly Blueprint Toy = new("Toy", it =>
    {
        it.Sized(ToySize, ToySize).Plain(Colour.White, out var image).Touchable();
        image.KeepsRatio = true;
    });

    static readonly Blueprint Branch = new("Branch", it =>
    {
        it.Sized(0, 0);
        var back = it.Child("Back").Scaled(BranchSize);
        var seats = it.Child("Seats").Scaled(BranchSize);
        var front = it.Child("Front").Scaled(BranchSize);
        // First what grows there: it shall not lie over a toy.
        it.With(new TreetopDecorController
        {
            Seats = seats,
            branchImage = back,
            frontImage = front,
            decorBlueprints = Decorations,
            availableSpotsForDecor =
            [
                seats.Child("Decor 1").At(-400, 20), seats.Child("Decor 2").At(-210, 56), seats.Child("Decor 3").At(40, 50),
                seats.Child("Decor 4").At(330, -36),
            ],
        });
        it.With(new HiddenItemController
        {
            ToyBlueprint = Toy,
            availableSpotsForItem =
            [
                seats.Child("Seat 1").At(-310, 6), seats.Child("Seat 2").At(-110, 2), seats.Child("Seat 3").At(180, -4),
            ],
        });
    });

    static readonly Blueprint Slot = new("Slot", it =>
    {
        it.Sized(SlotSize, SlotSize).Picture("treetop/slot");
        it.Child("Toy").Sized(SlotSize * 0.66f, SlotSize * 0.66f).Plain(TreetopSlot.Missing, out var toy);
        toy.KeepsRatio = true;
        it.With(new TreetopSlot { Toy = toy });
    });

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = new TreetopGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Tree Top").With<Canvas>();
        var view = screen.Child("View").Stretched();
        var tree = view.Child("Tree").Sized(2048, 4000);
        tree.Child("Sky").Stretched().Picture("treetop/sky").AnswersWhereTapped("games/pop", Burst.Touch);
        tree.Child("Clouds").At(Anchor.Top, -640, -420).Picture("library/nature/cloud");
        tree.Child("Cloud").At(Anchor.Top, 720, -1500).Picture("library/nature/long-cloud").Scaled(0.9f);
        tree.Child("Meadow").At(Anchor.Bottom).Picture("treetop/meadow");
        var branches = tree.Child("Branches").Stretched();
        var trunk = tree.Child("Trunk").Stretched();
        var crown = tree.Child("Crown").At(Anchor.Bottom).Picture("treetop/top");
        crown.Child("Star").At(Anchor.Top, 0, -20).Picture("treetop/star").Touchable().AnswersTap("games/sparkle")
            .Child("Glitter").Emits(ParticleLook.Twinkle with { Area = new(150) });
        tree.Child("Foot").At(Anchor.Bottom, 0, 235).Picture("treetop/base").Scaled(0.83f);
        var grower = new TreetopTreeController { Trunk = trunk, Branches = branches, Crown = crown, BranchBlueprint = Branch };
        tree.With(grower);
        Family(tree, bank);

        view.With<ScrollView>(scroll => scroll.IsHorizontal = false).With(out TweeningScroller climber);
        var hint = HintButton.AddTo(screen);
        root.Child("Game").With(new TreetopGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            levels = [new(3, 2, 6, 3), new(5, 4, 8, 4), new(7, 6, 10, 5)],
            sprites = [.. Toys.Select(toy => Resources.Sprite("library/toys/" + toy)!)],
            surpriseAnimations =
            [
                .. new[] { "Chicken", "Iguana", "Owl", "Snail", "Turtle" }.Select(Animal), Gribble(),
            ],
            inventoryItemBlueprint = Slot,
            SlotPitch = SlotSize + SlotGap,
            mInventoryGrid = Drawer(screen),
            mScrollRectAnimation = climber,
            mTreeHeightController = grower,
            // So near that the toy does not fly past when the tree runs on.
            Above = screen.Child("Above").At(0, 140),
            Below = screen.Child("Below").At(0, -160),
        });
        root.Child("Scene").With<TreetopGameSceneController>();
        EndScreen.AddTo(root);
    }

    static void Family(SceneObject tree, TreetopGameSoundBank bank)
    {
        var kelto = tree.Child("Kelto").At(Anchor.Bottom, -560, 150).Figure("Kelto", out var son, "cry").Touchable();
        var bramwick = tree.Child("Bramwick").At(Anchor.Bottom, 640, 160).Figure("Bramwick", out var father).Touchable();
        kelto.With(new Ticklish { Who = "Kelto", IsSpeaking = () => bank.IsSpeaking });
        bramwick.With(new Ticklish { Who = "Bramwick", IsSpeaking = () => bank.IsSpeaking })
            .With(new Talker { IsSpeaking = () => bank.Speaks("Bramwick") }).With<SkeletalAnimationEvent>();
        tree.With(new TreetopFamily { Kelto = son, Bramwick = father });
    }

    /// <summary>Waits below the screen, hung by its upper edge.</summary>
    static ItemDrawer Drawer(SceneObject screen)
    {
        // An ItemDrawer hides 200 units to the right of its place.
        var drawer = screen.Child("Drawer Place").At(Anchor.Bottom, -200, 0).Child("Drawer")
            .Plain(Colour.White, cornerRadius: 70);
        drawer.Transform.Pivot = new(0.5f, 1);
        drawer.At(200, 210).With<Row>(row => (row.Spacing, row.Alignment, row.Padding) = (SlotGap, Anchor.Top, new(0, 0, 0, 28)))
            .With(out ItemDrawer hides, it => (it.mHiding, it.waitToHideTime) = (true, 3));
        return hides;
    }

    static Blueprint Decoration(string picture, float size) => new("Decoration", it =>
    {
        it.Sized(size, size).Picture(picture, image => image.KeepsRatio = true).Touchable().AnswersTap("hideandseek/rustle2");
        it.Transform.Pivot = new(0.5f, 0.1f);
    });

    static Blueprint Animal(string name) => Resident("Treetop_" + name, "Treetop_" + name, 230, it => it.With<LooksAtFinger>());

    static Blueprint Gribble() => Resident("Treetop_Gribble", "MrGribble", 300);

    static Blueprint Resident(string name, string character, float height, Action<SceneObject>? more = null) => new(name, it =>
    {
        it.Sized(height * 0.9f, height).Figure(character, out var figure).Touchable();
        it.Transform.Pivot = new(0.5f, 0);
        it.At(0, -76)
            .With(new TreetopWrong { skeletonGraphic = figure, interactAnim = character == name ? "interact" : "jump-laugh" });
        more?.Invoke(it);
    });
}
