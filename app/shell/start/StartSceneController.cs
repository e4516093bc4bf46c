using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Shows how far the catalogue is, then hands over to the map. Its cover outlives the first scene: the map loads underneath, a
/// greeting may come in between, and only then the map begins.
/// </summary>
public sealed class StartSceneController : SceneController
{
    public const string SceneName = "Start";

    const float NearlyAllThumbnails = 0.95f;
    const float SecondsToStatus = 1;
    const float StatusFadeSeconds = 1;
    const float SecondsOnceLoaded = 1;

    const float SecondsToGreeting = 1.15f;

    readonly List<string> loadingAliasNames = ["Finding Mr.Plonkus", "Buttoning up Coats", "Feeding The Chickens"];

    bool hasCatalogue;
    bool hasEntered;

    public Transition? transition;
    public CanvasGroup? appLoadStatusGroup;
    public Text? appLoadStatusText;
    public Image? loadingBarFG;

    public static Signal loadMapRequested = new();

    /// <summary>The start is over and the map may begin. It does not come when a link led elsewhere.</summary>
    public static Signal enterMapRequested = new();

    public new static Signal started = new();

    /// <summary>Whether the scene lies under the start's cover, and has yet to be told that it may begin.</summary>
    public static bool WillEnter(string scene) => Scenes.Find<StartSceneController>() is { hasEntered: false }
        && AppController.Instance!.sceneToLoadOnStart == scene;

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.KeepAcrossScenes();
        transition ??= Get<Transition>();
        AppController.Instance!.DataManager.PreloadingApp += OnCatalogueProgress;
        Delay(SecondsToStatus, FadeInStatusText);
    }

    protected override void OnStart()
    {
        base.OnStart();
        AppController.Instance!.PlayerPrefsManager.IncreaseAppOpenCount();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        AppController.Instance!.DataManager.PreloadingApp -= OnCatalogueProgress;
    }

    protected override void StartListening()
    {
        AppController.Instance!.StorageController.StorageControllerCore.AssetListProgress += UpdatePercent;
        base.StartListening();
    }

    protected override void StopListening()
    {
        AppController.Instance!.StorageController.StorageControllerCore.AssetListProgress -= UpdatePercent;
        base.StopListening();
    }

    void OnCatalogueProgress(object? sender, PreloadingAppEventArgs progress)
    {
        if (progress.Status != PreLoadingStatus.Complete || hasCatalogue)
            return;
        hasCatalogue = true;
        Run(EnterApp());
    }

    /// <summary>
    /// Words and an empty bar come only when there is something to wait for. At the very first start that takes longest, and a
    /// child watches: there the bar says enough.
    /// </summary>
    void FadeInStatusText()
    {
        if (hasCatalogue || !appLoadStatusGroup.Exists())
            return;
        if (AppController.Instance!.PlayerPrefsManager.IsFirstRunCompleted)
            Tween.Alpha(appLoadStatusGroup, 1, StatusFadeSeconds).AcrossScenes();
        if (loadingBarFG.Exists())
            loadingBarFG.FillAmount = 0;
    }

    public void UpdatePercent(string contentType, float percentDone)
    {
        var (index, percent) = contentType switch
        {
            AssetListEvents.Theme => (0, percentDone),
            AssetListEvents.Thumbnails when percentDone < NearlyAllThumbnails => (1, percentDone),
            _ => (2, 1),
        };
        if (loadingBarFG.Exists())
            loadingBarFG.FillAmount = percent;
        SetStatusText(index, percent);
    }

    void SetStatusText(int loadingIndex, float percentDone)
    {
        if (!appLoadStatusText.Exists())
            return;
        appLoadStatusText.Content = loadingAliasNames[loadingIndex] + (percentDone > 0 ? $" {(int)(percentDone * 100)}%" : "");
    }

    /// <summary>From the complete catalogue to the map's beginning.</summary>
    IEnumerator<Wait> EnterApp()
    {
        loadMapRequested.Raise();
        started.Raise();
        yield return Wait.Until(IsFirstSceneLoaded);
        var isGreetingDue = WelcomeBackSceneController.ShowWelcomeBackScene();
        yield return Wait.Seconds(SecondsOnceLoaded);
        FadeOutStatusText();
        if (isGreetingDue)
            yield return AppController.Instance!.DisplayPopUpScene(WelcomeBackSceneController.SceneName, GreetSoon);
        transition?.Conceal();
        AppController.Instance!.PlayerPrefsManager.SaveAll();
        yield return Wait.EndOfFrame;
        AndroidBackButtonController.Instance.OrNone()?.BeginListening();
        hasEntered = true;
        enterMapRequested.Raise();
    }

    static bool IsFirstSceneLoaded() =>
        Scenes.Loaded.Any(scene => scene.IsLoaded && scene.Name == AppController.Instance!.sceneToLoadOnStart);

    void GreetSoon(Scene scene)
    {
        if (scene.Root.Find<OverlaySceneController>() is not { } greeting)
        {
            transition?.Conceal();
            return;
        }
        greeting.revealOnStart = false;
        greeting.unloadOnClose = true;
        Run(Greet(greeting));
    }

    /// <summary>The cover goes when the greeting stands behind it, so that the sleeping map is not seen in between.</summary>
    IEnumerator<Wait> Greet(OverlaySceneController greeting)
    {
        yield return Wait.Seconds(SecondsToGreeting);
        greeting.Reveal();
        yield return Wait.Seconds(greeting.transition?.transitionTime ?? 0);
        transition?.Conceal();
    }

    void FadeOutStatusText()
    {
        if (appLoadStatusGroup.Exists())
            Tween.Alpha(appLoadStatusGroup, 0, StatusFadeSeconds).OnComplete(appLoadStatusGroup.Object.Destroy);
    }

    protected override void SceneReadyForTransition(string scene)
    {
        base.SceneReadyForTransition(scene);
        if (!scene.Contains(AppController.Instance!.sceneToLoadOnStart))
            Object.Destroy();
    }
}
