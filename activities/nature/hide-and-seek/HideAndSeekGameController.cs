using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>
/// Hide and seek in a wide landscape: Zorla and her friends stand in a row, the child closes its eyes while somebody counts, and
/// then it scrolls and taps until all are found.
/// </summary>
public sealed class HideAndSeekGameController : TemplateGame
{
    const float TutorialHintDelay = 0.7f;
    const float SecondsToHelp = 9;

    /// <summary>How much of the screen a press of a button moves on.</summary>
    const float StepOfScreen = 0.8f;

    const float AtEnd = 0.01f;

    /// <summary>Everybody who may hide, Zorla first.</summary>
    readonly List<Blueprint> allCharacters = [];

    HideAndSeekLevel currentLevel = null!;

    /// <summary>Seconds from the last find to the celebration.</summary>
    public float endGameDelay = 2;

    public required ScrollingIntroOutro scrollingIntroOutro;
    public required TweeningScroller scroller;
    public required Button leftButtonGO;
    public required Button rightButtonGO;

    /// <summary>She hides at every level.</summary>
    public required Blueprint zorla;

    /// <summary>Of these, some by chance.</summary>
    public required Blueprint[] optionalHiddenCharacters;

    /// <summary>Shows who will hide.</summary>
    public required HidingCharactersToFindController hidingCharactersGenerator;

    /// <summary>Shows who is found.</summary>
    public required HidingCharactersDisplayController displayController;

    public required HideAndSeekLevelController outdoorLevelController;

    public static Signal<HideAndSeekLevel> gameLevelSetupCompleted = new();
    public static Signal sceneStarted = new();
    public static Signal showHint = new();
    public static Signal allCharactersCollected = new();
    public static Signal levelComplete = new();

    /// <summary>Nobody has touched anything for a while.</summary>
    public static Signal OnInactivity = new();

    /// <summary>The first game of a run points at somebody.</summary>
    public static readonly PerRun<bool> hasDoneTutorial = new();

    bool IsComplete => currentLevel.charactersCollected >= currentLevel.charactersToCollect;

    protected override void StartListening()
    {
        base.StartListening();
        HidingSpotCharacterController.selected += OnCharacterTapped;
        CountdownController.countdownCompleted += CountDownComplete;
        scrollingIntroOutro.IntroFinished += ScrollingIntroCompleted;
    }

    protected override void OnStart()
    {
        hintButton!.Object.SetActive(false);
        sceneStarted.Raise();
        base.OnStart();
        _PreviousLevel.Value = _CurrentLevel;
    }

    public override void LoadGame()
    {
        if (activityData is GameTemplateHideAndSeekObject record)
        {
            outdoorLevelController.LoadCMSAssets(record);
            hidingCharactersGenerator.ClothingTheme = record.CharacterClothesTheme;
        }
        SetupLevel(_CurrentLevel);
    }

    public override void SetLevel(int level)
    {
        SetupLevel(level);
        base.SetLevel(level);
    }

    public override void StartGame()
    {
        FinalizeLevel();
        if (currentLevel.charactersToCollect == 0)
        {
            EndWithout("places to hide");
            return;
        }
        base.StartGame();
    }

    public override void EndGame() => CelebrateAndEnd();

    public override void ShowHint() => showHint.Raise();

    void SetupLevel(int level)
    {
        Log.Note($"HideAndSeekGameController.SetupLevel :: {level}");
        currentLevel = outdoorLevelController.levels[level];
        ShuffleUtility.Shuffle(optionalHiddenCharacters);
        allCharacters.Clear();
        allCharacters.Add(zorla);
        allCharacters.AddRange(optionalHiddenCharacters);
        hidingCharactersGenerator.GenerateHidingCharacters(currentLevel.charactersToCollect, allCharacters);

        var isWide = currentLevel.levelWidth > HideAndSeekScene.ScreenWidth;
        leftButtonGO.Object.SetActive(isWide);
        rightButtonGO.Object.SetActive(isWide);
    }

    /// <summary>Everybody is in their place, though still unseen, before the counting begins.</summary>
    void FinalizeLevel()
    {
        gameLevelSetupCompleted.Raise(currentLevel);
        outdoorLevelController.SetupHidingSpots(currentLevel);
        outdoorLevelController.GenerateHidingCharacters(currentLevel, allCharacters);
        displayController.Generate(outdoorLevelController.Hiders);
        hidingCharactersGenerator.PlayGiggleWithDelay();
    }

    void CountDownComplete()
    {
        if (!hasDoneTutorial.Value)
            Delay(TutorialHintDelay, ShowHint);
        hasDoneTutorial.Value = true;
    }

    /// <summary>From now on the child scrolls by itself.</summary>
    void ScrollingIntroCompleted()
    {
        if (IsComplete)
            return;
        Tutorial.Guide(new GameStep
        {
            IsDone = () => IsComplete,
            NextMove = NextMove,
            Say = OnInactivity.Raise,
            SecondsToHelp = SecondsToHelp,
        });
    }

    void OnCharacterTapped(HidingSpotCharacterController character) => CollectCharacter();

    void CollectCharacter()
    {
        currentLevel.charactersCollected++;
        if (currentLevel.charactersCollected != currentLevel.charactersToCollect)
            return;
        leftButtonGO.Object.SetActive(false);
        rightButtonGO.Object.SetActive(false);
        allCharactersCollected.Raise();
        levelComplete.Raise();
        Delay(endGameDelay, EndGame);
    }

    /// <summary>Taps somebody who is in sight, or else the button that leads to the nearest one.</summary>
    Way? NextMove()
    {
        if (scrollingIntroOutro.IsAutoScrolling || scroller.IsScrolling || HidingSpotHintController.Nearest is not { } hidden)
            return null;
        var place = Camera.Main.ToView(hidden.Transform.WorldCenter).X;
        return new Way.Tap(place switch
        {
            < 0.03f => leftButtonGO.Object,
            > 0.97f => rightButtonGO.Object,
            _ => hidden.Object,
        });
    }

    // Buttons

    public void ScrollLevelLeft() => ScrollBy(-1);

    public void ScrollLevelRight() => ScrollBy(1);

    /// <summary>Where the landscape ends, there is nowhere to go.</summary>
    protected override void OnFrame()
    {
        leftButtonGO.IsInteractable = scroller.Target > AtEnd;
        rightButtonGO.IsInteractable = scroller.Target < 1 - AtEnd;
    }

    void ScrollBy(float steps)
    {
        var hidden = currentLevel.levelWidth - HideAndSeekScene.ScreenWidth;
        if (scrollingIntroOutro.IsAutoScrolling || hidden <= 0)
            return;
        var step = HideAndSeekScene.ScreenWidth * StepOfScreen / hidden;
        scroller.Scroll(Math.Clamp(scroller.Target + steps * step, 0, 1), speed: 1);
    }
}
