using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The way from scene to scene, with its history and the events that screens, games and sounds follow.</summary>
public partial class AppController
{
    const string SceneFileEnding = ".scene";
    const string NotAvailable = "AppController :: Requested scene is not available. Check Build Settings.";

    /// <summary>From here on a load that is held back has only its activation left.</summary>
    const float InMemory = 0.9f;

    const float PollSeconds = 0.1f;

    /// <summary>The first scene after the start.</summary>
    public string sceneToLoadOnStart = "Map";

    /// <summary>Where navigation goes when it has nowhere else to go.</summary>
    public string baseScene = "Map";

    /// <summary>The scenes left by going forward, oldest first.</summary>
    protected readonly List<string> sceneHistory = [];

    static int transitionsUnderWay;
    int loadPhase;
    int loadPhaseTotal = 1;

    // In the order in which a scene change raises them; each carries the scene's name.
    public static Signal<string> sceneLoadStarted = new();
    public static Signal<string> sceneLoaded = new();
    public static Signal<string> additiveLoadStarted = new();
    public static Signal<string> additiveUnloadCompleted = new();
    public static Signal<string> additiveLoadCompleted = new();
    public static Signal<string> sceneReadyForTransition = new();
    public static Signal<string> sceneReady = new();

    /// <summary>How far a load has come, from 0 to 1.</summary>
    public static Signal<float> sceneProgress = new();

    public event Action? sceneUITransitionIn;
    public event Action? sceneUITransitionOut;

    /// <summary>While a scene is on its way, requests for another one are refused.</summary>
    public static bool sceneTransitionInProgress => transitionsUnderWay > 0;

    public bool AppPreloadComplete { get; private set; }
    public bool startButtonPressed { get; private set; }
    public bool specialScenesLoaded { get; private set; }
    public bool firstNavigationInitiated { get; private set; }

    /// <summary>Set while the app covers or uncovers the screen; a scene change ends only after that.</summary>
    public bool fadeTransitioning { get; protected set; }

    public static bool LevelIsAvailable(string scene) => Scenes.CanLoad(scene);

    public static string? GetLastSceneInHistory() => Instance?.sceneHistory.LastOrDefault();

    public virtual void NavigateTo(Scene scene) => NavigateTo(scene.Name, false);
    public virtual void NavigateTo(string sceneName) => NavigateTo(sceneName, false);

    public virtual void NavigateTo(string sceneName, bool bypassSameSceneCheck)
    {
        Log.Note($"Navigate to scene: {sceneName} transition in progress:{sceneTransitionInProgress} "
            + $"currentscene:{Application.CurrentSceneId}");
        if (sceneTransitionInProgress || string.IsNullOrWhiteSpace(sceneName))
            return;
        if (sceneName == Application.CurrentSceneId && !bypassSameSceneCheck)
            return;
        if (!bypassSameSceneCheck && !LevelIsAvailable(sceneName))
        {
            Log.Warning($"AppController :: Requested scene '{sceneName}' is not available. Check Build Settings.");
            sceneName = baseScene;
        }
        LoadScene(sceneName, forward: true);
    }

    public void NavigateBack()
    {
        if (sceneTransitionInProgress)
        {
            Log.Info("Navigation aborted. Scene transition all ready in progress.");
            return;
        }
        string target = baseScene;
        if (sceneHistory.Count >= 2)
        {
            target = sceneHistory[^1];
            sceneHistory.RemoveAt(sceneHistory.Count - 1);
        }
        LoadScene(target, forward: false);
    }

    public virtual void LoadFirstScene()
    {
        Log.Note("AppController: Loading the first scene");
        Run(LevelLoaderProcess(sceneToLoadOnStart, firstScene: true, forward: true));
    }

    protected virtual void LoadScene(string scene, bool forward) =>
        Run(LevelLoaderProcess(scene, firstScene: false, forward));

    /// <summary>One scene change from its request to the ready scene.</summary>
    protected virtual IEnumerator<Wait> LevelLoaderProcess(string scene, bool firstScene, bool forward)
    {
        if (!LevelIsAvailable(scene))
        {
            Log.Warning($"AppController :: Requested scene '{scene}' is not available. Check Build Settings.");
            yield break;
        }

        SceneLoad load;
        BeginTransition();
        try
        {
            firstNavigationInitiated = true;
            string sceneLeft = Application.CurrentSceneId;
            Application.LastSceneId = sceneLeft;
            Application.CurrentAdditiveSceneId = "";
            Application.CurrentSceneId = scene;
            if (forward)
                AddSceneToHistory(sceneLeft);
            loadPhase = 0;
            loadPhaseTotal = GetLoadChunks(scene);
            sceneLoadStarted.Raise(scene);

            if (!firstScene)
            {
                sceneUITransitionIn.Raise();
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
            }

            load = Scenes.Load(scene)!;
            load.AllowActivation = firstScene;
            yield return Run(WaitUntilInMemory(load));
            sceneLoaded.Raise(scene);

            while (firstScene && !(startButtonPressed && AppPreloadComplete))
                yield return Wait.Seconds(PollSeconds);
            load.AllowActivation = true;
            if (firstScene && !specialScenesLoaded)
                yield return Run(WaitForLoadSpecialsIntoMemory());
            yield return Wait.Until(() => load.IsDone);
            yield return Wait.EndOfFrame;
            while (Drawing.IsGettingReady)
                yield return Wait.Frame;

            if (load.Scene.IsLoaded)
            {
                sceneReadyForTransition.Raise(scene);
                sceneUITransitionOut.Raise();
                while (fadeTransitioning)
                    yield return Wait.Frame;
            }
        }
        finally
        {
            EndTransition();
        }

        if (load.Scene.IsLoaded)
        {
            Log.Note($"{scene} is ready");
            sceneReady.Raise(scene);
        }
        else if (scene != baseScene)
            LoadScene(baseScene, forward: false);
    }

    /// <summary>Called with the scene being left by going forward.</summary>
    protected virtual void AddSceneToHistory(string scene)
    {
        if (!scene.Contains(SceneFileEnding))
            sceneHistory.Add(Application.LastSceneId);
    }

    protected virtual string GetActivitySceneName(IActivityDataObject? record) => "";

    /// <summary>How many parts the progress of a load is made of.</summary>
    protected virtual int GetLoadChunks(string scene) => 1;

    protected virtual void SetupListeners() => DataManager.PreloadingApp += OnPreloadingApp;

    public void OnStartButtonPressed() => startButtonPressed = true;

    /// <summary>Opens a scene on top of the current one, in place of the one that lies there.</summary>
    public void AdditiveLoad(string scene, bool force = false)
    {
        if (sceneTransitionInProgress)
            return;
        if (!force && (string.IsNullOrWhiteSpace(scene) || scene == Application.CurrentAdditiveSceneId))
            return;
        if (LevelIsAvailable(scene))
            Run(LoadAdditiveScene(scene));
        else
            Log.Warning(NotAvailable);
    }

    public void AdditiveUnLoad() => UnLoadAdditiveScene();

    protected virtual IEnumerator<Wait> LoadAdditiveScene(string scene)
    {
        BeginTransition();
        try
        {
            additiveLoadStarted.Raise(scene);
            if (!string.IsNullOrWhiteSpace(Application.CurrentAdditiveSceneId))
            {
                yield return Run(WaitForAdditiveScenesConcealed());
                UnLoadAdditiveScene();
            }
            Application.CurrentAdditiveSceneId = scene;
            yield return Run(WaitUntilInMemory(Scenes.Load(scene, LoadMode.Additive)!));
            yield return Wait.EndOfFrame;
        }
        finally
        {
            EndTransition();
        }
        additiveLoadCompleted.Raise(scene);
    }

    protected virtual void UnLoadAdditiveScene()
    {
        string scene = Application.CurrentAdditiveSceneId;
        if (!string.IsNullOrWhiteSpace(scene))
            Scenes.Unload(scene);
        additiveUnloadCompleted.Raise(scene);
        Application.CurrentAdditiveSceneId = "";
    }

    /// <summary>Gives what lies on top the time to go before it is taken away.</summary>
    protected virtual IEnumerator<Wait> WaitForAdditiveScenesConcealed()
    {
        yield return Wait.Frame;
    }

    /// <summary>
    /// Opens a further scene on top, which closes itself. The first callback gets the scene before its first frame, the
    /// second comes when it is gone or cannot be opened.
    /// </summary>
    public Routine DisplayPopUpScene(
        string scene, Action<Scene>? sceneLoadedCallback = null, Action? sceneUnloadedCallback = null) =>
        Run(DisplayPopUpSceneProcess(scene, sceneLoadedCallback, sceneUnloadedCallback));

    protected IEnumerator<Wait> DisplayPopUpSceneProcess(
        string scene, Action<Scene>? sceneLoadedCallback, Action? sceneUnloadedCallback)
    {
        if (string.IsNullOrWhiteSpace(scene) || !LevelIsAvailable(scene))
        {
            if (!string.IsNullOrWhiteSpace(scene))
                Log.Warning(NotAvailable);
            sceneUnloadedCallback.Raise();
            yield break;
        }

        var load = Scenes.Load(scene, LoadMode.Additive)!;
        load.Completed += sceneLoadedCallback;
        BeginTransition();
        try
        {
            yield return Run(WaitUntilInMemory(load));
            yield return Wait.Until(() => load.IsDone);
            yield return Wait.EndOfFrame;
        }
        finally
        {
            EndTransition();
        }
        yield return Wait.Until(() => !load.Scene.IsLoaded);
        sceneUnloadedCallback.Raise();
    }

    /// <summary>Loads the scenes that the app wants to have from the start on.</summary>
    protected IEnumerator<Wait> WaitForLoadSpecialsIntoMemory()
    {
        specialScenesLoaded = true;
        if (!loadSpecialScenes)
            yield break;
        foreach (string scene in specialScenesToLoad)
        {
            if (Scenes.Load(scene, LoadMode.Additive) is { } load)
                while (load.Progress < 1)
                    yield return Wait.Seconds(PollSeconds);
        }
        yield return Wait.Frame;
    }

    /// <summary>Count one more scene change, from the first thing that must not be disturbed.</summary>
    protected static void BeginTransition() => transitionsUnderWay++;

    protected static void EndTransition() => transitionsUnderWay--;

    IEnumerator<Wait> WaitUntilInMemory(SceneLoad load)
    {
        while (load.Progress < InMemory)
        {
            ReportLoadProgress(load.Progress);
            yield return Wait.Frame;
        }
        ReportLoadProgress(1);
        loadPhase++;
    }

    void ReportLoadProgress(float percent) => sceneProgress.Raise(GetLoadPercentage(percent));

    /// <summary>How far the whole load is when its present part has come so far.</summary>
    public float GetLoadPercentage(float percent) =>
        Math.Min(percent, 1) / loadPhaseTotal + (float)loadPhase / loadPhaseTotal;

    void OnPreloadingApp(object? sender, PreloadingAppEventArgs progress)
    {
        if (progress.Status == PreLoadingStatus.Complete)
            AppPreloadComplete = true;
    }

    static void ForgetNavigation()
    {
        transitionsUnderWay = 0;
    }
}
