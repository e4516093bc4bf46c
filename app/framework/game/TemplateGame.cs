using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// The base of every game that plays one activity record. It fixes the order of the start: the game builds its board in
/// <see cref="LoadGame"/>, a start button or the choice of a level may wait over it, and <see cref="StartGame"/> begins to play.
/// The game ends itself with <see cref="CelebrateAndEnd"/>.
/// </summary>
public abstract class TemplateGame : GameController
{
    /// <summary>Every so many replays in a row the game grows harder.</summary>
    public const int MAX_REPLAYS_FOR_DIFFICULTY = 3;

    const int Hardest = 2;

    Tutorial? tutorial;

    /// <summary>An activity to play when the game is started through <see cref="PreloadComplete"/> without one.</summary>
    public string ActivityDataObjectID = "";

    /// <summary>The start display hangs under it.</summary>
    public required SceneObject mainCanvas;

    public bool introPlayed;

    /// <summary>Whether the hint button calls <see cref="ShowHint"/>.</summary>
    public bool hasHintButton;

    public Button? hintButton;

    /// <summary>
    /// Only for games whose levels differ in it: they set it, and give it to their steps as <see cref="GameStep.SecondsToHelp"/>.
    /// </summary>
    public float timeTillAutoTutorial = 5;

    protected bool _TutorialActive;

    /// <summary>The child chooses one of three levels before the game.</summary>
    public bool DifficultySetInGame;

    /// <summary>A picture of something from the game, which shows beside each level, small to big: "library/toys/rocket".</summary>
    public string? LevelThing;

    /// <summary>The game waits for a tap on a start button.</summary>
    public bool StartButtonAtStart;

    /// <summary>An <see cref="ActivityStartHUD"/>; without one the game starts at once.</summary>
    public Blueprint? InitialHUD;

    /// <summary>0 easy, 1 medium, 2 hard.</summary>
    public int _CurrentLevel;

    /// <summary>Guides the child through the steps of this game.</summary>
    public Tutorial Tutorial
    {
        get => tutorial ??= Tutorial.AddTo(Object.Scene!.Root, hintButton);
        init => tutorial = value;
    }

    // Games share these for the whole run.
    public static readonly PerRun<bool> tutorialPlayed = new();
    public static readonly PerRun<bool> tutorialAdded = new();
    public static readonly PerRun<bool> tutorialFinished = new();

    protected static readonly PerRun<int> numberOfConsecutiveReplay = new();
    protected static readonly PerRun<int> _PreviousLevel = new();

    protected override void OnStart()
    {
        base.OnStart();
        PreStartSetup();
    }

    protected override void OnDestroy()
    {
        BeforeDestory();
        base.OnDestroy();
    }

    /// <summary>Builds the board. Games call the base at the start or end of theirs.</summary>
    public virtual void LoadGame()
    {
        introPlayed = true;
        if (hasHintButton)
            hintButton!.Clicked += ShowHint;
    }

    public virtual void ShowHint() => tutorial?.Explain();

    /// <summary>
    /// The child wants to play once more: the place to reset what outlives the scene, which is about to be loaded again.
    /// </summary>
    public virtual void Restart()
    {
    }

    protected virtual void BeforeDestory()
    {
    }

    public virtual void HideTutorial()
    {
    }

    /// <summary>
    /// The child chose a level. The board stands already: a game with levels builds it anew, and calls the base.
    /// </summary>
    public virtual void SetLevel(int level) => _PreviousLevel.Value = level;

    /// <summary>
    /// The last move is made: celebrates with a <see cref="CongratulationsScreen.CharacterType"/>, or with any of them for -1,
    /// then lets the end screen come. Games call it once per play.
    /// </summary>
    protected void CelebrateAndEnd(int character = -1)
    {
        tutorial?.End();
        if (CongratulationsScreen.Instance is { } celebration)
        {
            celebration.ShowCongratulationsSequence(OnCelebrated, character);
            return;
        }
        Log.Error($"Nothing follows the last move: the scene {Object.Scene?.Name} has no EndScreen.");
        OnCelebrated();
    }

    /// <summary>Lets the end screen come.</summary>
    protected virtual void OnCelebrated() => base.EndGame();

    /// <summary>For a game that lacks its content: nobody celebrates an empty board, and the child is led back.</summary>
    protected void EndWithout(string content)
    {
        Log.Error($"The activity {activityData?.Id} has no {content}, so it leads back.");
        Apology.Say();
    }

    public void EnableHintButton() => hintButton!.IsInteractable = true;

    /// <summary>Moves the hint button under another object, above all that is there.</summary>
    public void RePositionHintButton(SceneObject parent)
    {
        hintButton!.Object.SetParent(parent, keepWorld: false);
        hintButton.Object.MoveToFront();
    }

    /// <summary>Starts a game that was opened without an activity.</summary>
    public void PreloadComplete()
    {
        if (activityData == null && ActivityDataObjectID != "")
            activityData = AppController.Instance.OrNone()?.DataManager.GetActivityDataObject(ActivityDataObjectID);
        PreStartSetup();
    }

    public void PreStartSetup()
    {
        // It may have started before, when there was no activity yet.
        ActivityCompleteController.replayPressed -= Restart;
        ActivityCompleteController.replayPressed += Restart;
        introPlayed = false;
        RecallLevel();
        var childStartsIt = InitialHUD != null && CheckForStartHUD();
        try
        {
            LoadGame();
        }
        // Such a record refuses to list what it does not name; elsewhere it is the game that fails.
        catch (InvalidOperationException) when (activityData is IGameTemplateDataObject && ActivityFiles.HasNone(activityData))
        {
            EndWithout("files");
            return;
        }
        if (!childStartsIt)
            StartGame();
        previousActivityData.Value = activityData;
    }

    /// <summary>
    /// Shows the start display unless this is a replay that goes on at once; true when it now waits for the child.
    /// </summary>
    public bool CheckForStartHUD()
    {
        if (!DifficultySetInGame && !StartButtonAtStart)
            return false;
        if (IsSameScene && IsSameActivity)
        {
            if (++numberOfConsecutiveReplay.Value < MAX_REPLAYS_FOR_DIFFICULTY)
                return false;
            _CurrentLevel = Math.Min(_CurrentLevel + 1, Hardest);
        }
        numberOfConsecutiveReplay.Value = 0;
        var display = InitialHUD!.CopyTo<ActivityStartHUD>(mainCanvas);
        display.Object.SetActive(true);
        return display.SetListeners(this, isReplay: false, _CurrentLevel);
    }

    void RecallLevel()
    {
        if (IsSameScene)
        {
            if (DifficultySetInGame && IsSameActivity)
                _CurrentLevel = _PreviousLevel.Value;
        }
        else if (!IsSameActivity)
        {
            _CurrentLevel = _PreviousLevel.Value = 0;
        }
    }

    /// <summary>Whether the way here led from this very scene.</summary>
    static bool IsSameScene =>
        AppController.Instance.OrNone() is { } app && app.currentSceneName == AppController.GetLastSceneInHistory();

    bool IsSameActivity => previousActivityData.Value != null && previousActivityData.Value.Title == activityData?.Title;
}
