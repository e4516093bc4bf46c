/*
 * Turns the activity's record into goods, pictures, sounds and three shopping lists, then builds
 * the list and shelves for one level. LoadGame reads the record first, because SetLevel leads to
 * SetUpLevel, which draws on the goods and lists. SetUpLevel drops unplayable lines, sorts the
 * rest, lets Choose tie each to an item, and has GenerateItems fill the shelves. An item's id is
 * its place in the record, and the sound arrays are read by the same number, so these orders must
 * stay in step.
 */
using System.Globalization;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>What the activity's record brings, and the shopping list that follows from it.</summary>
public sealed partial class ShoppingGameController
{
    int difficultyLevel;
    bool useCMSLevels;
    Sprite? registerBackground;
    Sprite? basketBackground;
    Sprite? basketBackSprite;
    Sprite? basketFrontSprite;
    Sprite? basketTableSprite;

    /// <summary>The kinds of goods that stand on the shelves.</summary>
    List<ShoppingItem> sessionItems = [];

    SoundClip?[] itemSingularAudioClips = [];
    SoundClip?[] itemPluralAudioClips = [];

    /// <summary>For activities without lists of their own, the easy one first.</summary>
    public required IReadOnlyList<ShoppingGameLevel> levels;

    public required Image basketBack;
    public required Image basketFront;
    public required ShoppingCheckoutTable basketTable;

    /// <summary>All that the activity knows.</summary>
    public List<ShoppingItem> ShoppingItems { get; } = [];

    /// <summary>The activity's own lists.</summary>
    public List<ShoppingGameLevel> CMSLevels { get; } = [];

    public override void LoadGame()
    {
        if (activityData is GameTemplateShoppingObject record)
        {
            LoadAllItems(record);
            LoadAllCMSImages(record);
            LoadChallenges(record);
            LoadAllAudios(record);
        }
        SetLevel(_CurrentLevel);
        base.LoadGame();
    }

    public override void SetLevel(int level)
    {
        difficultyLevel = level;
        base.SetLevel(level);
        SetUpLevel();
    }

    void LoadAllItems(GameTemplateShoppingObject record)
    {
        var (pictures, boxes) = (record.Items, record.ItemBoxes);
        // Ends with the shorter of pictures and names. No step is skipped, so in a list that
        // starts empty each id is also the item's index in ShoppingItems, which HandleTapped
        // relies on.
        for (var i = 0; i < pictures.Count && i < record.ItemNames.Count; i++)
        {
            var box = ContentPictures.FetchSprite(boxes[i]);
            // Goods without a picture of their own can still be bought by the box.
            ShoppingItems.Add(new()
            {
                id = i,
                Name = record.ItemNames[i],
                Item = ContentPictures.FetchSprite(pictures[i]) ?? box,
                Box = box,
            });
        }
    }

    /// <summary>Where the record has no picture, the scene's own stays.</summary>
    void LoadAllCMSImages(GameTemplateShoppingObject record)
    {
        ContentPictures.Fetch(record.ShoppingBackground, background);
        // Held back rather than shown now, since the register and the packing later put their
        // pictures into the same background image.
        registerBackground = ContentPictures.FetchSprite(record.RegisterBackground);
        basketBackground = ContentPictures.FetchSprite(record.BasketBackground);
        basketBackSprite = ContentPictures.FetchSprite(record.BasketBack);
        basketFrontSprite = ContentPictures.FetchSprite(record.BasketFront);
        basketTableSprite = ContentPictures.FetchSprite(record.BasketTable);
        checkoutMachine.SetImageSprite(ContentPictures.FetchSprite(record.CashRegister));
        checkoutTable.SetImageSprite(ContentPictures.FetchSprite(record.RegisterTable));
    }

    void ShowBasketPictures()
    {
        background.Sprite = basketBackground ?? background.Sprite;
        basketBack.Sprite = basketBackSprite ?? basketBack.Sprite;
        basketFront.Sprite = basketFrontSprite ?? basketFront.Sprite;
        basketTable.SetImageSprite(basketTableSprite);
        mCheckoutCanvas.SetActive(false);
    }

    void LoadChallenges(GameTemplateShoppingObject record)
    {
        foreach (var list in new[] { record.EasyChallenges, record.MediumChallenges, record.HardChallenges })
            CMSLevels.Add(GetLevelFromChallengeList(list));
        // All or nothing: with lists of 4, 5 and 0 lines, the built-in levels serve every
        // difficulty.
        useCMSLevels = CMSLevels.TrueForAll(level => level.challenges.Count > 0);
    }

    static ShoppingGameLevel GetLevelFromChallengeList(List<string>? lines) =>
        lines is { Count: > 0 }
            ? new() { challenges = [.. lines.Select(GetChallengeFromString)], shelves = lines.Count }
            : new();

    /// <summary>Reads a line such as "3 apple".</summary>
    static ShoppingGameChallenge GetChallengeFromString(string line)
    {
        // "3 apple" gives amount 3 and name "apple". A line with one part, or without a leading
        // whole number, keeps amount 0, and CanBePlayed drops it later.
        var parts = line.Split(' ');
        return parts.Length >= 2 && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var amount)
            ? new() { amount = amount, ItemName = parts[1] }
            : new();
    }

    void LoadAllAudios(GameTemplateShoppingObject record)
    {
        itemSingularAudioClips = FetchSounds(record.ItemSingularAudios);
        itemPluralAudioClips = FetchSounds(record.ItemPluralAudios);
    }

    SoundClip?[] FetchSounds(List<string> addresses)
    {
        var clips = new SoundClip?[addresses.Count];
        for (var i = 0; i < clips.Length; i++)
        {
            // Each callback needs its own copy, as the loop variable is shared and would have
            // moved on for a clip that arrives later. Until then its entry is null.
            var place = i;
            ContentSounds.Fetch(addresses[i], clip => clips[place] = clip);
        }
        return clips;
    }

    // The shopping list

    void SetUpLevel()
    {
        Clear();
        var level = (useCMSLevels ? CMSLevels : levels)[difficultyLevel];
        timeTillAutoTutorial = level.secondsToThink;
        sessionItems = [.. ShoppingItems.Take(level.shelves)];
        // Needs sessionItems to be set, as CanBePlayed looks at it. Surplus lines are cut in list
        // order before sorting: amounts 3, 0, 1, 2 become 1, 2, 3 if there are places enough.
        var playable = level.challenges.Where(CanBePlayed).Take(ShoppingShelvesGrid.Places);
        CurrentLevel = new() { challenges = [.. playable.OrderBy(line => line.amount)] };
        Choose(CurrentLevel.challenges);
        mCheckoutCanvas.SetActive(false);
        onboardingCanvas.SetActive(true);
        GenerateItems();
    }

    bool CanBePlayed(ShoppingGameChallenge line)
    {
        // Choose falls back on the first item, so there must be one; and the amount is answered
        // with a single key of the register, so it cannot exceed their number.
        if (sessionItems.Count > 0 && line.amount is >= 1 and <= ShoppingCheckout.Keys)
            return true;
        Log.Warning($"The shopping list goes on without \"{line.amount} {line.ItemName}\".");
        return false;
    }

    /// <summary>Finds what each line asks for, and sees to it that the shelves have it.</summary>
    void Choose(List<ShoppingGameChallenge> list)
    {
        foreach (var line in list.Where(line => line.ItemName != ""))
            line.item = ShoppingItems.Find(item => item.Name == line.ItemName) ?? sessionItems[0];
        List<ShoppingItem> named = [.. list.Where(line => line.ItemName != "").Select(line => line.item)];
        // Named goods go first so that Take cuts others instead of them; the list has at most
        // Places lines, so they all fit. Sorting by id then settles the order on the shelves.
        sessionItems = [.. named.Concat(sessionItems).Distinct().Take(ShoppingShelvesGrid.Places).OrderBy(item => item.id)];
        var others = new Queue<ShoppingItem>(sessionItems.Except(named).OrderBy(_ => Game.Chance.Next()));
        // Unnamed lines draw different goods at random while these last; after that they share the
        // first item on the shelves.
        foreach (var line in list.Where(line => line.ItemName == ""))
            line.item = others.TryDequeue(out var item) ? item : sessionItems[0];
    }
}
