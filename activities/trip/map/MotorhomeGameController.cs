using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome;

/// <summary>
/// Leads the trip from its first airport to the flight home. It outlives the scenes: each stop takes the place of the map, and
/// the map is set up again when the stop is over. So it holds nothing of a scene, but looks it up.
/// </summary>
public sealed class MotorhomeGameController : ActivityController
{
    /// <summary>Where the trip begins.</summary>
    public enum StartPhase { intro, map, end }

    const int StopsUntilHome = 4;

    /// <summary>A little before the place where the road pauses, so that the motor-home comes to rest there again.</summary>
    const float BeforeThePause = 0.02f;

    /// <summary>Where the way back to the map was, the trip's own way back comes only when the hand has stopped tapping.</summary>
    const float SecondsToBackButton = 2;

    static MotorhomeGameController? instance;

    bool firstRun = true;
    Routine? goodbye;

    public StartPhase debugphase;

    public static Signal OnActivityStart = new();
    public static Signal OnActivityEnd = new();
    public static Signal OnMapShownFirstTime = new();

    /// <summary>The family is back from a stop.</summary>
    public static Signal OnMapShownAgain = new();

    /// <summary>None when no trip is under way.</summary>
    public static MotorhomeGameController? Instance => instance.OrNone();

    public MotorhomeMasterData MasterData { get; } = new();

    /// <summary>The motor-home has been sent back to the airport.</summary>
    public bool CamperVanIsInFinalDestination { get; private set; }

    /// <summary>The child has seen how the family arrives, in this trip or an earlier one.</summary>
    public bool KnowsArrival
    {
        get => Seen.HasActivityBeenViewed(Arrival);
        private set => Seen.SetActivityBeenViewed(Arrival, value);
    }

    string Arrival => activityData?.Id + "/arrival";

    static IPlayerPrefsManager Seen => AppController.Instance!.PlayerPrefsManager;

    static MotorhomeMiniGameList? Map => Scenes.Find<MotorhomeMiniGameList>(inactive: true);

    static AirportIntro? Intro => Scenes.Find<AirportIntro>(inactive: true);

    static AirportOutro? Outro => Scenes.Find<AirportOutro>(inactive: true);

    /// <summary>A stop has been chosen in this trip.</summary>
    public bool HasBeenRun() => MasterData.Visited.Count > 0;

    // The map's scene brings a new one each time, which goes at once.
    protected override void OnCreate()
    {
        base.OnCreate();
        instance = Instance ?? this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (instance == this)
            instance = null;
    }

    protected override void OnStart()
    {
        base.OnStart();
        ActivitySceneController.Instance!.AddScene(SceneName);
        StartGame();
    }

    public override void StartGame()
    {
        base.StartGame();
        switch (debugphase)
        {
            case StartPhase.intro when firstRun:
                firstRun = false;
                StartIntroAnimation();
                break;
            case StartPhase.intro or StartPhase.map:
                ShowMap();
                break;
            case StartPhase.end:
                StartOutroAnimation();
                break;
        }
    }

    public void StartIntroAnimation()
    {
        Show(Intro);
        OnActivityStart.Raise();
        Intro!.PlayIntro();
    }

    public void IntroFinished()
    {
        KnowsArrival = true;
        ShowMap();
        Map!.Road.Time = 0;
        Map.Road.Resume();
        OnMapShownFirstTime.Raise();
    }

    public void ShowMap() => Show(Map);

    /// <summary>From a stop, or from the second airport.</summary>
    public void ReturnToMap()
    {
        ToggleBackButton(false);
        ShowMap();
        CancelDelays();
        Delay(SecondsToBackButton, OfferWayBack);
    }

    void OfferWayBack()
    {
        if (Map is { Object.IsActive: true })
            ToggleBackButton(true);
    }

    /// <summary>The map is still seen while a stop is built, which has a way back of its own.</summary>
    protected override void OnMinigameLoading(string scene)
    {
        CancelDelays();
        base.OnMinigameLoading(scene);
    }

    // The stops

    public void Visited(MotorhomeSceneButton? button)
    {
        if (button.Exists() && !MasterData.Visited.Contains(button.TargetScene))
            MasterData.Visited.Add(button.TargetScene);
    }

    protected override void OnMinigameLoaded(string scene)
    {
        base.OnMinigameLoaded(scene);
        if (scene != SceneName)
            return;
        ReturnToMap();
        UpdateMap();
        OnMapShownAgain.Raise();
    }

    /// <summary>Ticks off where the family has been, opens the next stop, and puts the motor-home where it had come to.</summary>
    public void UpdateMap()
    {
        var map = Map!;
        var visited = 0;
        for (var i = 0; i < map.MotorhomeMiniGames.Count; i++)
        {
            if (!MasterData.Visited.Contains(map.MotorhomeMiniGames[i].TargetScene))
                continue;
            map.MotorhomeMiniGames[i].SetVisited(IsNew(map.MotorhomeMiniGames[i].TargetScene));
            if (++visited < StopsUntilHome)
                map.MotorhomeMiniGames[i + 1].Object.SetActive(true);
        }
        foreach (var place in MasterData.Enjoyed)
            map.OtherPlaces[place].Appear(IsNew(place));
        var legs = visited + (CamperVanIsInFinalDestination ? 1 : 0);
        map.Token.SetScale(legs);
        map.Road.Pause();
        map.Road.Time = MathF.Max(0, legs - BeforeThePause);
        map.Road.Resume();
        if (visited >= StopsUntilHome)
            ShowOutroButton();
    }

    /// <summary>Nobody has seen it ticked off yet.</summary>
    bool IsNew(string place) => MasterData.Ticked.Add(place);

    /// <summary>A place beside the road has shown what it has; it gets its tick without being one of the stops.</summary>
    public static void Enjoy(string place) => Instance?.MasterData.Enjoyed.Add(place);

    // Home

    public void ShowOutroButton()
    {
        var button = Map!.OutroButton;
        button.Object.SetActive(true);
        // To forget all listeners would silence the button.
        button.Clicked -= StartOutroAnimation;
        button.Clicked += StartOutroAnimation;
    }

    public void StartOutroAnimation()
    {
        if (goodbye is not { IsDone: false })
            goodbye = Run(DriveToAirport());
    }

    IEnumerator<Wait> DriveToAirport()
    {
        if (!CamperVanIsInFinalDestination)
        {
            CamperVanIsInFinalDestination = true;
            Map!.Road.Resume();
            yield return Wait.Seconds(MotorhomeSceneButton.DriveSeconds);
        }
        if (Outro is not { } outro)
        {
            Log.Note("The airport is gone, you were too fast to select other minigame.");
            yield break;
        }
        OnActivityEnd.Raise();
        ToggleBackButton(false);
        Show(outro);
        outro.PlayOutro();
    }

    /// <summary>Everybody is on the way home.</summary>
    public void FinishActivity()
    {
        if (CongratulationsScreen.Instance is { } celebration)
            celebration.ShowCongratulationsSequence(EndTrip, (int)CongratulationsScreen.CharacterType.MrGribble);
        else
            EndTrip();
    }

    void EndTrip()
    {
        ToggleBackButton(true);
        ActivitySceneController.Instance.OrNone()?.DestroySelf();
        EndGame();
    }

    /// <summary>The map and both airports lie in one scene, of which one is seen at a time.</summary>
    static void Show(Component? view)
    {
        foreach (var one in new Component?[] { Map, Intro, Outro })
            one?.Object.SetActive(one == view);
    }
}
