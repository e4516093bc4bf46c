/*
 * Builds the party's whole scene in code, with no logic of its own beyond small answers to a
 * touch. Build sets up the garden, the table, the door and the sink, and then creates the
 * controller with references to everything it moves or shows. Guest, Option, Balloon and
 * DirtyPlate make the repeated pieces, while AddSink returns its parts in a Sink record. Later
 * children are drawn in front of earlier ones, so the order of the calls is part of the picture.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>The table in the garden, the house door through which the guests leave, and the kitchen sink.</summary>
public static class TeaPartyGameScene
{
    public const string Name = "TeaPartyGame";

    /// <summary>
    /// Seats lie at columns -1, 0 and 1 times this step, so at -560, 0 and 560. The width of a
    /// guest's Hitbox is derived from it too.
    /// </summary>
    const float PlaceStep = 560;
    const float PlaceHeight = -184;
    const float GuestFeet = -230;
    const float GuestHeight = 540;

    const float OptionStep = 380;
    const float OptionHeight = -420;

    const float DoorPost = 180;
    const float PathHeight = -470;

    static readonly Vector2 Plate = new(460);
    static readonly Vector2 Wash = new(0, -186);

    /// <summary>
    /// Foam and Spray run until the controller stops them. Glitter is not endless and ends by
    /// itself after 1.2 seconds, so the controller only has to start it.
    /// </summary>
    static readonly ParticleLook Foam = ParticleLook.SoapBubbles with { Area = new(300, 160), Rate = 14 };
    static readonly ParticleLook Spray = ParticleLook.Splash with { Burst = 0, Rate = 40, IsEndless = true, Speed = (250, 700) };
    static readonly ParticleLook Glitter =
        ParticleLook.Twinkle with { Area = new(360), Rate = 16, IsEndless = false, Duration = 1.2f };

    /// <summary>
    /// One full sine turn in 3.2 seconds: 16 up at 0.8, 16 down at 2.4 and back at 0 in the end, so
    /// the loop has no jump.
    /// </summary>
    static readonly MotionClip Floating =
        new(3.2f, (it, time) => it.Transform.AnchoredY = 16 * MathF.Sin(time / 3.2f * MathF.Tau)) { Loops = true };

    /// <summary>
    /// The pattern for the thing a finger drags. It has no trigger of its own, unlike a balloon,
    /// since the option on the tray holds that.
    /// </summary>
    static readonly Blueprint Item = new("Item", it =>
    {
        it.Child("Picture").Stretched().Plain(Colour.White, out var image);
        it.With(new TeaPartyItem { image = image });
    });

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Party").With<Canvas>();
        var garden = screen.Child("Garden").Stretched().Picture("teaparty/background", out var gardenPicture)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        var kitchen = screen.Child("Kitchen").Stretched().Picture("teaparty/sink-background", out var kitchenPicture)
            .AnswersWhereTapped("games/pop", Burst.Touch).Off();

        // The order makes the depth: guests sit behind the cloth, their dishes stand on it, dreams
        // float above both, and the tray lies in front.
        var table = screen.Child("Table").Stretched();
        var seats = table.Child("Seats").Stretched();
        table.Child("Cloth").At(Anchor.Bottom).Picture("teaparty/table").AnswersWhereTapped("games/pop", Burst.Touch);
        var places = table.Child("Places").Stretched();
        Squashes(places.Child("Teapot").At(-280, -52).Sized(190, 148).Picture("library/kitchen/teapot").With<ContactShadow>(),
            "games/plop");
        Squashes(places.Child("Flowers").At(282, -26).Picture("teaparty/flowers", out var flowers).With<ContactShadow>(),
            "games/boing");
        var dreams = table.Child("Dreams").Stretched();
        var tray = table.Child("Tray").Stretched();
        tray.Child("Wood").At(0, OptionHeight - 60).Picture("teaparty/tray");

        // Door and sink start switched off; the controller's ShowPlace brings them in when their
        // phase begins.
        var door = screen.Child("Door").Stretched().Off();
        door.Child("House").At(Anchor.Left).Picture("teaparty/house").AnswersWhereTapped("games/pop", Burst.Touch);
        var doorway = door.Child("Doorway").At(-704, -90).Sized(300, 760);
        Answers(doorway, "games/door-bell", () => Burst.At(doorway, Burst.Click));
        var leaving = door.Child("Leaving").Stretched();
        // Whoever comes out of the house is seen from the door post on. Before that, a flower pot hides where their feet begin.
        var way = leaving.Child("Way").Stretched().With<Mask>();
        // Moves the mask's left edge in by 180, so a guest who starts at -1130 stays hidden until
        // past the door post.
        way.Transform.OffsetMin = new(DoorPost, 0);
        leaving.Child("Flower Pot").At(-873, -353).Picture("library/plants/pot-plant").With<ContactShadow>();
        var balloons = door.Child("Balloons").Stretched();

        var sink = screen.Child("Sink").Stretched().Off();
        var washing = AddSink(sink);

        // Comes after all the places, because the controller needs its references when it is
        // created. Kelto is last in BalloonPhaseCharacters, and it is Kelto who then looks in at
        // the sink. The entries of plates and plateShadows belong together by index, as SetPlate
        // uses one number for both.
        root.Child("Game").With(new TeaPartyGameController
        {
            mainCanvas = screen,
            hintButton = HintButton.AddTo(screen),
            hasHintButton = true,
            TableCanvas = table,
            BalloonCanvas = door,
            SinkCanvas = sink,
            MainBackground = garden,
            SinkBackground = kitchen,
            mainBG = gardenPicture,
            sinkBG = kitchenPicture,
            flowers = flowers,
            windowBG = washing.Garden,
            Characters =
            [
                Seat("Corvel", -1, GuestHeight), Seat("Kelto", 0, GuestHeight * 0.94f), Seat("Ulwin", 1, GuestHeight),
            ],
            BalloonPhaseCharacters =
            [
                Guest(way, "Corvel", -1130, PathHeight, 560),
                Guest(way, "Ulwin", -1130, PathHeight, 560),
                Guest(way, "Kelto", -1130, PathHeight, 520),
            ],
            Helper = washing.Helper,
            Leaving = leaving,
            entryTarget = way.Child("Entry").At(-660, PathHeight),
            exitTarget = way.Child("Exit").At(1160, PathHeight),
            Options = [Option(tray, -1), Option(tray, 0), Option(tray, 1)],
            Balloons = [Balloon(balloons, 40), Balloon(balloons, 385), Balloon(balloons, 730)],
            balloonContainer = balloons,
            plates = [.. Enumerable.Range(0, 3).Select(number => DirtyPlate(washing.Plates, number))],
            plateShadows = [.. Enumerable.Range(0, 3).Select(number => PlateShadow(washing.Shadows, number))],
            sponge = washing.Sponge,
            spongePlayableArea = sink.Child("Reach").Stretched(60),
            spongeTarget = washing.Place,
            rackTarget = sink.Child("First Slot").At(694, -146),
            bubbles = washing.Bubbles,
            cleanSparkles = washing.Glitter,
            waterStream = washing.Water,
            splashes = washing.Splashes,
        });
        root.Child("Scene").With<TeaPartyGameSceneController>();
        root.Child("Sounds").With(it => new TeaPartySoundBank(it));
        EndScreen.AddTo(root);

        // Gives the guest the table's own layers for dishes and dreams. As children of the guest
        // they would be drawn behind the cloth.
        TeaPartyCharacter Seat(string who, float column, float height) =>
            Guest(seats, who, column * PlaceStep, GuestFeet, height, places, dreams);
    }

    /// <summary>The kitchen, where the party ends, with Kelto at the window.</summary>
    static Sink AddSink(SceneObject it)
    {
        var window = it.Child("Window").At(510, 362).Sized(600, 400);
        // The mask cuts garden and guest to the window. Kelto is 400 high with the feet at -300,
        // well below the view, so only the upper part shows. The frame comes later and covers the
        // edges.
        var view = window.Child("View").At(0, 12).Sized(530, 316).With<Mask>();
        view.Child("Garden").At(60, -20).Sized(1024, 576).Picture("teaparty/background", out var windowPicture);
        var helper = Guest(view, "Kelto", -20, -300, 400);
        window.Child("Frame").Picture("teaparty/window");

        it.Child("Rack").At(762, -220).Picture("teaparty/rack");
        var washTarget = it.Child("Wash").At(Wash.X, Wash.Y).Sized(640, 560)
            .AnswersWhereTapped("games/plop", ParticleLook.Splash).With(out EventTrigger onPlate);
        // Shadows come before the plates and so lie beneath them. The front of the rack comes
        // after, which makes a stacked plate stand between the two parts of the rack. Moving a
        // plate to the front changes its place among the plates only.
        var shadows = it.Child("Shadows").Stretched();
        var plates = it.Child("Plates").Stretched();
        it.Child("Rack Front").At(762, -330).Picture("teaparty/rack-front");
        it.Child("Water").At(0, -36).Sized(110, 320).Picture("teaparty/water", out var water);
        // Filling from the top makes the stream grow downwards from the tap while AnimateWashing
        // raises FillAmount from 0 to 1.
        water.Fill = FillWay.VerticalFromTop;
        Answers(it.Child("Tap").At(0, 200).Sized(380, 240), "games/plop", () => Burst.At(washTarget, ParticleLook.Splash));
        var pile = it.Child("Pile").At(-790, -220).Sized(440, 480);
        Answers(pile, "teaparty/stack", () => Burst.At(pile, Burst.Click));
        // Like the other two effects here, it waits for the controller to play it.
        it.Child("Splashes").At(Wash.X, Wash.Y)
            .With(out Particles splashes, drops => (drops.Look, drops.StartsAtOnce) = (Spray, false));
        var sponge = it.Child("Sponge").At(400, -410).Scaled(1.2f).Picture("library/kitchen/sponge")
            .With<ContactShadow>(it => it.IsFlat = true).Touchable().With(out EventTrigger onSponge);
        // The sponge gets the triggers of both itself and the washing place.
        var washes = sponge.Add(new TeaPartySponge { triggers = [onSponge, onPlate] });
        it.Child("Bubbles").At(Wash.X, Wash.Y)
            .With(out Particles bubbles, drops => (drops.Look, drops.StartsAtOnce) = (Foam, false));
        it.Child("Glitter").At(Wash.X, Wash.Y)
            .With(out Particles glitter, drops => (drops.Look, drops.StartsAtOnce) = (Glitter, false));
        // The order must match the record's parameters. Several neighbours share a type, such as
        // the three particle effects or plates and shadows, so a swap would still compile.
        return new(windowPicture, helper, plates, shadows, washTarget, washes, water, splashes, bubbles, glitter);
    }

    static void Squashes(SceneObject it, string sound) => Answers(it, sound, () => PressAnimation.SquashAndStretch(it));

    /// <summary>Something that has no part in the party and only wants to be touched.</summary>
    static void Answers(SceneObject it, string sound, Action show)
    {
        // The sound is made once, when the scene is built, and played again at each click.
        var answer = it.Sound(sound);
        it.Touchable().OnClick(() =>
        {
            show();
            answer.Play();
        });
    }

    /// <summary>Somebody on the ground; whoever sits at the table has a place there and dreams above the others' heads.</summary>
    static TeaPartyCharacter Guest(SceneObject parent, string who, float x, float feet, float height,
        SceneObject? places = null, SceneObject? dreams = null)
    {
        var it = parent.Child(who).Sized(height * 0.62f, height);
        // With the pivot at the bottom middle, x and feet say where somebody stands, and guests of
        // different heights share the same ground.
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, feet).Figure(who, out var figure, "Idle Happy").With<SkeletalAnimationOffset>().Touchable();

        // Sizes of worn and held things are given for a figure 300 high. At 540 the unit is 1.8,
        // so a hat measures 223.2.
        var unit = height / 300;
        var hat = it.Child("Hat Bone").With<OnBone>().Child("Hat").Sized(124 * unit, 124 * unit);
        // Spines hold a hat higher than a smooth head does.
        hat.Transform.Pivot = new(0.5f, who == "Kelto" ? 0.12f : 0.26f);
        var hand = it.Child("Hand Bone").With<OnBone>(bone => bone.Bone = "handR");
        // It flies above the hats, and its string beside the face.
        var balloon = hand.Child("Balloon").Turned(-15).Sized(140 * unit, 280 * unit);
        // The pivot lies half a height below the picture, so the balloon hangs that far above the
        // hand and turns around it. At 540 it is 504 high and begins 252 from the hand.
        balloon.Transform.Pivot = new(0.5f, -0.5f);
        balloon.Child("String").At(Anchor.Bottom, 0, -140 * unit).Sized(5, 170 * unit).Plain("#fffaf0", 2);
        var mouth = it.Child("Mouth Bone").With<OnBone>(bone => bone.Bone = "mouth");
        var food = mouth.Child("Food").At(0, -14 * unit).Sized(108 * unit, 108 * unit);
        var drink = mouth.Child("Drink").At(8 * unit, -32 * unit).Sized(88 * unit, 80 * unit);

        var place = (places ?? it).Child(who + "'s Place").At(x, PlaceHeight);
        var plate = place.Child("Plate").Picture("teaparty/place-plate").Off();
        var dish = place.Child("Dish").At(0, 70).Sized(210, 210);
        var cup = place.Child("Cup").At(0, 70).Sized(187, 170);

        // In the table's layer the head is counted from the middle of the table: Corvel's is at x
        // -560 and y -230 + 513 = 283, with the bubble 232 further right. Without that layer the
        // bubble is a child of the guest and counts from there.
        var head = dreams == null ? new(0, 0.45f * height) : new Vector2(x, feet + 0.95f * height);
        var bubble = (dreams ?? it).Child(who + "'s Dream").At(head.X + 232, head.Y).Sized(290, 228)
            .Picture("ui/thought-bubble").Off();
        // Those at the door dream of balloons, whose strings hang out.
        bubble.Child("Thing").At(4, dreams == null ? -66 : 26).Sized(150, dreams == null ? 300 : 150)
            .Plain(Colour.White, out var thing);
        thing.KeepsRatio = true;

        // The Hitbox is 540 wide while seats are 560 apart, so a gap of 20 keeps neighbours at the
        // table from both being under one finger. Dish and cup get separate images, since
        // SetDrinkItem and SetPlateItem fill them in different phases.
        var guest = new TeaPartyCharacter
        {
            Name = who,
            skeletonAnimation = figure,
            walker = it.Add<Walker>(walker => (walker.WalkAnimation, walker.IdleAnimation) = ("Walking", "Idle Happy")),
            wobble = it.Add<Wobble>(wobble => (wobble.Growth, wobble.Angle) = (1.06f, 2.5f)),
            button = it.Add<Button>(),
            HatImage = Worn(hat),
            BalloonImage = Worn(balloon),
            FoodImage = Worn(food),
            DrinksImage = Worn(drink),
            Plate = plate,
            PlateItemImage = Worn(dish),
            DrinkItemImage = Worn(cup),
            // Down to the plates: what only slips a little on the tray is not given yet.
            Hitbox = it.Child("Reach").At(0, 35).Sized(PlaceStep - 20, height + 170),
            OnboardingTarget = it.Child("Gift Position").At(0, 0.05f * height),
            requestBubble = bubble.Add(new TeaPartyRequestBubble { itemImage = thing }),
        };
        // The bubble starts at no size as well as switched off, so a wish can grow out of nothing.
        bubble.Scaled(0);
        it.With(guest);
        return guest;

        // Makes an image that is switched off and has no picture yet; it keeps the proportions of
        // whatever is given later.
        static Image Worn(SceneObject it) => it.Off().Add<Image>(image => image.KeepsRatio = true);
    }

    static TeaPartyOption Option(SceneObject tray, float column)
    {
        // Starts at no size, because nothing is on offer until SetupOptions shows it. The area to
        // touch, 300 by 270, is larger than the picture of 256, yet leaves 80 between neighbours.
        var it = tray.Child("Option").At(column * OptionStep, OptionHeight).Sized(300, 270).Scaled(0);
        it.Child("Picture").Sized(256, 256).With(out Image image, image => image.NearGround = 1);
        it.Touchable().With(out EventTrigger trigger);
        return it.Add(new TeaPartyOption { image = image, trigger = trigger, itemBlueprint = Item });
    }

    static TeaPartyItem Balloon(SceneObject balloons, float x)
    {
        var it = balloons.Child("Balloon").At(x, 20);
        // Floating writes the height outright, so it runs on the picture and not on the balloon
        // itself. There it would overwrite the position of 20 and work against the finger that
        // drags the balloon.
        it.Child("Picture").Stretched().Plain(Colour.White, out var image)
            .With<Animator>(animator => animator.Add("Floating", Floating));
        it.Touchable().With(out EventTrigger trigger);
        return it.Add(new TeaPartyItem { image = image, trigger = trigger });
    }

    /// <summary>
    /// Each further plate lies 14 to the left and 26 lower: the first is at -772, -200 and the
    /// third at -800, -252. Plates and shadows both use this, so they stay together.
    /// </summary>
    static Vector2 PilePlace(int number) => new(-772 + number * -14, -200 + number * -26);

    static Image PlateShadow(SceneObject shadows, int number)
    {
        var place = PilePlace(number);
        // Set off from its plate by 10 to the right and 18 down, so that an edge of it shows.
        shadows.Child("Shadow").At(place.X + 10, place.Y - 18).Sized(Plate.X, Plate.Y)
            .Picture("teaparty/plate", out var shadow, image => image.Colour = "#3a2b3330");
        return shadow;
    }

    static TeaPartyPlateDirt DirtyPlate(SceneObject plates, int number)
    {
        const int Puffs = 16;
        var place = PilePlace(number);
        var it = plates.Child("Plate").At(place.X, place.Y).Sized(Plate.X, Plate.Y).Picture("teaparty/plate");
        // The first one lies on top.
        it.MoveToBack();
        var dirt = new List<Image>();
        for (var layer = 1; layer <= 5; layer++)
        {
            // The same five pictures serve all three plates; turned by 0, 75 and 150 degrees, the
            // stains look different on each.
            it.Child("Dirt").Stretched().Turned(number * 75).Picture($"teaparty/dirt-{layer}", out var spot);
            dirt.Add(spot);
        }
        it.Child("Shine").Stretched().Picture("teaparty/shine", out var shine).Off();
        // The puffs are made beforehand and switched off. ToList is needed: without it the query
        // would create new children each time somebody went through it.
        var foam = Enumerable.Range(0, Puffs).Select(_ => it.Child("Foam").Picture("teaparty/foam").Off()).ToList();
        return it.Add(new TeaPartyPlateDirt { dirtLayers = dirt, foam = foam, shine = shine });
    }

    /// <param name="Garden">What is seen through the window.</param>
    /// <param name="Place">Where a plate is washed.</param>
    readonly record struct Sink(Image Garden, TeaPartyCharacter Helper, SceneObject Plates, SceneObject Shadows,
        SceneObject Place, TeaPartySponge Sponge, Image Water, Particles Splashes, Particles Bubbles, Particles Glitter);
}
