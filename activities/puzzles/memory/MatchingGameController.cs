using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;
using UIExtensions;

namespace QUIB.Activities.Memory;

/// <summary>
/// Memory pairs: all faces show for a moment, then the child turns two cards at a time. Two of the same stay, others turn back.
/// A hand helps at the start, after hurried wrong turns and after a long time without a pair.
/// </summary>
public sealed class MatchingGameController : TemplateGame
{
    const float MismatchSeconds = 1;
    const int HurriedTurnsUntilHelp = 3;
    const float StarSeconds = 3;

    // Boards of more pairs than this take smaller cards.
    const int MostPairsInFullSize = 5;
    const float SmallCard = 0.75f;
    const float SmallCardGap = 10;

    readonly List<CardButton> mMatchingItems = [];
    readonly List<CardButtonUI> mCardButtons = [];
    readonly Dictionary<int, List<CardButtonUI>> mCardsDic = [];

    /// <summary>Cards whose partner is yet to be found.</summary>
    readonly List<CardButtonUI> mAvailableCards = [];

    /// <summary>The cards that the child has turned up in this turn, at most two.</summary>
    readonly List<CardButtonUI> mClickedCardButtons = [];

    int mClickedID;
    int mPairs = 4;
    int mTotcalCards = 8;
    int tutorialWrongAnswerCounter;
    bool tutorialActive = true;
    Sprite? mCardBg;
    Sprite? mCardFg;
    Grid? mCardGrid;
    Vector2 fullCell;
    Vector2 fullSpacing;
    SceneObject mOverlay = null!;

    /// <summary>By level, the easy one first.</summary>
    public MatchingGameLevel[] levels = [];

    public Blueprint cardGridBlueprint = null!;
    public Blueprint cardButtonBlueprint = null!;

    /// <summary>Lies in front of the cards, for those who look on and for the stars of found pairs, and lets touches through.</summary>
    public Blueprint overlayBlueprint = null!;

    /// <summary>Shows all faces once more.</summary>
    public Button mFlipButton = null!;

    public Button mHintButton = null!;

    /// <summary>Seconds that the faces stay up.</summary>
    public int mDelay = 2;

    /// <summary>Seconds after a pair until the hand comes by itself.</summary>
    public float DelayBeforeTutorial = 20;

    public static event Action? cardFlipped;
    public static event Action? correctCard;
    public static event Action? incorrectCard;
    public static event Action? hintShown;
    public static event Action? finalPairFlipped;

    public override void LoadGame()
    {
        mOverlay = mainCanvas!.AddBlueprintChild(overlayBlueprint, "overlay");
        mCardGrid = mainCanvas!.AddBlueprintChildAndGetComponentWithRectPos<Grid>(cardGridBlueprint, Vector2.Zero);
        if (mCardGrid != null)
            (fullCell, fullSpacing) = (mCardGrid.Cell, mCardGrid.Spacing);
        mFlipButton.Object.MoveToFront();
        mFlipButton.Clicked += FlipCards;

        if (activityData is GameTemplateMatchingObject record)
            LoadPictures(record);
        SetLevelValues();
        CreateCards();
        DisableHint();
        mOverlay.MoveToFront();
        base.LoadGame();
    }

    public override void StartGame()
    {
        if (mAvailableCards.Count == 0)
        {
            EndWithout("pictures");
            return;
        }
        base.StartGame();
        FlipCards();
        _PreviousLevel = _CurrentLevel;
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
        mHintButton.OrNone()?.Forget();
        mFlipButton.OrNone()?.Forget();
        base.BeforeDestory();
    }

    // Dealing

    void LoadPictures(GameTemplateMatchingObject record)
    {
        mCardBg = ContentPictures.Fetch(record.cardBack)?.ToSprite();
        mCardFg = ContentPictures.Fetch(record.cardFront)?.ToSprite();
        var items = record.matchingItems;
        for (var i = 0; i < items.Count; i++)
        {
            if (ContentPictures.Fetch(items[i]) is { } picture)
                mMatchingItems.Add(new(i, picture.ToSprite()));
        }
        if (!DifficultySetInGame)
            _CurrentLevel = record.difficulty;
    }

    public void Init()
    {
        SetLevelValues();
        ClearCards();
        CreateCards();
        mOverlay.SetActive(true);
        Log.Warning($"{mAvailableCards.Count} cards: {string.Join(' ', mAvailableCards.Select(card => card.matchingID))}");
    }

    public void SetLevelValues()
    {
        var level = levels[_CurrentLevel];
        mPairs = Math.Min(level.pairs, mMatchingItems.Count);
        mTotcalCards = 2 * mPairs;
        if (mCardGrid == null)
            return;
        var isSmall = mPairs > MostPairsInFullSize;
        mCardGrid.Columns = level.row;
        mCardGrid.Cell = isSmall ? fullCell * SmallCard : fullCell;
        mCardGrid.Spacing = isSmall ? fullSpacing + new Vector2(SmallCardGap, 0) : fullSpacing;
    }

    public void CreateCards()
    {
        if (mCardGrid == null)
            return;
        var pictures = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(mMatchingItems.ToList()).Take(mPairs);
        foreach (var picture in ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(pictures.SelectMany(item => new[] { item, item }).ToList()))
        {
            var card = mCardGrid.Object.AddBlueprintChildAndGetComponent<CardButtonUI>(cardButtonBlueprint)!;
            card.CardClicked += HandleCardClick;
            card.Init(picture, mCardBg, mCardFg);
            if (!mCardsDic.TryGetValue(picture.id, out var pair))
                mCardsDic[picture.id] = pair = [];
            pair.Add(card);
            mCardButtons.Add(card);
        }
        mAvailableCards.AddRange(mCardButtons);
    }

    public void ClearCards()
    {
        mCardsDic.Clear();
        mAvailableCards.Clear();
        foreach (var card in mCardButtons)
        {
            card.CardClicked -= HandleCardClick;
            card.Object.Destroy();
        }
        mCardButtons.Clear();
    }

    // All faces at once

    public void FlipCards()
    {
        mFlipButton.Forget();
        DisableHint();
        HideAllHints();
        foreach (var card in mAvailableCards)
        {
            card.OnCardHidden -= ShowFlipButton;
            if (!mClickedCardButtons.Contains(card))
                card.Reveal();
        }
        Run(WaitToHide());
        hintShown.Raise();
    }

    IEnumerator<Wait> WaitToHide()
    {
        yield return Wait.Seconds(mDelay);
        foreach (var card in mAvailableCards)
        {
            if (!mClickedCardButtons.Contains(card))
                card.TurnBack();
        }
        // The button comes back once the cards have landed. Those that the child has turned up stay as they are.
        if (mAvailableCards.Find(card => !mClickedCardButtons.Contains(card)) is { } first)
            first.OnCardHidden += ShowFlipButton;
        mFlipButton.Clicked += FlipCards;
        if (tutorialActive)
            ShowHint();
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
        HideAllHints();
        switch (mClickedCardButtons.Count)
        {
            case 0:
                BeginTurn(id, ui);
                if (tutorialActive)
                    FindAnswer(ui);
                break;
            case 1 when id == mClickedID:
                FindPair(id, ui);
                break;
            case 1:
                mClickedCardButtons.Add(ui);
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
        mClickedCardButtons.Clear();
        mClickedCardButtons.Add(ui);
        mClickedID = id;
    }

    void FindPair(int id, CardButtonUI ui)
    {
        ui.OnCardReveal += Celebrate;
        ui.OnCardReveal += EnableHint;
        foreach (var card in mCardsDic[id])
            mAvailableCards.Remove(card);
        mCardsDic.Remove(id);
        if (mAvailableCards.Count == 0)
            ui.OnCardReveal += AutoFinish;

        tutorialActive = false;
        tutorialWrongAnswerCounter = 0;
        CancelDelay(nameof(ShowHint));
        Delay(DelayBeforeTutorial, ShowHint);
        mClickedCardButtons.Clear();
        correctCard.Raise();
    }

    /// <summary>A third card, while two that differ still lie open: these make room at once.</summary>
    void HurryOn(int id, CardButtonUI ui)
    {
        CancelDelay(nameof(HideIncorrectCards));
        foreach (var card in mClickedCardButtons)
            card.TurnBack();
        BeginTurn(id, ui);
        tutorialWrongAnswerCounter++;
        if (tutorialActive)
            FindAnswer(ui);
        else if (tutorialWrongAnswerCounter >= HurriedTurnsUntilHelp)
            ShowHint();
    }

    /// <summary>The pair hops and sends out stars.</summary>
    void Celebrate(CardButtonUI ui)
    {
        ui.OnCardReveal -= Celebrate;
        foreach (var card in mCardButtons)
        {
            if (card.matchingID != ui.matchingID)
                continue;
            card.Celebrate();
            var stars = mOverlay.Child("Stars");
            stars.Transform.Position = card.Transform.Position;
            stars.Emits(ParticleLook.StarBurst).Destroy(StarSeconds);
        }
    }

    void Decline(CardButtonUI ui)
    {
        ui.OnCardReveal -= Decline;
        foreach (var card in mClickedCardButtons)
            card.Decline();
    }

    public void HideIncorrectCards()
    {
        foreach (var card in mClickedCardButtons)
            card.TurnBack();
        mClickedCardButtons.Clear();
        if (tutorialActive)
            ShowHint();
    }

    public void AutoFinish(CardButtonUI ui)
    {
        DisableHint();
        EndGame();
    }

    // The hand

    public override void ShowHint()
    {
        HideAllHints();
        if (mClickedCardButtons.Count > 0)
            FindAnswer(mClickedCardButtons[0]);
        else if (mAvailableCards.Count > 0)
            mAvailableCards[0].ShowHint(mainCanvas!);
        tutorialActive = true;
    }

    /// <summary>Points at the partner of a card.</summary>
    public void FindAnswer(CardButtonUI card)
    {
        foreach (var partner in mCardsDic[card.matchingID])
        {
            if (partner != card)
                partner.ShowHint(mainCanvas!);
        }
    }

    public void HideAllHints()
    {
        foreach (var card in mAvailableCards)
            card.HideHint();
    }
}
