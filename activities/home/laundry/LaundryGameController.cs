using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Laundry;

/// <summary>
/// Washing day: the child fills the machine, piece by piece, and watches it wash. Then it takes the clean clothes off the line
/// and sorts them into baskets: by colour, kind or pattern, as the level says.
/// </summary>
public sealed partial class LaundryGameController : TemplateGame
{
    const float IntroSeconds = 2.5f;
    const float SecondsToAdmire = 2;
    const float FadeSeconds = 0.5f;
    const float SecondsToEnd = 1.5f;

    /// <summary>The laundry room; it goes when everything is washed.</summary>
    public required SceneObject WashingCanvas;

    /// <summary>The line outside.</summary>
    public required CanvasGroup SortingCanvas;

    public required LaundryWashBasket WashBasket;
    public required LaundryWashingMachine Machine;
    public required LaundryZoomController Zoom;
    public required LaundryClothesline Clothesline;
    public required LaundryAnimationController Characters;

    // What they tell is for the sounds and the characters.
    public static Signal OnGameLoaded = new();
    public static Signal OnGameStarted = new();
    public static Signal<LaundryGameState> OnStateChanged = new();
    public static Signal OnBasketPullOut = new();

    /// <summary>Carries how many pieces are in the machine.</summary>
    public static Signal<int> OnWashProgress = new();

    public static Signal OnWashingCorrectDrop = new();
    public static Signal OnWashingIncorrectDrop = new();
    public static Signal OnClotheslinePullOut = new();
    public static Signal OnCorrectSort = new();

    /// <summary>The first piece is sorted.</summary>
    public static Signal OnCorrectSortEncouragement = new();

    public static Signal OnIncorrectSort = new();

    /// <summary>The child has done nothing for a while.</summary>
    public static Signal OnInactivity = new();

    /// <summary>The line is empty.</summary>
    public static Signal OnGameFinished = new();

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

    protected override void OnStart()
    {
        // Who has one kind of washing needs not choose.
        DifficultySetInGame &= activityData is not GameTemplateLaundryObject { Levels: 1 };
        base.OnStart();
    }

    public override void LoadGame()
    {
        base.LoadGame();
        SetLevel(_CurrentLevel);
        if (activityData is GameTemplateLaundryObject record)
            LoadContent(record);
        LaundrySource.Tapped += CountTaps;
        Clothesline.OnSortComplete += () => State = LaundryGameState.Finished;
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
        Run(Play());
        OnGameStarted.Raise();
    }

    IEnumerator<Wait> Play()
    {
        State = LaundryGameState.WashingIntro;
        yield return Wait.Seconds(IntroSeconds);
        State = LaundryGameState.Washing;
        yield return Run(Empty(WashBasket));
        yield return Run(Wash());
        yield return Run(HangOut());
        State = LaundryGameState.Sorting;
        yield return Run(Empty(Clothesline));
        OnGameFinished.Raise();
        Characters.GatherAround(SortBasketsContainer);
        yield return Wait.Seconds(SecondsToEnd);
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.Kelto);
    }

    IEnumerator<Wait> Wash()
    {
        Characters.MakeRoom();
        Tween.AnchoredX(WashBasket.Object, WashBasket.Transform.AnchoredX + LaundryAnimationController.WayOut,
                LaundryAnimationController.LeaveSeconds)
            .Ease(Ease.InOutSine);
        yield return Zoom.ZoomIn();
        Zoom.StartShake();
        yield return Machine.StartWash();
        State = LaundryGameState.Sorting;
        yield return Wait.Seconds(SecondsToAdmire);
    }

    IEnumerator<Wait> HangOut()
    {
        State = LaundryGameState.SortingIntro;
        SortingCanvas.Alpha = 0;
        SortingCanvas.Object.SetActive(true);
        Tween.Alpha(SortingCanvas, 1, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        foreach (var item in Machine.Unload())
        {
            item.IsDirty = false;
            item.Drag.Above = SortingItems;
            item.Drag.Targets = [.. SortBaskets.Select(basket => basket.Target)];
            Clothesline.Store(item);
        }
        WashingCanvas.Destroy();
        Clothesline.SetNextItem();
        yield return Wait.Seconds(IntroSeconds - FadeSeconds);
    }
}
