/*
 * Builds the object tree of the room and wires its parts together. Sounds come first, since the
 * friends ask the bank who is speaking; then wall, furniture, friends, basket, floor and held
 * layer are added from back to front, because later children are drawn over earlier ones. The
 * controller receives these objects together with the blueprints for toys and presents, and basket
 * touches are passed back to it. Christmas changes the wall, furniture, friends' skins and the
 * bank's lines.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>The children's room with the toy basket.</summary>
public static class TidyUpScene
{
    public const string Name = "TidyUp";

    /// <summary>
    /// Side of a toy before its kind is known. SetItemData multiplies it by the scale, so the yo-yo
    /// ends at 210 * 0.75 = 157.5.
    /// </summary>
    const float ToySize = 210;

    /// <summary>What there is in the basket, with its size among the toys.</summary>
    static readonly (string Name, float Scale)[] Toys =
    [
        ("ball", 0.92f), ("blocks", 1), ("boat", 1), ("bucket", 0.95f), ("car", 1.05f), ("dinosaur", 1.1f), ("doll", 1.05f),
        ("drum", 0.98f), ("football", 0.85f), ("plane", 1.05f), ("puzzle-piece", 0.8f), ("robot", 1.08f), ("rocket", 1.08f),
        ("rocking-horse", 1.12f), ("rubber-duck", 0.9f), ("spade", 0.95f), ("spinning-top", 0.9f), ("teddy", 1.08f),
        ("train", 1.08f), ("trumpet", 0.98f), ("xylophone", 1), ("yo-yo", 0.75f),
    ];

    /// <summary>The heap in the basket grows from the second place on; the first one lies on top.</summary>
    static readonly (float X, float Y, float Angle)[] Heap =
    [
        (8, 214, -6), (-78, 50, 12), (82, 46, -10), (-158, 84, 20), (158, 84, -18), (2, 104, 6), (-116, 146, -14), (122, 150, 16),
        (-8, 176, 8),
    ];

    /// <summary>Beside the basket and before it, the furthest first.</summary>
    static readonly Vector2[] Floor =
    [
        new(-890, -212), new(890, -212), new(-462, -226), new(462, -226), new(-676, -236), new(676, -236),
        new(0, -440), new(-300, -446), new(300, -446), new(-592, -452), new(592, -452), new(-880, -448), new(880, -448),
    ];

    /// <summary>
    /// The root catches touches and is dragged, while the picture is a child that can be hidden
    /// inside a present or squashed without affecting the touch area.
    /// </summary>
    static readonly Blueprint Toy = new("Toy", it =>
    {
        it.Sized(ToySize, ToySize).Touchable()
            .With(out DragOnto drag, drag => drag.LiftedScale = TidyUpSortingItem.PICKED_UP_SCALE)
            .With(out EventTrigger trigger).With(out Wobble wiggle, wiggle => (wiggle.Growth, wiggle.Angle) = (1, 9.5f));
        // Starts at the root's size because SetItemData scales both by the same factor. Its shadow
        // stays off until the toy lands.
        it.Child("Picture").Sized(ToySize, ToySize).With(out Image picture).With(out ContactShadow shadow, NotYet);
        it.With(new TidyUpSortingItem
        {
            Drag = drag, trigger = trigger, wiggle = wiggle, itemImage = picture, shadow = shadow,
            touchArea = it.Get<Image>()!,
        });
    });

    /// <summary>
    /// Four looks, present-1 to present-4. WrapItemForXmas copies one into a toy and hides the
    /// toy's own picture.
    /// </summary>
    static readonly Blueprint[] Presents = [.. Enumerable.Range(1, 4).Select(number => new Blueprint("Present", it =>
    {
        // The wrapping needs its own shadow: ToggleFloorShadow switches this one while the toy is
        // wrapped, and the toy's once it is open.
        it.Child("Wrapping").Sized(ToySize, ToySize).Picture($"tidyup/present-{number}", out var picture)
            .With(out ContactShadow shadow, NotYet);
        it.With(new TidyPresent { PresentImage = picture, Shadow = shadow });
    }))];

    /// <summary>In the basket nothing stands on the floor.</summary>
    static void NotYet(ContactShadow shadow) => shadow.Enabled = false;

    public static void Build(SceneObject root) => Build(root, isChristmas: false);

    internal static void Build(SceneObject root, bool isChristmas)
    {
        var sounds = root.Child("Sounds");
        var bank = new TidyUpGameSoundBank(sounds, isChristmas);
        sounds.With(bank);

        var room = root.Child("Room").With<Canvas>();
        room.Child("Wall").Picture(isChristmas ? "tidyup/room-christmas" : "tidyup/room")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        var furniture = Furnish(room, isChristmas);
        var zorla = Friend("Zorla", -680, 440);
        var vinka = Friend("Vinka", 740, 420);
        var basket = Basket(room);
        // Added after the basket, so toys lying on the floor are drawn in front of it.
        var floor = room.Child("Floor").Stretched();
        SceneObject[] places = [.. Floor.Select(place => floor.Child("Place").At(place.X, place.Y))];
        // Last of these layers, so that a carried toy passes in front of everything else in the
        // room.
        var held = room.Child("Held").Stretched();

        var game = new TidyUpGameController
        {
            mainCanvas = room,
            Tutorial = Tutorial.AddTo(root),
            hintButton = HintButton.AddTo(room),
            hasHintButton = true,
            isChristmas = isChristmas,
            _TidyUpItemBlueprint = Toy,
            IndividualPresentBlueprints = Presents,
            tidyUpTestData = [.. Toys.Select(Describe)],
            _Basket = basket,
            basketOpening = basket.Get<DropTarget>()!,
            sortingItemPositions = places,
            heldItems = held,
            positionedItems = furniture,
            Zorla = zorla,
            Vinka = vinka,
        };
        // Attached only when the objects it refers to exist.
        root.Child("Game").With(game);
        var rustle = basket.Object.Sound("tidyup/rustle");
        // Who pulls at the heap means the same as who taps it. A tap that slides is both, and counts once.
        basket.Object.With<EventTrigger>(trigger => trigger.On(PointerKind.Down, _ => rustle.Play())
            .On(PointerKind.BeginDrag, _ => game.OnBasketClick()).On(PointerKind.Click, pointer =>
            {
                if (!pointer.IsDragging)
                    game.OnBasketClick();
            }));
        root.Child("Scene").With<TidyUpSceneController>();
        EndScreen.AddTo(root);

        // Needs the bank and the room from above. The sign of x decides the mirroring: Zorla at
        // -680 gets scale 1, Vinka at 740 gets -1.
        TidyUpFriend Friend(string who, float x, float height)
        {
            const float Feet = -96;
            var it = room.Child(who).Sized(height * 0.7f, height);
            // With the pivot at the bottom middle, both stand on the same line although their
            // heights differ.
            it.Transform.Pivot = new(0.5f, 0);
            // Both face the basket between them.
            it.Transform.LocalScale = new(-MathF.Sign(x), 1, 1);
            it.At(x, Feet).Figure(who, out var figure, TidyUpFriend.Idle).Touchable()
                .With(out SkeletalAnimationAction action, it => it.mySkeleton = figure)
                .With<SkeletalAnimationEvent>().With(new Talker { IsSpeaking = () => bank.Speaks(who) });
            if (isChristmas)
                figure.Skeleton!.SetSkin("Christmas");
            // Must come before the friend is made, which finds these particles by searching its
            // children.
            it.Child("Dust").At(Anchor.Bottom, 0, 20).Emits(ParticleLook.DustPuff, startsAtOnce: false);
            var friend = new TidyUpFriend { figure = figure, action = action, puff = it.Find<Particles>()! };
            // Nobody laughs and speaks at once.
            it.With(friend).AnswersWhereTapped("games/pop3", Burst.Touch).OnClick(() =>
            {
                // A speaking friend only waves; otherwise the tickle may be answered with a laugh,
                // which would talk over the voice.
                if (bank.Speaks(who))
                    friend.Wave();
                else
                    friend.Tickle();
            });
            return friend;
        }
    }

    /// <summary>What stands and hangs in the room answers a touch.</summary>
    static SceneObject[] Furnish(SceneObject room, bool isChristmas)
    {
        // The shelf hangs there in both versions. At Christmas the tree takes the space of the
        // painting, drawers and lamp.
        var shelf = Put("library/furniture/shelf", -390, 196, 280, 224, "games/drop").With<ContactShadow>(OnWall);
        if (isChristmas)
        {
            var tree = Put("tidyup/tree", 430, -66, 364, 622, "games/sparkle");
            tree.Get<EventTrigger>()!.On(PointerKind.Click, _ => Burst.At(tree));
            return [shelf, tree];
        }
        // The lamp follows the drawers because its foot at 163 is below their top at -56 + 256 =
        // 200, and it has to be drawn in front.
        return
        [
            shelf,
            Put("tidyup/painting", 540, 298, 168, 168, "games/boing").With<ContactShadow>(OnWall),
            Put("library/furniture/drawers", 422, -56, 256, 256, "games/drawer"),
            Put("library/furniture/table-lamp", 384, 163, 160, 160, "games/click"),
        ];

        static void OnWall(ContactShadow shadow) => shadow.IsFlat = true;

        SceneObject Put(string picture, float x, float y, float width, float height, string sound)
        {
            // Named after the last part of the path: "library/furniture/shelf" becomes "shelf".
            var it = room.Child(picture[(picture.LastIndexOf('/') + 1)..]).Sized(width, height).Picture(picture).Touchable()
                .AnswersTap(sound);
            it.Transform.Pivot = new(0.5f, 0);
            return it.At(x, y);
        }
    }

    /// <summary>
    /// Three layers, back, heap and front, let the toys sit inside the basket, with the front
    /// hiding their lower parts.
    /// </summary>
    static TidyUpBasketZone Basket(SceneObject room)
    {
        const float Scale = 0.9f;
        const float Rim = 334;
        const float Ground = -206;
        var it = room.Child("Basket").Sized(620, 600).Touchable();
        it.Transform.Pivot = new(0.5f, 0);
        it.At(0, Ground);
        it.Child("Back").At(Anchor.Bottom, 0, Rim - 77).Picture("tidyup/basket-back").Scaled(Scale);
        var heap = it.Child("Heap").At(Anchor.Bottom, 0, Rim - 60);
        // What lies higher lies further back.
        var places = new SceneObject[Heap.Length];
        // Created from the highest to the lowest, but stored under the index in Heap, because
        // NextPosition fills by index: drawing order and filling order stay independent.
        foreach (var (place, index) in Heap.Select((place, index) => (place, index)).OrderByDescending(entry => entry.place.Y))
            places[index] = heap.Child("Place").At(place.X, place.Y).Turned(place.Angle);
        it.Child("Front").At(Anchor.Bottom).Picture("tidyup/basket-front").Scaled(Scale).With<ContactShadow>();
        it.With<DropTarget>(opening => opening.Reach = 30).With<Wobble>(wobble => (wobble.Growth, wobble.Angle) = (1.06f, 2));
        // Zero instead of the default 1, so that CountSortable holds no toy back and the basket
        // can be emptied.
        var basket = new TidyUpBasketZone { itemPositions = places, itemsToKeepOwned = 0 };
        it.With(basket);
        return basket;
    }

    static TidyUpItemData Describe((string Name, float Scale) toy)
    {
        // Picture and spoken word differ for one toy: "puzzle-piece" shows
        // library/toys/puzzle-piece but is named by look/puzzle.
        var word = toy.Name == "puzzle-piece" ? "puzzle" : toy.Name;
        return new(Resources.Sprite("library/toys/" + toy.Name), "look/" + word, toy.Scale);
    }
}
