/*
 * Builds the tree scene: a scrolling view with trunk, branches and crown, a drawer for the toys
 * that are found, and the controllers that run the game. The static blueprints describe parts that
 * are copied later, such as a branch with its seats, a toy or a slot. Build puts up the objects
 * first and then hands them to TreetopTreeController and TreetopGameController, so its order
 * follows what each needs. The helpers below it make the variants of animals, decorations and
 * hideouts.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>A tree of several screens, to be climbed with the eyes.</summary>
public static class TreeTopScene
{
    public const string Name = "TreeTop";

    const float ToySize = 176;
    const float SlotSize = 150;
    const float SlotGap = 16;

    /// <summary>How far the drawer comes up, and how far below the screen it hides: taller windows show more there.</summary>
    const float DrawerHeight = 222;
    const float DrawerDepth = -230;

    const string Rustle = "hideandseek/rustle2";
    const string Sitting = "library/animals/bird";

    /// <summary>Each with the air below it in its picture, in pixels, without which it stands on the branch.</summary>
    static readonly (string Name, int Air)[] Toys =
    [
        ("ball", 22), ("boat", 18), ("bucket", 16), ("car", 37), ("rocking-horse", 13), ("doll", 7), ("drum", 30), ("kite", 7),
        ("plane", 37), ("robot", 7), ("rocket", 1), ("rubber-duck", 29), ("spinning-top", 20), ("teddy", 3), ("train", 22),
        ("trumpet", 45),
    ];

    /// <summary>
    /// Has to stand above Standing: static fields are set in the order of the text, and that array
    /// would otherwise take in a null.
    /// </summary>
    static readonly Blueprint Bird = new("Bird", it =>
    {
        // TreetopBird fetches the EventTrigger in OnCreate and relies on finding it.
        it.Sized(108, 94).Touchable().With<EventTrigger>();
        // The point that rests on the branch lies 6 % up, about 5.6 of the 94 units.
        it.Transform.Pivot = new(0.5f, 0.06f);
        // A child of its own, because fluttering lifts and mirrors the picture while the object
        // that is touched stays in its place.
        it.Child("Picture").Stretched().Picture(Sitting, out var picture);
        it.With(new TreetopBird
        {
            Picture = picture, Sitting = Resources.Sprite(Sitting)!, Flying = Resources.Sprite("treetop/bird-flying")!,
            Song = it.Sound("treetop/bird"),
        });
    });

    /// <summary>
    /// One of these is drawn by equal chance for a place on top of the branch.
    /// </summary>
    static readonly Blueprint[] Standing =
    [
        Decoration("treetop/nest", 0.6f, 0.1f), Decoration("library/animals/ladybird", 0.26f, 0.25f),
        Decoration("library/plants/toadstool", 0.4f, 0.05f), Bird,
    ];

    static readonly Blueprint[] Hanging =
    [
        Hung("library/fruit/apple"), Hung("library/fruit/pear"), Hung("library/fruit/cherries"), Hung("library/things/lantern"),
    ];

    static readonly Blueprint Toy = new("Toy", it =>
    {
        // The width holds for each toy; HiddenItemController then fits the height to the sprite.
        // One twice as wide as high becomes 176 by 88.
        it.Sized(ToySize, ToySize).Plain(Colour.White, out var image).Touchable();
        // Stands on its seat with the middle of its lower edge, whatever its height.
        it.Transform.Pivot = new(0.5f, 0);
        image.KeepsRatio = true;
    });

    static readonly Blueprint Branch = new("Branch", it =>
    {
        // Has no size, so the distances that TreetopDecorController sets count from one point.
        it.Sized(0, 0);
        var back = it.Child("Back");
        // Decor 1 and 2 stay at height 0, where TreetopDecorController leaves them empty if
        // somebody sits too near. Decor 3 and 4 hang lower and are exempt from that check. The
        // order must match the distances in its Looks.
        var seats = it.Child("Seats");
        // Comes after the seats so that its leaves cover the feet of whoever sits there.
        var front = it.Child("Front");
        // First what grows there: it shall not lie over a toy.
        it.With(new TreetopDecorController
        {
            branchImage = back,
            frontImage = front,
            availableSpotsForDecor =
            [
                (seats.Child("Decor 1"), Standing), (seats.Child("Decor 2"), Standing),
                (seats.Child("Decor 3").At(0, -24), Hanging), (seats.Child("Decor 4").At(0, -46), Hanging),
            ],
        });
        // Must be on the same object as TreetopDecorController, which looks it up to place the
        // seats. Their order counts: distances are dealt out by it, and animals are kept off the
        // last.
        it.With(new HiddenItemController
        {
            ToyBlueprint = Toy,
            availableSpotsForItem = [seats.Child("Seat 1"), seats.Child("Seat 2"), seats.Child("Seat 3")],
        });
    });

    static readonly Blueprint Slot = new("Slot", it =>
    {
        it.Sized(SlotSize, SlotSize).Picture("treetop/slot");
        // 99 units wide and high. A found toy shrinks to this size on its flight, and the colour
        // marks the slot as still empty.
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
        tree.Child("Cloud").At(Anchor.Top, -700, -300).Picture("library/nature/cloud");
        tree.Child("Cloud").At(Anchor.Top, 800, -190).Picture("library/nature/long-cloud").Scaled(0.8f);
        // Goes on below the screen, with what grows there in taller windows.
        tree.Child("Meadow").At(Anchor.Bottom, 0, -192).Picture("treetop/meadow");
        // Trunk, foot, branches, homes and crown are added from back to front.
        var trunk = tree.Child("Trunk").Stretched();
        tree.Child("Foot").At(Anchor.Bottom, 0, 225).Picture("treetop/base", foot => foot.NearGround = 1);
        var branches = tree.Child("Branches").Stretched();
        var homes = tree.Child("Homes").Stretched();
        var crown = tree.Child("Crown").At(Anchor.Bottom).Picture("treetop/top");
        crown.Child("Star").At(Anchor.Top, 0, 60).Picture("treetop/star").Touchable().AnswersTap("games/sparkle")
            .Child("Glitter").Emits(ParticleLook.Twinkle with { Area = new(150) });
        var grower = new TreetopTreeController
        {
            Trunk = trunk, Homes = homes, Branches = branches, Crown = crown, BranchBlueprint = Branch,
            HideoutBlueprints =
            [
                Hideout("hollow", "squirrel", 116, -10), Hideout("window", "mouse", 110, 8), Hideout("hollow", "mouse", 118, -10),
                Hideout("porthole", "squirrel", 106, 0),
            ],
        };
        tree.With(grower);
        // The bank must exist by now, since Bramwick's Talker asks it whether he is speaking.
        var family = Family(tree, bank);

        view.With<ScrollView>(scroll => scroll.IsHorizontal = false).With(out TweeningScroller climber);
        var hint = HintButton.AddTo(screen);
        // Takes references to nearly all that was built above, so it comes late. The first number
        // of each level is its count of toys: 3, 5, then 7.
        root.Child("Game").With(new TreetopGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            levels = [new(3, 2, 6, 4), new(5, 4, 8, 5), new(7, 6, 10, 6)],
            sprites = [.. Toys.Select(Standable)],
            surpriseAnimations =
            [
                .. new[] { "Chicken", "Iguana", "Owl", "Snail", "Turtle" }.Select(Animal), Gribble(),
            ],
            inventoryItemBlueprint = Slot,
            SlotPitch = SlotSize + SlotGap,
            mInventoryGrid = Drawer(screen),
            mScrollRectAnimation = climber,
            mTreeHeightController = grower,
            Family = family,
            // So near that the toy does not fly past when the tree runs on.
            Above = screen.Child("Above").At(0, 140),
            Below = screen.Child("Below").At(0, -160),
        });
        root.Child("Scene").With<TreetopGameSceneController>();
        EndScreen.AddTo(root);
    }

    static Sprite Standable((string Name, int Air) toy)
    {
        var picture = Resources.Texture("library/toys/" + toy.Name)!;
        // Cuts the air off the lower edge, so that the toy's pivot meets its feet. With 37 pixels
        // of air, a picture 256 high keeps the 219 above them.
        return new(picture, new(0, toy.Air, picture.Width, picture.Height - toy.Air));
    }

    static TreetopFamily Family(SceneObject tree, TreetopGameSoundBank bank)
    {
        // Both are children of the tree and therefore scroll with it.
        var kelto = tree.Child("Kelto").At(Anchor.Bottom, -560, 150).Figure("Kelto", out var son, "cry").Touchable().With<Walker>();
        var bramwick = tree.Child("Bramwick").At(Anchor.Bottom, 640, 160).Figure("Bramwick", out var father).Touchable();
        kelto.With(new Ticklish { Who = "Kelto" });
        bramwick.With(new Ticklish { Who = "Bramwick" })
            .With(new Talker { IsSpeaking = () => bank.Speaks("Bramwick") }).With<SkeletalAnimationEvent>();
        return tree.Add(new TreetopFamily { Kelto = son, Bramwick = father });
    }

    /// <summary>Waits below the screen, hung by its upper edge.</summary>
    static ItemDrawer Drawer(SceneObject screen)
    {
        // An ItemDrawer hides 200 units to the right of its place.
        var drawer = screen.Child("Drawer Place").At(Anchor.Bottom, -200, DrawerDepth).Child("Drawer")
            .Plain(Colour.White, cornerRadius: 70);
        drawer.Transform.Pivot = new(0.5f, 1);
        // Counted from its place at (-200, -230), this comes to (0, 222), with the upper edge 222
        // above the bottom of the screen. Hidden, it is at (0, -230), so it moves straight up and
        // down.
        drawer.At(200, DrawerHeight - DrawerDepth).With<Row>(row => (row.Spacing, row.Alignment) = (SlotGap, Anchor.Center))
            .With(out ItemDrawer hides, it => (it.mHiding, it.waitToHideTime) = (true, 3));
        return hides;
    }

    /// <param name="air">Share of the picture that is empty below it.</param>
    static Blueprint Decoration(string picture, float scale, float air, string sound = Rustle) => new("Decoration", it =>
    {
        it.Picture(picture).Scaled(scale).Touchable().AnswersTap(sound);
        // Sets the pivot above the empty share: with 0.1, the lowest tenth of the picture reaches
        // below the branch.
        it.Transform.Pivot = new(0.5f, air);
    });

    /// <summary>Somebody's home in the trunk.</summary>
    /// <param name="size">How wide the face is that looks out.</param>
    static Blueprint Hideout(string home, string resident, float size, float y) => new("Hideout", it =>
    {
        it.Picture("treetop/" + home).Touchable().With<EventTrigger>();
        // Size and height are given per home, to fit the face to the opening.
        var face = it.Child("Resident").At(0, y).Sized(size, size).Picture("treetop/" + resident, image => image.KeepsRatio = true);
        it.With(new TreetopHideout { Resident = face, Voice = it.Sound("treetop/squeak") });
    });

    /// <summary>Hangs from the branch by a twig.</summary>
    static Blueprint Hung(string picture) => new("Decoration", it =>
    {
        it.Sized(76, 100).Touchable().AnswersTap(Rustle);
        // Held at its upper edge, so the fruit hangs down from the place it is given.
        it.Transform.Pivot = new(0.5f, 1);
        it.Child("Twig").At(Anchor.Top).Sized(8, 40).Plain("#8f5d3b", cornerRadius: 4);
        it.Child("Fruit").At(Anchor.Bottom).Sized(76, 76).Picture(picture, image => image.KeepsRatio = true);
    });

    /// <summary>
    /// Name and character are the same here, which makes Resident choose the "interact" clip.
    /// </summary>
    static Blueprint Animal(string name) => Resident("Treetop_" + name, "Treetop_" + name, 230, it => it.With<LooksAtFinger>());

    static Blueprint Gribble() => Resident("Treetop_Gribble", "MrGribble", 300);

    /// <summary>
    /// The name goes on to the copied object and into surpriseCollected when the animal is touched,
    /// so it serves as more than a label.
    /// </summary>
    static Blueprint Resident(string name, string character, float height, Action<SceneObject>? more = null) => new(name, it =>
    {
        it.Sized(height * 0.9f, height).Figure(character, out var figure).Touchable();
        it.Transform.Pivot = new(0.5f, 0);
        // Gribble's name differs from his character, so he gets "jump-laugh".
        it.With(new TreetopWrong { skeletonGraphic = figure, interactAnim = character == name ? "interact" : "jump-laugh" });
        more?.Invoke(it);
    });
}
