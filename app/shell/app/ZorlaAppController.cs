using Engine;
using Kestova.Framework;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Leads the app from its start to its end: loads the catalogue, opens the gallery of a place on the map and the scene of a
/// chosen activity, and covers every change of scene with a black fade.
/// </summary>
public sealed partial class ZorlaAppController : AppController, IEndScreenHost
{
    const float PollSeconds = 0.1f;

    /// <summary>Behind a darker curtain a child has yet to see what is there: presses are for what was there before.</summary>
    const float DarkestToPlay = 0.15f;

    const string SceneControllerTag = "SceneController";

    static readonly IReadOnlyList<string> CategoryFilterList = ["play", "watch", "create"];

    /// <summary>Shown when there is no content at all.</summary>
    public Blueprint? FirstLaunchOfflineModal;

    /// <summary>Shown when only old content could be loaded.</summary>
    public Blueprint? UnableToUpdateModal;

    /// <summary>Tells which content could not be loaded.</summary>
    ModalController? loadFailure;

    CanvasGroup? fade;

    /// <summary>Changes that may have covered the screen and have yet to uncover it; overlays leave it alone.</summary>
    int changesUnderCover;

    public new static ZorlaAppController? Instance => AppController.Instance as ZorlaAppController;

    /// <summary>How far the catalogue is.</summary>
    public PreLoadingStatus LastPreloadStatus { get; private set; }

    /// <summary>The catalogue's category of the place that the child chose on the map.</summary>
    public static readonly PerRun<string> SelectedGallery = new(() => "");

    protected override void OnCreate()
    {
        base.OnCreate();
        if (this.Exists() && Scenes.Current.Name == StartSceneController.SceneName)
            StartSceneController.loadMapRequested += LoadFirstScene;
    }

    protected override void OnStart()
    {
        fade = fadePanel?.Get<CanvasGroup>();
        base.OnStart();
        DataManager.PreloadingApp += OnCatalogueProgress;
        DataManager.ActivitiesParsed += OnCatalogueRead;
        DataManager.Initialize(ActivityKinds.Creators(Container.Resolve<IZorlaDataObjectsFactory>()), CategoryFilterList);
        Scenes.SceneLoaded += HaltTweening;
    }

    protected override void SetupListeners()
    {
        base.SetupListeners();
        StartSceneController.loadMapRequested += OnStartButtonPressed;
        MapController.mapItemSelected += OnMapItemSelected;
        MenuController.configButtonSelected += OnConfigSelected;
        MenuController.backButtonSelected += OnBackButtonSelected;
        GalleryItemController.selected += OnGalleryItemSelected;
        VideoGameController.selected += OnGalleryItemSelected;
        VimeoPlayerController.selected += OnGalleryItemSelected;
        ActivityCompleteController.replayPressed += OnReplayPressed;
        ReadalongBookEvents.bookReplayRequested += OnReplayPressed;
        sceneReady += OnSceneReady;
        PreloaderSceneController.sequenceComplete += OnPreloaderSequenceComplete;
        OverlaySceneController.closed += OnSceneClosed;
        ActivitySceneController.OnMinigameSceneLoading += OnMinigameLoading;
        DeepLinkHandler.Instance.ProcessDeepLink += ParseDeepLink;
    }

    protected override void ApplicationPaused() => ResetCounters();

    void OnCatalogueProgress(object? sender, PreloadingAppEventArgs progress)
    {
        LastPreloadStatus = progress.Status;
        if (progress.Status != PreLoadingStatus.Error)
            return;
        var dialog = progress.Source == DataSource.Internal ? FirstLaunchOfflineModal : UnableToUpdateModal;
        loadFailure = dialog?.CopyTo<ModalController>(Object);
        loadFailure?.Reveal();
    }

    /// <summary>New games may come late, but then nobody need hear any more that they did not.</summary>
    void OnCatalogueRead(object? sender, DataParsedEventsArgs read)
    {
        if (read is { IsSuccessful: true, DataSource: DataSource.Server })
            loadFailure.OrNone()?.Conceal();
    }

    protected override IEnumerator<Wait> LevelLoaderProcess(string scene, bool firstScene, bool forward)
    {
        // From here on, not only from the load itself: a second press during the fade must not start a second load.
        BeginTransition();
        changesUnderCover++;
        if (!firstScene)
        {
            FadeToBlack();
            FadeToSilence();
            yield return Wait.Seconds(fadeTime);
        }
        EndTrip();
        var load = Run(base.LevelLoaderProcess(scene, firstScene, forward));
        EndTransition();
        yield return load;
        // Whoever heard that the scene is ready may have asked for the next one, which uncovers the screen in its turn.
        if (--changesUnderCover == 0)
            FadeFromBlack();
    }

    /// <summary>What leads a trip outlives its scenes and would go on in the next one, whichever stop it is left from.</summary>
    static void EndTrip()
    {
        foreach (var controller in Scenes.WithTag(SceneControllerTag))
        {
            controller.SetActive(false);
            controller.Destroy();
        }
    }

    /// <summary>What the scene plays ends with it, and nothing is cut off in the middle of a word.</summary>
    void FadeToSilence()
    {
        foreach (var source in Scenes.Current.Root.FindAll<AudioSource>().Concat(GlobalAudioManager.Instance.SourcesOfScreen))
            Tween.Value(source.Object, source.Volume, 0, fadeTime, volume => source.Volume = volume);
    }

    void FadeToBlack() => Fade(1);

    void FadeFromBlack() => Fade(0);

    void Fade(float alpha)
    {
        if (!fade.Exists())
            return;
        Tween.CancelAll(fade.Object);
        fadeTransitioning = true;
        fade.Object.SetActive(true);
        // The panel covers the change of scene, at which all other tweens are cancelled.
        Tween.Alpha(fade, alpha, fadeTime).AcrossScenes()
            .OnStep(_ => fade.BlocksTouch = fade.Alpha > DarkestToPlay).OnComplete(() => fadeTransitioning = false);
    }

    protected override IEnumerator<Wait> WaitForAdditiveScenesConcealed()
    {
        var controllers = Scenes.FindAll<AdditiveSceneController>();
        while (!CheckAdditivesConcealed(controllers))
            yield return Wait.Seconds(PollSeconds);
    }

    static bool CheckAdditivesConcealed(List<AdditiveSceneController> controllers) => controllers.TrueForAll(it => it.concealed);

    static void HaltTweening(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Single)
            Tween.CancelAll();
    }
}
