using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>
/// Washing day: the child fills the machine, piece by piece, and watches it wash. Then it takes the clean clothes off the line and
/// sorts them into baskets: by colour, kind or pattern, as the level says.
/// </summary>
public sealed partial class LaundryGameController : TemplateGame
{
    const float IntroSeconds = 2.5f;
    const float SecondsToAdmire = 2;
    const float FadeSeconds = 0.5f;

    /// <summary>The laundry room; it goes when everything is washed.</summary>
    public required SceneObject WashingCanvas;

    /// <summary>The line outside.</summary>
    public required CanvasGroup SortingCanvas;

    /// <summary>Helps with the next move: there only while it is the child's turn.</summary>
    public required SceneObject HintCanvas;

    public required LaundryWashBasket WashBasket;
    public required LaundryWashingMachine Machine;
    public required LaundryZoomController Zoom;
    public required LaundryClothesline Clothesline;
    public required LaundryAnimationController Characters;

    // What they tell is for the sounds and the characters.
    public static event Action? OnGameLoaded;
    public static event Action? OnGameStarted;
    public static event Action<LaundryGameState>? OnStateChanged;
    public static event Action? OnBasketPullOut;

    /// <summary>Carries how many pieces are in the machine.</summary>
    public static event Action<int>? OnWashProgress;

    public static event Action? OnWashingCorrectDrop;
    public static event Action? OnWashingIncorrectDrop;
    public static event Action? OnClotheslinePullOut;
    public static event Action? OnCorrectSort;

    /// <summary>The first piece is sorted.</summary>
    public static event Action? OnCorrectSortEncouragement;

    public static event Action? OnIncorrectSort;

    /// <summary>The child has done nothing for a while.</summary>
    public static event Action? OnInactivity;

    /// <summary>The line is empty.</summary>
    public static event Action? OnGameFinished;

    public LaundryGameState State
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            OnStateChanged.Raise(value);
        }
    }

    public LaundrySortMode SortingMode { get; private set; }

    public override void LoadGame()
    {
        base.LoadGame();
        SetLevel(_CurrentLevel);
        if (activityData is GameTemplateLaundryObject record)
            LoadContent(record);
        LaundrySource.Tapped += CountTaps;
        Clothesline.OnSortComplete += Finish;
        Idle.Idled += HelpAgain;
        OnGameLoaded.Raise();
    }

    public override void SetLevel(int level)
    {
        base.SetLevel(level);
        _CurrentLevel = level;
        SortingMode = (LaundrySortMode)level;
    }

    public override void StartGame()
    {
        var kinds = ChooseKinds();
        if (kinds.Count == 0)
        {
            EndWithout("washing that could be sorted");
            return;
        }
        base.StartGame();
        LoadLaundryInWashBasket(kinds);
        LoadSortBaskets(kinds);
        State = LaundryGameState.WashingIntro;
        Delay(IntroSeconds, StartWashing);
        OnGameStarted.Raise();
    }

    protected override void BeforeDestory()
    {
        LaundrySource.Tapped -= CountTaps;
        base.BeforeDestory();
    }

    void StartWashing()
    {
        WashBasket.IsOpen = true;
        State = LaundryGameState.Washing;
        BeginTurn();
    }

    /// <summary>From the last piece in the machine until the first clean one hangs on the line.</summary>
    IEnumerator<Wait> WashAndHang()
    {
        EndTurn();
        Characters.MakeRoom();
        Tween.AnchoredX(WashBasket.Object, WashBasket.Transform.AnchoredX + LaundryAnimationController.WayOut, LaundryAnimationController.LeaveSeconds)
            .Ease(Ease.InOutSine);
        yield return Zoom.ZoomIn();
        Zoom.StartShake();
        Log.Info("[LaundryGameController] Washing has started!");
        yield return Machine.StartWash();
        Log.Info("[LaundryGameController] Washing has completed!");
        State = LaundryGameState.Sorting;
        yield return Wait.Seconds(SecondsToAdmire);

        State = LaundryGameState.SortingIntro;
        SortingCanvas.Alpha = 0;
        SortingCanvas.Object.SetActive(true);
        Tween.Alpha(SortingCanvas, 1, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        HangOut(Machine.Unload());
        WashingCanvas.Destroy();
        Clothesline.SetNextItem();
        yield return Wait.Seconds(IntroSeconds - FadeSeconds);

        Clothesline.IsOpen = true;
        State = LaundryGameState.Sorting;
        BeginTurn();
    }

    void HangOut(List<LaundryItem> clean)
    {
        foreach (var item in clean)
        {
            item.IsDirty = false;
            item.Drag.Above = SortingItems;
            item.Drag.Targets = [.. SortBaskets.Select(basket => basket.Target)];
            Clothesline.Store(item);
        }
    }

    void Finish()
    {
        EndTurn();
        State = LaundryGameState.Finished;
        Log.Info("[LaundryGameController] Sorting has completed!");
        OnGameFinished.Raise();
        Delay(1.5f, FinishGame);
    }

    void FinishGame() => CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
}
