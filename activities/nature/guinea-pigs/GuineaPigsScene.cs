using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigAnimated;
using static QUIB.Activities.GuineaPigs.GuineaPigInteractableObject;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// The places of the day, one on top of the other: only one is there at a time. A screen is 1024 units wide here, so pictures are shown
/// at half their size. Figures stand with their feet on their place.
/// </summary>
public static class GuineaPigsScene
{
    public const string Name = "GuineaPigs";

    const float ScreenWidth = 1024;
    const float ScreenHeight = 576;
    const float PictureScale = 0.5f;
    const float FarAway = 640;

    static readonly ColorType[] Coats = [ColorType.Orange, ColorType.Black, ColorType.Wheat, ColorType.DarkAmber, ColorType.Orange];

    static readonly Blueprint Dropping = new("Dropping", it => it.Picture("guineapigs/dropping").Scaled(PictureScale));

    static readonly Blueprint[] Items =
    [
        Item(InteractableType.Ball, "ball"), Item(InteractableType.Brush, "brush"), Item(InteractableType.Bubble, "bubbles"),
        Item(InteractableType.Carrot, "carrot"), Item(InteractableType.Lettuce, "lettuce"), Item(InteractableType.Radio, "radio"),
        Item(InteractableType.Toothbrush, "toothbrush"), Item(InteractableType.WaterBottle, "bottle"),
    ];

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = new GuineaPigGameSoundBank(sounds);
        sounds.With(bank);
        var screen = root.Child("Guinea Pigs").With<Canvas>(canvas => canvas.ReferenceWidth = ScreenWidth);
        var places = screen.Child("Places").Stretched();
        var hint = HintButton.AddTo(screen);
        var curtain = screen.Child("Curtain").Stretched().Plain("#f7fbf1", out var cloth);
        cloth.Alpha = 0;
        var day = new Day(bank, Tutorial.AddTo(root, hint), curtain.Add(new Curtain { Cloth = cloth }));

        root.Child("Game").With(new GuineaPigGameController
        {
            mainCanvas = screen,
            hintButton = hint,
            hasHintButton = true,
            Tutorial = day.Tutorial,
            introPhase = Arrival(Place(places, "Arrival"), day),
            washHandPhase = Bathroom(Place(places, "Bathroom").Off(), day),
            yardPhase = Yard(Place(places, "Yard").Off(), day),
            playPhase = OnTheTable(Place(places, "Near").Off(), day),
            sleepPhase = Bedtime(Place(places, "Bedtime").Off(), day),
        });
        root.Child("Scene").With<GuineaPigGameSceneController>();
        EndScreen.AddTo(root);
    }

    /// <summary>What all phases share.</summary>
    sealed record Day(GuineaPigGameSoundBank Bank, Tutorial Tutorial, Curtain Curtain);

    static GuineaPigGameIntroPhase Arrival(SceneObject it, Day day)
    {
        Sky(it);
        var meadow = Meadow(it);
        var phase = new GuineaPigGameIntroPhase
        {
            soundBank = day.Bank, Tutorial = day.Tutorial, Curtain = day.Curtain,
            odrey = Comes(meadow, day, "Odrey", 245, -90, 215, "idle"),
            bramwick = Comes(meadow, day, "Bramwick", 255, -98, 345, "wave"),
            kelto = Comes(meadow, day, "Kelto", 155, -140, 465, "cheer"),
            zorla = Comes(meadow, day, "Zorla", 200, -128, 590, "wave"),
        };
        for (var i = 0; i < Coats.Length; i++)
        {
            var guineaPig = GuineaPig(meadow, i, 110 + i * 83, i % 2 == 0 ? -150 : -232, 84);
            guineaPig.Transform.LocalScale = new(-1, 1, 1);
            guineaPig.With(new GuineaPigGreeting { soundBank = day.Bank, GuineaPigColorType = Coats[i] });
        }
        return it.Add(phase);
    }

    static GuineaPigGameWashHandPhase Bathroom(SceneObject it, Day day)
    {
        it.Child("Wall").Picture("guineapigs/bathroom").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        var zorla = Washes(it, day, "Zorla", 300, new(40, -205), 260);
        var kelto = Washes(it, day, "Kelto", 235, new(-300, -172), 400);
        var tap = it.Child("Tap").At(-130, -40).Sized(190, 230).Touchable();
        var water = tap.Child("Water").At(-38, -70).Picture("guineapigs/water").Scaled(0.6f).Off();
        tap.Child("Pipe").Picture("guineapigs/tap").Scaled(PictureScale);
        var handle = tap.Child("Handle").At(34, 76).Picture("guineapigs/tap-handle").Scaled(PictureScale);
        var faucet = tap.Add(new FaucetSwitch { Handle = handle });
        it.Child("Sink").At(-130, -200).Picture("guineapigs/sink").Scaled(PictureScale);

        var soap = it.Child("Soap").At(146, -124).Picture("guineapigs/soap").Scaled(PictureScale).Touchable().With<DragOnto>();
        var stars = soap.Child("Stars").Emits(ParticleLook.Twinkle);
        return it.Add(new GuineaPigGameWashHandPhase
        {
            soundBank = day.Bank, Tutorial = day.Tutorial, Curtain = day.Curtain,
            faucetSwitch = faucet,
            zorla = zorla,
            kelto = kelto,
            soap = soap.Off().Add(new Soap { Washers = [zorla, kelto], hintStars = stars }),
            water = water,
        });
    }

    static GuineaPigGameYardPhase Yard(SceneObject it, Day day)
    {
        Sky(it);
        var sun = it.Child("Sun").At(190, 205).Picture("guineapigs/sun").Scaled(0.4f);
        var meadow = Meadow(it);
        var zorla = LooksOn(meadow, day, "Zorla", 200, -300, -62);
        var kelto = LooksOn(meadow, day, "Kelto", 160, -410, -74);

        var table = it.Child("Table").At(318, -96).Sized(330, 210);
        table.Child("Picture").Picture("guineapigs/table").Scaled(PictureScale);
        var placement = table.Child("Placement").At(0, 64);
        table.With(out DropTarget target, target => target.Spot = placement);
        var held = it.Child("Held");

        var pen = it.Child("Pen").With<SortingManager>();
        var area = it.Child("Area").At(-110, -190).Sized(620, 130);
        area.MoveToBack();
        var guineaPigs = new GuineaPigInYard[Coats.Length];
        for (var i = 0; i < guineaPigs.Length; i++)
        {
            guineaPigs[i] = GuineaPig(pen, i, -370 + i * 130, i % 2 == 0 ? -150 : -225, 84)
                .With<DragOnto>(drag => (drag.Above, drag.StaysWhereDropped, drag.Targets) = (held, true, [target]))
                .Add(new GuineaPigInYard { soundBank = day.Bank, GuineaPigColorType = Coats[i], yardArea = area, poop = Dropping });
        }
        held.MoveToFront();

        var stopper = it.Child("Stopper").Stretched().Touchable();
        var bed = it.Child("Bed Button").At(Anchor.BottomRight, -18, 18).Picture("guineapigs/bed-button").With<EquallyLarge>().With(out Button sleep);
        bed.Off();
        stopper.MoveToFront();
        return it.Add(new GuineaPigGameYardPhase
        {
            soundBank = day.Bank, Tutorial = day.Tutorial, Curtain = day.Curtain,
            table = table.Add(new Table { Target = target }),
            guineaPigsInYard = guineaPigs,
            zorla = zorla,
            kelto = kelto,
            guineaPigJumpOffPath = table.Add(new JumpOffPath { startHandle = new(-40, 200), endHandle = new(-190, 160), endPoint = new(-230, -100) }),
            sortingManager = pen.Get<SortingManager>()!,
            sun = sun,
            interactionStopper = stopper,
            sleepButton = sleep,
        });
    }

    static GuineaPigGamePlayPhase OnTheTable(SceneObject it, Day day)
    {
        it.Child("Garden").Picture("guineapigs/close-up").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        Person(it, day, "Zorla", 250, -262, -125);
        Person(it, day, "Kelto", 200, 262, -100);
        it.Child("Table").At(Anchor.Bottom).Picture("guineapigs/close-up-table").Scaled(PictureScale).Touchable();
        var sides = new[] { Beside(it, Anchor.Left), Beside(it, Anchor.Right) };
        var panel = it.Child("Panel").At(0, -222).Sized(480, 125);
        panel.Child("Tray").Picture("guineapigs/item-panel").Scaled(PictureScale).Touchable();

        var table = it.Child("Top");
        var held = it.Child("Held");
        var guineaPig = GuineaPig(table, 0, 0, -112, 230).With<DropTarget>(target => target.Wobbles = false)
            .With<DragOnto>(drag => (drag.Above, drag.StaysWhereDropped, drag.Targets, drag.LiftedScale) = (held, true, sides, 1.06f));
        guineaPig.Transform.LocalScale = new(-1, 1, 1);
        it.Child("Back Button").At(Anchor.BottomLeft, 18, 18).Picture("guineapigs/yard-button").With<EquallyLarge>().With(out Button back);
        return it.Add(new GuineaPigGamePlayPhase
        {
            soundBank = day.Bank, Tutorial = day.Tutorial, Curtain = day.Curtain,
            interactablePanel = panel.Add(new GuineaPigInteractablePanel { interactableObjects = Items, Held = held }),
            currentGuineaPig = guineaPig.Add(new GuineaPigOnTable { soundBank = day.Bank, table = table }),
            backButton = back,
        });
    }

    /// <summary>The grass to one side of the table.</summary>
    static DropTarget Beside(SceneObject it, Anchor side) => it.Child("Beside the Table").At(side).Sized(105, ScreenHeight)
        .With<Mask>().With<ThrowOffTableArea>().Add<DropTarget>(target => (target.Wobbles, target.Reach) = (false, 0));

    static GuineaPigGameSleepPhase Bedtime(SceneObject it, Day day)
    {
        it.Child("Evening").Picture("guineapigs/evening").Scaled(PictureScale).AnswersWhereTapped("games/sparkle", Burst.Touch);
        var house = it.Child("House").At(240, -28).Sized(440, 400);
        house.Child("Walls").Picture("guineapigs/house").Scaled(PictureScale);
        var door = house.Child("Doorway").At(0, -110).Sized(180, 130).Scaled(1.35f).With<Mask>(mask => mask.CornerRadius = 20);
        door.Child("Inside").Stretched().Picture("guineapigs/house-inside");
        var inside = GuineaPig(door, 0, 16, -58, 64).Add(new GuineaPigInHouse { soundBank = day.Bank });
        var shutter = door.Child("Door").At(0, 134).Sized(180, 130).Picture("guineapigs/house-door");
        var numbers = Enumerable.Range(1, Coats.Length).Select(number => Resources.Sprite($"guineapigs/number-{number}")).ToArray();
        var badge = house.Child("Number").At(0, 74).Sized(120, 120).Plain(Colour.White).Off();

        var line = it.Child("Line");
        var held = it.Child("Held");
        var guineaPigs = new List<GuineaPigToSleep>();
        var target = house.Add<DropTarget>(target => target.Wobbles = false);
        for (var i = 0; i < Coats.Length; i++)
        {
            guineaPigs.Add(GuineaPig(line, i, -FarAway - i * 40, -222, 88)
                .With<DragOnto>(drag => (drag.Above, drag.StaysWhereDropped, drag.Targets) = (held, true, [target]))
                .Add(new GuineaPigToSleep { soundBank = day.Bank, GuineaPigColorType = Coats[i] }));
        }
        return it.Add(new GuineaPigGameSleepPhase
        {
            soundBank = day.Bank, Tutorial = day.Tutorial, Curtain = day.Curtain,
            miniHouse = house.Add(new MiniHouse
            {
                Target = target,
                guineaPigInHouse = inside,
                counter = badge.Add(new GuineaPigCounter { soundBank = day.Bank, numbers = numbers }),
                door = shutter,
            }),
            guineaPigs = guineaPigs,
            places = [.. Enumerable.Range(0, Coats.Length).Select(i => new Vector2(-30 - i * 100, i % 2 == 0 ? -222 : -212))],
        });
    }

    // Parts of places

    static SceneObject Place(SceneObject places, string name) => places.Child(name).Stretched();

    static void Sky(SceneObject it) => it.Child("Sky").At(0, 113).Picture("guineapigs/sky").Scaled(PictureScale);

    static SceneObject Meadow(SceneObject it)
    {
        it.Child("Meadow").Picture("guineapigs/yard").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        return it.Child("On the Meadow");
    }

    static SceneObject GuineaPig(SceneObject place, int number, float x, float y, float height) =>
        Stands(place, "Guinea Pig " + (number + 1), "GuineaPig", x, y, height * 1.35f, height).With<EventTrigger>().With<LooksAtFinger>();

    static SceneObject Person(SceneObject place, Day day, string who, float height, float x, float y) =>
        Stands(place, who, who, x, y, height * 0.7f, height).With<Walker>()
            .With(new Talker { IsSpeaking = () => day.Bank.Speaks(who) })
            .With(new Ticklish { Who = who, IsSpeaking = () => day.Bank.IsSpeaking });

    static SceneObject Stands(SceneObject place, string name, string character, float x, float y, float width, float height)
    {
        var it = place.Child(name).At(x, y).Sized(width, height).Figure(character).Touchable();
        it.Transform.Pivot = new(0.5f, 0);
        return it;
    }

    static GuineaPigIntroCharacter Comes(SceneObject place, Day day, string who, float height, float y, float way, string greeting) =>
        Person(place, day, who, height, -FarAway, y)
            .Add(new GuineaPigIntroCharacter { walkInDistance = way, arrivalAnimationName = greeting });

    static YardCharacter LooksOn(SceneObject place, Day day, string who, float height, float x, float y) =>
        Person(place, day, who, height, x - 300, y).Add(new YardCharacter { Who = who, soundBank = day.Bank });

    static WashHandCharacter Washes(SceneObject place, Day day, string who, float height, Vector2 at, float from)
    {
        var it = Person(place, day, who, height, from, at.Y);
        var hands = it.Child("Hands").At(Anchor.Bottom, 0, height * 0.24f).Sized(90, 50).Add(new DirtyHand { soundBank = day.Bank });
        return it.Add(new WashHandCharacter { dirtyHands = hands, washHandPlace = at });
    }

    static Blueprint Item(InteractableType type, string picture) => new(type.ToString(), it =>
    {
        it.Sized(110, 110).Touchable().With<EventTrigger>().With<DragOnto>();
        var shadow = it.Child("Shadow").At(0, -44).Picture("ui/shadow").Sized(84, 16);
        it.Child("Picture").Sized(104, 104).Picture("guineapigs/item/" + picture, image => image.KeepsRatio = true);
        it.With(new GuineaPigInteractableObject { Type = type, shadow = shadow });
    });
}
