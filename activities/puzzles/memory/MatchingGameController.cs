using System.Numerics;
using Engine;
using QUIB.Framework;
using UIExtensions;

namespace QUIB.Activities.Memory;

/// <summary>
/// Memory pairs: all faces show for a moment, then the child turns two cards at a time. Two of the same stay, others turn back.
/// A hand leads to the first pair, and helps again after hurried wrong turns, and where no pair is found for long.
/// </summary>
public sealed class MatchingGameController : TemplateGame
{
    const float MismatchSeconds = 1;
    const int HurriedTurnsUntilHelp = 3;
    const float StarSeconds = 3;
    const float SecondsToLead = 0.3f;

    // Boards of more pairs than this take smaller cards.
    const int MostPairsInFullSize = 5;
    const float SmallCard = 0.75f;
    const float SmallCardGap = 10;

    readonly List<CardButton> pictures = [];
    readonly List<CardButtonUI> cards = [];
    readonly Dictionary<int, List<CardButtonUI>> pairsLeft = [];

    /// <summary>Cards whose partner is yet to be found.</summary>
    readonly List<CardButtonUI> cardsLeft = [];

    /// <summary>The cards that the child has turned up in this turn, at most two.</summary>
    readonly List<CardButtonUI> openCards = [];

    int openID;
    int pairCount;
    int hurriedTurns;
    bool isShowingAll;

    /// <summary>Until the first pair is found, and again for who needs it, the hand shows each card.</summary>
    bool isHelping = true;

    Sprite? cardBack;
    Sprite? cardPaper;
    Grid? grid;
    Vector2 fullCell;
    Vector2 fullSpacing;
    SceneObject overlay = null!;

    /// <summary>By level, the easy one first.</summary>
    public required MatchingGameLevel[] levels;

    public required Blueprint cardGridBlueprint;
    public required Blueprint cardButtonBlueprint;

    /// <summary>
    /// Lies in front of the cards, for those who look on and for the stars of found pairs, and lets touches through.
    /// </summary>
    public required Blueprint overlayBlueprint;

    /// <summary>Shows all faces once more.</summary>
    public required Button mFlipButton;

    /// <summary>Seconds that the faces stay up.</summary>
    public int mDelay = 2;

    /// <summary>Seconds without a touch.</summary>
    public float EncouragementInterval = 14;

    /// <summary>Seconds after a pair until the hand leads to the next one, however busy the child is.</summary>
    public float DelayBeforeTutorial = 20;

    public static Signal cardFlipped = new();
    public static Signal correctCard = new();
    public static Signal incorrectCard = new();
    public static Signal hintShown = new();
    public static Signal finalPairFlipped = new();
    public static Signal OnInactive = new();

    public override void LoadGame()
    {
        overlay = mainCanvas.AddBlueprintChild(overlayBlueprint, "overlay");
        grid = mainCanvas.AddBlueprintChildAndGetComponentWithRectPos<Grid>(cardGridBlueprint, Vector2.Zero);
        if (grid != null)
            (fullCell, fullSpacing) = (grid.Cell, grid.Spacing);
        mFlipButton.Object.MoveToFront();
        mFlipButton.Clicked += FlipCards;

        if (activityData is GameTemplateMatchingObject record)
            LoadPictures(record);
        SetLevelValues();
        CreateCards();
        DisableHint();
        overlay.MoveToFront();
        base.LoadGame();
    }

    public override void StartGame()
    {
        if (cardsLeft.Count == 0)
        {
            EndWithout("pictures");
            return;
        }
        base.StartGame();
        Tutorial.Guide(new GameStep
        {
            IsDone = () => cardsLeft.Count == 0, NextMove = NextMove, Say = () => OnInactive.Raise(),
            SecondsToHelp = EncouragementInterval,
        });
        FlipCards();
        _PreviousLevel.Value = _CurrentLevel;
    }

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        _CurrentLevel = level;
        Init();
    }

    public override void EndGame()
    {
        CelebrateAndEnd();
        finalPairFlipped.Raise();
    }

    protected override void BeforeDestory()
    {
        ClearCards();
        mFlipButton.OrNone()?.Forget();
        base.BeforeDestory();
    }

    // Dealing

    void LoadPictures(GameTemplateMatchingObject record)
    {
        cardBack = ContentPictures.FetchSprite(record.cardBack) ?? Resources.Sprite("memory/card-back");
        cardPaper = ContentPictures.FetchSprite(record.cardFront) ?? Resources.Sprite("memory/card-front");
        var items = record.matchingItems;
        for (var i = 0; i < items.Count; i++)
        {
            if (ContentPictures.FetchSprite(items[i]) is { } picture)
                pictures.Add(new(i, picture));
        }
        if (!DifficultySetInGame)
            _CurrentLevel = record.difficulty;
    }

    public void Init()
    {
        SetLevelValues();
        ClearCards();
        CreateCards();
        overlay.SetActive(true);
        Log.Note($"{cardsLeft.Count} cards: {string.Join(' ', cardsLeft.Select(card => card.matchingID))}");
    }

    public void SetLevelValues()
    {
        var level = levels[_CurrentLevel];
        pairCount = Math.Min(level.pairs, pictures.Count);
        if (grid == null)
            return;
        var isSmall = pairCount > MostPairsInFullSize;
        // With fewer pictures than the level asks for, the rows fill the table as well as they can.
        grid.Columns = pairCount == level.pairs ? level.row : (pairCount * 2 + RowsOf(isSmall) - 1) / RowsOf(isSmall);
        grid.Cell = isSmall ? fullCell * SmallCard : fullCell;
        grid.Spacing = isSmall ? fullSpacing + new Vector2(SmallCardGap, 0) : fullSpacing;
    }

    static int RowsOf(bool isSmall) => isSmall ? 3 : 2;

    public void CreateCards()
    {
        if (grid == null)
            return;
        var chosen = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(pictures.ToList()).Take(pairCount);
        var pairs = chosen.SelectMany(item => new[] { item, item }).ToList();
        foreach (var picture in ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(pairs))
        {
            var card = grid.Object.AddBlueprintChildAndGetComponent<CardButtonUI>(cardButtonBlueprint)!;
            card.CardClicked += HandleCardClick;
            card.Init(picture, cardBack, cardPaper);
            if (!pairsLeft.TryGetValue(picture.id, out var pair))
                pairsLeft[picture.id] = pair = [];
            pair.Add(card);
            cards.Add(card);
        }
        cardsLeft.AddRange(cards);
    }

    public void ClearCards()
    {
        pairsLeft.Clear();
        cardsLeft.Clear();
        foreach (var card in cards)
        {
            card.CardClicked -= HandleCardClick;
            card.Object.Destroy();
        }
        cards.Clear();
    }

    // All faces at once

    public void FlipCards()
    {
        mFlipButton.Forget();
        DisableHint();
        isShowingAll = true;
        foreach (var card in cardsLeft)
        {
            card.OnCardHidden -= ShowFlipButton;
            if (!openCards.Contains(card))
                card.Reveal();
        }
        Run(WaitToHide());
        hintShown.Raise();
    }

    IEnumerator<Wait> WaitToHide()
    {
        yield return Wait.Seconds(mDelay);
        foreach (var card in cardsLeft)
        {
            if (!openCards.Contains(card))
                card.TurnBack();
        }
        // The button comes back once the cards have landed. Those that the child has turned up stay as they are.
        if (cardsLeft.Find(card => !openCards.Contains(card)) is { } first)
            first.OnCardHidden += ShowFlipButton;
        mFlipButton.Clicked += FlipCards;
        isShowingAll = false;
        Lead();
    }

    public void ShowFlipButton(CardButtonUI ui)
    {
        ui.OnCardHidden -= ShowFlipButton;
        EnableHint(ui);
    }

    public void EnableHint(CardButtonUI buttonUI)
    {
        buttonUI.OnCardReveal -= EnableHint;
        buttonUI.OnCardHidden -= EnableHint;
        mFlipButton.IsInteractable = true;
    }

    public void DisableHint() => mFlipButton.IsInteractable = false;

    // A turn

    public void HandleCardClick(int id, CardButtonUI ui)
    {
        switch (openCards.Count)
        {
            case 0:
                BeginTurn(id, ui);
                Lead();
                break;
            case 1 when id == openID:
                FindPair(id, ui);
                break;
            case 1:
                openCards.Add(ui);
                ui.OnCardReveal += Decline;
                incorrectCard.Raise();
                Delay(MismatchSeconds, HideIncorrectCards);
                break;
            default:
                HurryOn(id, ui);
                break;
        }
        cardFlipped.Raise();
    }

    void BeginTurn(int id, CardButtonUI ui)
    {
        openCards.Clear();
        openCards.Add(ui);
        openID = id;
    }

    void FindPair(int id, CardButtonUI ui)
    {
        ui.OnCardReveal += Celebrate;
        ui.OnCardReveal += EnableHint;
        foreach (var card in pairsLeft[id])
            cardsLeft.Remove(card);
        pairsLeft.Remove(id);
        if (cardsLeft.Count == 0)
            ui.OnCardReveal += AutoFinish;

        isHelping = false;
        hurriedTurns = 0;
        CancelDelay(nameof(LeadAgain));
        Delay(DelayBeforeTutorial, LeadAgain);
        openCards.Clear();
        correctCard.Raise();
    }

    /// <summary>A third card, while two that differ still lie open: these make room at once.</summary>
    void HurryOn(int id, CardButtonUI ui)
    {
        CancelDelay(nameof(HideIncorrectCards));
        TurnBackOpenCards();
        BeginTurn(id, ui);
        isHelping |= ++hurriedTurns >= HurriedTurnsUntilHelp;
        Lead();
    }

    /// <summary>The pair hops and sends out stars.</summary>
    void Celebrate(CardButtonUI ui)
    {
        ui.OnCardReveal -= Celebrate;
        foreach (var card in cards)
        {
            if (card.matchingID != ui.matchingID)
                continue;
            card.Celebrate();
            var stars = overlay.Child("Stars");
            stars.Transform.Position = card.Transform.Position;
            stars.Emits(ParticleLook.StarBurst).Destroy(StarSeconds);
        }
    }

    void Decline(CardButtonUI ui)
    {
        ui.OnCardReveal -= Decline;
        foreach (var card in openCards)
            card.Decline();
    }

    public void HideIncorrectCards()
    {
        TurnBackOpenCards();
        openCards.Clear();
        Lead();
    }

    void TurnBackOpenCards()
    {
        foreach (var card in openCards)
        {
            // A quick child has turned it back before it could shake its head.
            card.OnCardReveal -= Decline;
            card.TurnBack();
        }
    }

    public void AutoFinish(CardButtonUI ui)
    {
        DisableHint();
        EndGame();
    }

    // The hand

    /// <summary>The partner of the card that lies open, or any card.</summary>
    Way? NextMove()
    {
        if (isShowingAll || openCards.Count > 1 || cardsLeft.Count == 0)
            return null;
        var card = openCards is [var open] ? pairsLeft[open.matchingID].Find(partner => partner != open)! : cardsLeft[0];
        return new Way.Tap(card.Object);
    }

    public override void ShowHint()
    {
        isHelping = true;
        base.ShowHint();
    }

    void LeadAgain()
    {
        isHelping = true;
        Lead();
    }

    /// <summary>Once the finger has left the card.</summary>
    void Lead() => Delay(SecondsToLead, ShowMove);

    /// <summary>A quick child has found the pair meanwhile.</summary>
    void ShowMove()
    {
        if (isHelping)
            Tutorial.ShowMove();
    }
}
