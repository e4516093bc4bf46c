using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>
/// Tidying up: a full toy basket trembles until somebody taps it. It bursts, and the child brings the toys back, one by one. Who
/// taps it again lets some of them out once more. In a festive room the toys are wrapped, and have to be opened first.
/// </summary>
public sealed partial class TidyUpGameController : TemplateGame
{
    /// <summary>Taps that follow each other faster than this burst the basket together.</summary>
    const float TapSeconds = 0.25f;

    /// <summary>Nobody waits for more taps than these.</summary>
    const int TapsToWaitFor = 3;

    /// <summary>A hand that has just dropped a toy may still touch the basket.</summary>
    const float SecondsAfterDrop = 0.8f;

    const float SecondsBetweenHops = 0.09f;
    const float SpaceBetweenFriends = 310;
    const float SecondsToFriend = 1.5f;

    /// <summary>Otherwise they jump for joy.</summary>
    readonly NowAndThen laughs = new(2, 4);

    /// <summary>Toys that are yet to be put back.</summary>
    readonly List<TidyUpSortingItem> _RemainingItemsThisRound = [];

    int _BasketTapCount;
    double lastDrop;
    bool isBursting;
    bool _GameOver;

    public int _ItemsThisRound = 9;

    /// <summary>How many toys a tap lets out, except for the first time.</summary>
    public int _NumberOfItemsPerTapAfterFirst = 3;

    /// <summary>A <see cref="TidyUpSortingItem"/>.</summary>
    public required Blueprint _TidyUpItemBlueprint;

    /// <summary>All toys there are; each time others are in the basket.</summary>
    public required IReadOnlyList<TidyUpItemData> tidyUpTestData;

    public required TidyUpSortToZone _Basket;
    public required DropTarget basketOpening;

    /// <summary>Places on the floor, at least as many as there are toys in the game.</summary>
    public required IReadOnlyList<SceneObject> sortingItemPositions;

    /// <summary>Carries toys that are held.</summary>
    public required SceneObject heldItems;

    /// <summary>Things that stay where they are, and feel it when toys land all over the floor.</summary>
    public required IReadOnlyList<SceneObject> positionedItems;

    public required TidyUpFriend Zorla;
    public required TidyUpFriend Vinka;

    /// <summary>All toys are presents.</summary>
    public bool isChristmas;

    /// <summary>Each a <see cref="TidyPresent"/>.</summary>
    public IReadOnlyList<Blueprint> IndividualPresentBlueprints = [];

    // What they tell is for the sounds.
    public static Signal BasketExplodes = new();
    public static Signal ToyPlacedCorrectly = new();
    public static Signal ToyPlacedNotCorrectly = new();
    public static Signal CompleteLevel = new();
    public static Signal StartOfLevel = new();

    /// <summary>Nobody has tapped the basket for a while.</summary>
    public static Signal KeepTappingVO = new();

    public static Signal BasketTaps = new();

    /// <summary>Somebody asks for help with the toys.</summary>
    public static Signal TutorialActivated = new();

    /// <summary>Toys lie about, and nobody has done anything for a while.</summary>
    public static Signal ToysWait = new();

    /// <summary>Carries how many toys are in the basket now.</summary>
    public static Signal<int> CountPlacedToy = new();

    /// <summary>There is nothing on the floor that could be put back yet.</summary>
    public bool HasOnlyPresentsLeft => _RemainingItemsThisRound.TrueForAll(toy => toy.XmasWrapped);

    public override void LoadGame()
    {
        base.LoadGame();
        // There is nothing to ask before the basket has burst.
        hintButton!.Object.SetActive(false);
        _ItemsThisRound = Math.Min(_ItemsThisRound, Math.Min(tidyUpTestData.Count, sortingItemPositions.Count));
        var kinds = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(tidyUpTestData.ToList());
        for (var i = 0; i < _ItemsThisRound; i++)
            AddToy(kinds[i], i);
        basketOpening.Entered += toy => toy.Get<TidyUpSortingItem>()!.ToggleWiggle(true);
        basketOpening.Left += toy => toy.Get<TidyUpSortingItem>()!.ToggleWiggle(false);
        TidyUpSortingItem.Tapped += CountTaps;
        TidyUpSortingItem.PresentUnwrapped += Rejoice;
        Run(PrepareScene());
        Tutorial.Guide(new GameStep
        {
            NextMove = NextMove, Say = Remind, SecondsToHelp = SecondsUntilHelp, SecondsToLesson = SecondsUntilLesson,
        });
    }

    void AddToy(TidyUpItemData kind, int number)
    {
        var toy = _TidyUpItemBlueprint.CopyTo<TidyUpSortingItem>(_Basket.Object);
        toy.SetItemData(kind);
        if (isChristmas)
            toy.WrapItemForXmas(IndividualPresentBlueprints[number % IndividualPresentBlueprints.Count]);
        toy.Drag.Above = heldItems;
        toy.Drag.Targets = [basketOpening];
        toy.Drag.PickedUp += ItemDragBegins;
        toy.Drag.Taken += PutBack;
        toy.Drag.Missed += Miss;
        _Basket.AddItemToThisZone(toy);
    }

    IEnumerator<Wait> PrepareScene()
    {
        _Basket.BeginWiggling();
        Zorla.Jump();
        yield return Wait.Seconds(0.25f);
        Vinka.Jump();
        yield return Wait.Seconds(1.25f);
        StartOfLevel.Raise();
    }

    // The basket bursts

    public void OnBasketClick()
    {
        if (_GameOver || isBursting || Game.Time < lastDrop + SecondsAfterDrop || _Basket.OwnedItems.Count == 0)
            return;
        _Basket.TapPulse();
        if (++_BasketTapCount > TapsToWaitFor)
            return;
        CancelDelay(nameof(ExplodeTidyUpItems));
        Delay(TapSeconds, ExplodeTidyUpItems);
    }

    void ExplodeTidyUpItems()
    {
        var inBasket = _Basket.OwnedItems.Count;
        var toys = _Basket.GetSortableItems(
            inBasket == _ItemsThisRound ? inBasket : _BasketTapCount * _NumberOfItemsPerTapAfterFirst);
        _BasketTapCount = 0;
        Run(ExplodeToysFromBasket(toys));
        BasketTaps.Raise();
    }

    IEnumerator<Wait> ExplodeToysFromBasket(List<TidyUpSortingItem> toys)
    {
        isBursting = true;
        // A toy keeps its place while somebody carries it.
        var free = sortingItemPositions.Where(place => !_RemainingItemsThisRound.Exists(toy => toy.FloorPlace == place)).ToList();
        _RemainingItemsThisRound.AddRange(toys);
        Zorla.Jump();
        Vinka.Jump();
        // In case they were just landing.
        Delay(0.5f, Vinka.Jump);
        Delay(0.75f, Zorla.Jump);
        BasketExplodes.Raise();
        yield return Run(_Basket.DistributeItems(toys, ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(free)));

        isBursting = false;
        hintButton!.Object.SetActive(true);
        foreach (var toy in toys)
            toy.ToggleInteractability(true);
        foreach (var (number, thing) in positionedItems.Index())
            Delay(number * SecondsBetweenHops, () => PressAnimation.SquashAndStretch(thing));
    }

    // The toys come back

    void ItemDragBegins(DragOnto drag) => taps.Restart();

    void PutBack(DragOnto drag, DropTarget basket)
    {
        var toy = drag.Get<TidyUpSortingItem>()!;
        lastDrop = Game.Time;
        _RemainingItemsThisRound.Remove(toy);
        _Basket.InsertItem(toy);
        ToyPlacedCorrectly.Raise();
        CountPlacedToy.Raise(_Basket.OwnedItems.Count);
        if (_RemainingItemsThisRound.Count == 0)
            RoundOver();
        // Zorla counts aloud, and cannot laugh at the same time.
        else if (laughs.Comes())
            Vinka.Laugh();
        else
            (Game.Chance.Next(2) == 0 ? Vinka : Zorla).Jump();
    }

    void Miss(DragOnto drag) => ToyPlacedNotCorrectly.Raise();

    void Rejoice(TidyUpSortingItem toy)
    {
        var (first, second) = Game.Chance.Next(2) == 0 ? (Zorla, Vinka) : (Vinka, Zorla);
        first.Jump();
        Delay(0.25f, second.Jump);
    }

    void RoundOver()
    {
        _GameOver = true;
        CancelDelay(nameof(ExplodeTidyUpItems));
        hintButton!.Object.SetActive(false);
        GameCompleted();
        CompleteLevel.Raise();
        Zorla.Jump(2, then: "cheer");
        Vinka.Jump(2, then: "cheer");
        // Behind the basket to her friend: where she stood, the card of who celebrates would cover her.
        Tween.AnchoredX(Zorla.Object, Vinka.Transform.AnchoredX - SpaceBetweenFriends, SecondsToFriend).Ease(Ease.InOutSine);
    }

    void GameCompleted() => CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
}
