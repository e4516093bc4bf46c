using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Planting;

/// <summary>
/// A year in Oldrik's garden: seeds go into the mounds, water lets them grow, and each fruit comes into the basket of its kind.
/// With every replay he wants a little more.
/// </summary>
public sealed class PlantGameController : TemplateGame
{
    const float SecondsToLesson = 4;
    const float SecondsToAdmire = 1.3f;

    /// <summary>Between boxes, and between baskets.</summary>
    const float ShelfStep = 185;

    /// <summary>Nine mounds that hold these, row by row, bring somebody out of his hiding place.</summary>
    static readonly string[] SecretOrder = ["Gnome", "Broccoli", "Strawberry"];

    const int MoundLooks = 3;
    const float DeepestRow = 130;

    /// <summary>How much longer a row is than its mounds need.</summary>
    const float RowEnds = 30;

    /// <summary>From the lower edge of a row to where the worm looks out.</summary>
    const float WormHeight = 34;

    readonly List<PlantGameSeedboxController> seedBoxes = [];
    readonly List<PlantMoundController> mounds = [];
    readonly List<PlantGameBasketController> baskets = [];
    readonly VainTaps taps = new();
    Plant[] kinds = [];
    WateringCanController? can;

    public required PlantingIntroOutro plantingIntroOutro;
    public required PlantingGameSoundBank plantingGameSoundBank;
    public required PlantGameLevel[] levels;
    public required Plant[] plants;

    /// <summary>Now and then one of these comes in the place of another one, in the largest garden.</summary>
    public required Plant[] surprisePlant;

    /// <summary>One chance in so many, for each kind.</summary>
    public int surpriseRatio = 20;

    public required SceneObject bed;

    /// <summary>Lies under all that is in the bed.</summary>
    public required SceneObject dirt;

    public required GardenWorm worm;

    /// <summary>Where seed boxes stand, and later the baskets.</summary>
    public required SceneObject shelf;

    /// <summary>Carries what a finger holds.</summary>
    public required SceneObject held;

    public required Blueprint seedBoxBlueprint;
    public required Blueprint plantingSpotsBlueprint;
    public required Blueprint wateringBlueprint;
    public required Blueprint plantBasketBlueprint;

    /// <summary>The level to play, for as long as the app runs.</summary>
    public static readonly PerRun<int> mCurrentLevel = new();

    /// <summary>Somebody has tapped a thing that wants to be dragged.</summary>
    public static Signal tapped = new();

    public static Signal itemInCorrectBasket = new();
    public static Signal itemInIncorrectBasket = new();

    /// <summary>Carries what begins: 2 for watering, 3 for the harvest.</summary>
    public static Signal<int> phaseChanged = new();

    PlantGameLevel Level => levels[mCurrentLevel.Value];

    public override void LoadGame()
    {
        ChooseKinds();
        AddMounds();
        AddSeedBoxes();
        tapped += CountTap;
        base.LoadGame();
    }

    public override void StartGame()
    {
        base.StartGame();
        Run(Play());
    }

    public override void Restart()
    {
        base.Restart();
        mCurrentLevel.Value = Math.Min(mCurrentLevel.Value + 1, levels.Length - 1);
    }

    IEnumerator<Wait> Play()
    {
        yield return plantingIntroOutro.PlayIntro();
        foreach (var box in seedBoxes)
            box.IsOpen = true;
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => mounds.TrueForAll(mound => mound.IsPlanted),
            NextMove = PlantSeed,
            Say = plantingGameSoundBank.ExplainSeeds,
            SecondsToLesson = SecondsToLesson,
        });

        phaseChanged.Raise(2);
        can = wateringBlueprint.CopyTo<WateringCanController>(held);
        can.Mounds = mounds;
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => mounds.TrueForAll(mound => mound.IsRipe),
            NextMove = Water,
            Say = plantingGameSoundBank.ExplainWatering,
            SecondsToLesson = SecondsToLesson,
        });

        phaseChanged.Raise(3);
        can.Get<AppearDisappearEffect>()!.Disappear();
        AddBaskets();
        yield return Tutorial.Guide(new GameStep
        {
            IsDone = () => mounds.TrueForAll(mound => mound.Fruit!.Harvested),
            NextMove = Harvest,
            Say = plantingGameSoundBank.ExplainHarvest,
            SecondsToLesson = SecondsToLesson,
        });

        yield return Wait.Seconds(SecondsToAdmire);
        yield return Wait.Until(() => !plantingGameSoundBank.IsSpeaking);
        yield return CheckForSecretPlantingOrder() ? plantingIntroOutro.PlaySecretOutro() : plantingIntroOutro.PlayOutro();
        CelebrateAndEnd();
    }

    // What a finger holds already comes first.

    Way? PlantSeed()
    {
        var free = mounds.Where(mound => !mound.IsPlanted);
        if (seedBoxes.Find(box => box.SeedInHand != null)?.SeedInHand is { } seed)
            return free.MinBy(mound => Vector3.Distance(mound.Transform.Position, seed.Transform.Position)) is { } near
                ? new Way.Drag(seed, near.Object)
                : null;
        return seedBoxes.Find(box => box.HasSeeds) is { } box && free.FirstOrDefault() is { } mound
            ? new Way.Drag(box.Object, mound.Object, box.Sample)
            : null;
    }

    /// <summary>The one under the can first, or it would be led away in the middle of a shower.</summary>
    Way? Water() =>
        (can!.ThirstyMounds().FirstOrDefault() ?? mounds.Find(mound => !mound.IsRipe)) is { } dry
            ? new Way.Rub(dry.UnderCan, can.Object)
            : null;

    Way? Harvest()
    {
        var fruits = mounds.Select(mound => mound.Fruit).OfType<PlantFruit>().Where(fruit => !fruit.Harvested).ToList();
        return (fruits.Find(fruit => fruit.IsHeld) ?? fruits.FirstOrDefault()) is { } next
            ? new Way.Drag(next.Object, baskets.Find(basket => basket.mType == next.mType)!.Object)
            : null;
    }

    public bool CheckForSecretPlantingOrder() =>
        mounds.Count == 9 && mounds.Select((mound, i) => mound.type!.name == SecretOrder[i / 3]).All(fits => fits);

    // Laying out the garden

    void ChooseKinds()
    {
        ShuffleUtility.Shuffle(plants);
        kinds = plants[..Level.seedTypes];
        if (mCurrentLevel.Value == levels.Length - 1
            && Array.FindIndex(kinds, _ => Game.Chance.Next(surpriseRatio) == 0) is >= 0 and var slot)
            kinds[slot] = surprisePlant[Game.Chance.Next(surprisePlant.Length)];
    }

    void AddMounds()
    {
        var rows = Level.moundsAmount / Level.row;
        var cell = Level.dirtSize / new Vector2(Level.row, rows);
        var depth = MathF.Min(cell.Y * 0.86f, DeepestRow);
        for (var row = 0; row < rows; row++)
        {
            // Every other one the other way round.
            dirt.Child("Row").At(0, ((rows - 1) / 2f - row) * cell.Y).Sized(Level.dirtSize.X + RowEnds, depth)
                .Picture("planting/row").Transform.LocalScale = new(row % 2 * 2 - 1, 1, 1);
        }
        // Between two mounds of the nearest row.
        var wormY = WormHeight - ((rows - 1) * cell.Y + depth) / 2;
        worm.Places = [.. Enumerable.Range(1, Level.row - 1).Select(i => new Vector2((i - Level.row / 2f) * cell.X, wormY))];
        for (var i = 0; i < Level.moundsAmount; i++)
        {
            var mound = plantingSpotsBlueprint.CopyTo<PlantMoundController>(bed);
            var (row, column) = (i / Level.row, i % Level.row);
            mound.Object.At((column - (Level.row - 1) / 2f) * cell.X, ((rows - 1) / 2f - row) * cell.Y).Scaled(Level.size);
            mound.Held = held;
            mound.SetLook((row + column) % MoundLooks + 1);
            mounds.Add(mound);
        }
    }

    void AddSeedBoxes()
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            var box = seedBoxBlueprint.CopyTo<PlantGameSeedboxController>(OnShelf(i));
            box.InitWithType(kinds[i], Level.moundsAmount / Level.seedTypes);
            box.Held = held;
            box.Targets = [.. mounds.Select(mound => mound.Target)];
            seedBoxes.Add(box);
        }
    }

    void AddBaskets()
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            var basket = plantBasketBlueprint.CopyTo<PlantGameBasketController>(OnShelf(i));
            basket.InitWithType(kinds[i], Level.moundsAmount / Level.seedTypes);
            baskets.Add(basket);
        }
        foreach (var mound in mounds)
            mound.Fruit!.EnableDrag([.. baskets.Select(basket => basket.Target)]);
    }

    SceneObject OnShelf(int place) => shelf.Child("Place").At((place - (kinds.Length - 1) / 2f) * ShelfStep, 0);

    void CountTap()
    {
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }
}
