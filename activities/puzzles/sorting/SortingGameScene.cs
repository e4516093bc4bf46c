/*
 * Builds the object tree of the sorting game in code and hands its parts to the controller. Build
 * is the way in; Chest and Friend make the parts that come more than once, Things loads the
 * pictures of one colour, and the two blueprints describe a thing to sort and a treasure in a
 * chest. The sound bank has to exist before the crab and the controller, since both are given it.
 * The controller comes after the objects it refers to.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Sorting;

/// <summary>The crab's beach: four chests in a row, and before them the place where one thing after the other comes up.</summary>
public static class SortingGameScene
{
    public const string Name = "SortingGameTemplate";

    /// <summary>
    /// Columns count from the middle of the beach, so -1.5, -0.5, 0.5 and 1.5 put the chests at
    /// -642, -214, 214 and 642.
    /// </summary>
    const float ChestStep = 428;
    const float ChestHeight = -96;
    const float ThingSize = 250;
    const float ThingHeight = -408;
    const float TreasureSize = 164;

    /// <summary>The things lie in a heap, not in rows.</summary>
    const float TreasureOverlap = 58;

    /// <summary>
    /// The picture starts as a plain white image; the piece's Initialize puts the sprite in and
    /// sets the ratio by which the fitter keeps it inside the square.
    /// </summary>
    static readonly Blueprint Thing = new("Thing", it =>
    {
        it.At(0, ThingHeight).Sized(ThingSize, ThingSize).Touchable().With<EyeCatcher>();
        it.Child("Picture").Stretched().Plain(Colour.White, out var image)
            .With(out AspectFitter aspect, fitter => fitter.Mode = AspectMode.FitInParent).With(out ContactShadow shadow);
        // The piece comes last, because its required members are the image, fitter, shadow and
        // trigger made just before.
        it.With(out EventTrigger trigger).With(new SortingGameSortingPiece
        {
            image = image,
            aspect = aspect,
            trigger = trigger,
            shadow = shadow,
        });
    });

    static readonly Blueprint Treasure = new("Treasure", it => it.Plain(Colour.White));

    public static void Build(SceneObject root)
    {
        var beach = root.Child("Beach").With<Canvas>();
        beach.Child("Background").Stretched().Picture("sorting/background", out var background)
            .With<AspectFitter>(fitter => fitter.Mode = AspectMode.CoverParent).AnswersWhereTapped("games/pop", Burst.Touch);
        // Starts switched off; the controller gets both the image and the object, the latter as
        // the background character "template".
        var visitor = beach.Child("Visitor").At(0, 232).Sized(270, 234).Plain(Colour.White, out var visitorImage).Off();
        visitorImage.KeepsRatio = true;

        var red = Chest(beach, "red", -1.5f);
        var yellow = Chest(beach, "yellow", -0.5f);
        var green = Chest(beach, "green", 0.5f);
        var blue = Chest(beach, "blue", 1.5f);

        var sounds = root.Child("Sounds");
        // The bank needs its object already in the constructor, because its fields create their
        // audio sources on it. Attaching it as a component is a second step.
        var bank = new SortingGameSoundBank(sounds);
        sounds.With(bank);

        // Zorla, Kelto and the octopus stand at nearly the same spot on the left, so just one of
        // them starts switched on.
        var zorla = Friend(beach, "Zorla", 300);
        var kelto = Friend(beach, "Kelto", 270).Off();
        var octopus = beach.Child("Octopus").At(Anchor.Bottom, -840, 36).Sized(270, 270)
            .Picture("library/animals/octopus").With<ContactShadow>().Touchable().Off();
        var plop = octopus.Sound("games/plop");
        // The octopus is a still picture without a skeleton, so a tap squashes the whole object
        // where the friends play an animation.
        octopus.OnClick(() =>
        {
            PressAnimation.SquashAndStretch(octopus);
            plop.Play();
        });
        // The skeleton goes to the action that the crab plays its animations with. The talker gets
        // a function and not a value, so it can ask the bank anew whether a line is running.
        beach.Child("Crab").At(Anchor.Bottom, 760, 44).Sized(320, 220).Figure("Crab", out var crab).Touchable()
            .With(out SkeletalAnimationAction action, it => it.mySkeleton = crab)
            .With(new SortingGameCrab { action = action }).With(new Talker { IsSpeaking = () => bank.IsSpeaking });

        var stars = beach.Child("Stars").At(0, ThingHeight);
        // Both emitters sit at the height where the things lie and are kept from starting by
        // themselves; the controller gets them as sparkles and sparklesLoop.
        stars.Child("Arrival").With(out Particles arrival, it => (it.Look, it.StartsAtOnce) = (Burst.Click, false));
        stars.Child("Twinkles").Sized(ThingSize, ThingSize)
            .With(out Particles twinkling, it => (it.Look, it.StartsAtOnce) = (ParticleLook.Twinkle, false));
        var items = beach.Child("Things").Stretched();
        // Its bottom stays below the window.
        var chest = beach.Child("Big Chest").At(0, -470 - Screen.Beyond).Picture("sorting/big-chest", out var front).Off();
        // As a child of the big chest the seat moves along with it.
        var seat = chest.Child("Seat").At(0, 190);

        root.Child("Game").With(new SortingGameController
        {
            mainCanvas = beach,
            hintButton = HintButton.AddTo(beach),
            hasHintButton = true,
            chest = chest,
            chestGemPosition = seat,
            sortingItemBlueprint = Thing,
            items = items,
            sparkles = arrival,
            sparklesLoop = twinkling,
            redTarget = red,
            yellowTarget = yellow,
            greenTarget = green,
            blueTarget = blue,
            backgroundImage = background,
            foregroundChestImage = front,
            soundBank = bank,
            foregroundCharacters = [new("zorla", zorla), new("kelto", kelto), new("octopus", octopus)],
            backgroundCharacters = [new("template", visitor)],
            testRedSprites = Things("red"),
            testYellowSprites = Things("yellow"),
            testGreenSprites = Things("green"),
            testBlueSprites = Things("blue"),
        });
        root.Child("Scene").With<SortingGameSceneController>();
        EndScreen.AddTo(root);
    }

    /// <summary>
    /// Loads for example red-1 to red-5. OfType drops the nulls, so a missing picture makes the
    /// list shorter and leaves no gap in it. It is a real List because the tests cut it down after
    /// building.
    /// </summary>
    static List<Sprite> Things(string colour) =>
        [.. Enumerable.Range(1, 5).Select(number => Resources.Sprite($"sorting/{colour}-{number}")).OfType<Sprite>()];

    /// <summary>
    /// The colour is part of the picture names and also becomes chestColor, which the sound bank
    /// compares letter by letter. A new colour needs its own cases there, or it gets green's lines.
    /// </summary>
    static SortingGameChest Chest(SceneObject beach, string colour, float column)
    {
        var it = beach.Child(colour + " chest").At(column * ChestStep, ChestHeight).Sized(400, 380).Touchable();
        it.Child("Shadow").At(0, -142).Picture($"sorting/chest-{colour}-shadow", out var shadow);
        var pictures = it.Child("Pictures").Sized(340, 300).Scaled(1);
        // It squashes on the ground, not in the air.
        pictures.Transform.Pivot = new(0.5f, 0);
        // Set after the pivot has moved to the lower edge, so -160 is where the pictures stand;
        // 300 high, they reach up to 140.
        pictures.At(0, -160);
        pictures.Child("Closed").Stretched().Picture("sorting/chest-" + colour, out var closed);
        // Lies in the same frame as the closed picture and starts hidden. Whether it is active
        // tells the tests if the chest is open.
        pictures.Child("Open").Stretched().Picture($"sorting/chest-{colour}-open", out var open).Off();
        // The point into which a sorted thing shrinks. A grey thing first rises 290 above it to
        // show its colour.
        var mouth = it.Child("Mouth").At(0, 10);
        // The negative spacing makes the treasures overlap: cells of 164 with -58 between them
        // follow each other every 106 units.
        var treasure = it.Child("Treasure").Sized(3 * TreasureSize, 2 * TreasureSize)
            .With(out Grid grid, group =>
                (group.Cell, group.Spacing, group.Alignment) = (new(TreasureSize), new(-TreasureOverlap), Anchor.Bottom));
        treasure.Transform.Pivot = new(0.5f, 0);
        treasure.At(0, -10);
        it.Child("Stars").At(0, 60).Emits(ParticleLook.StarBurst, startsAtOnce: false).Off();

        var chest = new SortingGameChest
        {
            chestColor = colour,
            gemTarget = mouth,
            imageParent = pictures,
            chestOpenImage = open,
            chestClosedImage = closed,
            chestShadowImage = shadow,
            sortedItemsGroup = grid,
            sortedItemsBlueprint = Treasure,
        };
        it.With(chest);
        return chest;
    }

    /// <summary>Somebody who looks on, and whom a tap tickles.</summary>
    static SceneObject Friend(SceneObject beach, string who, float height)
    {
        // The width follows from the height: 300 gives 210, and 270 gives 189.
        var it = beach.Child(who).At(Anchor.Bottom, -866, 26).Sized(height * 0.7f, height)
            .Figure(who, out var figure, "look-down");
        var giggle = it.Sound($"sorting/{who}Giggle");
        it.AnswersWhereTapped("games/pop3", Burst.Touch);
        return it.With(out SkeletalAnimationAction acts, action => action.mySkeleton = figure).OnClick(() =>
        {
            // Giggles once and then loops the pose in which the figure began.
            acts.PlayAnimationSequence(["giggle", "look-down"], loopEnd: true);
            giggle.Play();
        });
    }
}
