using System.Reflection;
using Engine;
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.IoC;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Starts the platform with the first scene and lives for the whole run: makes the services, hands out what components
/// need, and leads from scene to scene. The app derives its own controller from it.
/// </summary>
public partial class AppController : Component
{
    const string TaxonomyVersion = "1.0.0";

    // Settings, given where the first scene is built.

    /// <summary>The app's own service registry, by class name; the platform's when empty.</summary>
    public string customIoCRegistry = "";

    public string _testOnlineJson = "";

    /// <summary>Where the content comes from; a file name is appended to it directly.</summary>
    public string _baseProdUrl = BundledContent.BaseUrl;

    /// <summary>Games and films came with the app, and none of them needs a network.</summary>
    public bool HasAllContent => DataManager.BaseProdUrl == BundledContent.BaseUrl;

    public string _baseStageUrl = "";
    public string _baseDevUrl = "";
    public string _allCategoryFileName = "all";
    public string _themeCustomizationFileName = "map_customization";

    /// <summary>Loads the catalogue without the app's own record types. Never together with the app's own load.</summary>
    public bool _autoDownloadData;

    /// <summary>Seconds.</summary>
    public float fadeTime = 0.5f;

    /// <summary>The panel that covers the screen between scenes; the first image of the first canvas when none is set.</summary>
    public SceneObject? fadePanel;

    // Dialogs and the gate, made when they are first needed; without a blueprint there is none.
    public Blueprint? parentalLockBlueprint;
    public Blueprint? _messageModal;
    public Blueprint? _offlineModal;

    public bool loadSpecialScenes = true;
    public List<string> specialScenesToLoad = [];
    public bool simulateOffline;

    static AppController()
    {
        Game.WasReset += ForgetRun;
        ForgetRun();
    }

    public static AppController? Instance { get; private set; }

    /// <summary>Shows the tools of testers and lets them choose other content; to be set before the first scene.</summary>
    public static bool IsForTesters { get; set; }

    /// <summary>Raised with true once the platform is ready; whoever listens later is called at once.</summary>
    public EngineEventVorn<bool> VornPlatformInitializeCallback { get; } = new();

    public Application Application { get; private set; } = null!;
    public Container Container { get; private set; } = null!;
    public IVornAssetManager AssetManager { get; private set; } = null!;
    public VersionsConfigsFetcher? VersionsConfigsFetcher { get; private set; }

    /// <summary>Stands before everything that is meant for grown-ups.</summary>
    public ParentalLockController? ParentalAgeGate { get; private set; }

    public IDataManager DataManager => Application.DataManager;
    public IUtils Utils => Application.Utils;
    public IVornHttpClient VornHttpClient => Application.HttpClient;
    public IErrorLoggingService ErrorLoggingService => Application.ErrorLoggingService;
    public IMiscNativeSupport MiscNativeSupport => Application.MiscNativeSupport;
    public IAnalyticsManager AnalyticsManager => Application.AnalyticsManager;
    public IDataObjectsFactory DataObjectsFactory => Application.DataObjectsFactory;
    public IPlayerPrefsManager PlayerPrefsManager => Application.PlayerPrefsManager;
    public ITaskHelper TaskHelper => Application.TaskHelper;
    public IThemeDataProvider ThemeDataProvider { get; private set; } = null!;
    public IStorageController StorageController { get; private set; } = null!;

    /// <summary>Notes that last as long as the run.</summary>
    public Dictionary<string, string> session { get; } = [];

    /// <summary>The record of the activity being played.</summary>
    public IActivityDataObject? activityData { get; set; }

    public IActivityDataObject? ActivityData => activityData;

    /// <summary>The scene loaded last, additive ones included.</summary>
    public string currentSceneName { get; private set; } = "";

    /// <summary>
    /// An override checks <see cref="Liveness.Exists"/> after calling this: a second controller removes itself.
    /// </summary>
    protected override void OnCreate()
    {
        if (Instance.Exists())
        {
            Enabled = false;
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepAcrossScenes();
        Scenes.SceneLoaded += OnSceneLoaded;
        Game.WorkUnderWay += IsTransferring;
        if (Game.IsRealTime)
            LogFile.Begin();
        SystemConsoleRedirector.RedirectConsoleToDebug();
        AssetManager = VornAssetManager.AssetManager;
        Initialize();
    }

    protected override void OnStart()
    {
        Init();
        AnalyticsManager.SetUserProperty("taxonomy_version", TaxonomyVersion, AnalyticsEventType.GameActivity);
        LogAppOpen();
        if (AnalyticServicesEventsBroadcaster.Instance is { } broadcaster)
        {
            broadcaster.AnalyticsServicesResumed += LogAppOpen;
            broadcaster.AnalyticsServicesPaused += LogAppClose;
        }
        SetupProps();
        SetupListeners();
        AssetManager.Initialize(OnAssetSystemInitialized);
    }

    /// <summary>Runs once, at the very start.</summary>
    protected virtual void Init()
    {
        if (Scenes.Current.Name != PlayerScene)
            Run(WaitForLoadSpecialsIntoMemory());
    }

    protected virtual void SetupEnvironmentVariables()
    {
        DataManager.TestOnlineJson = _testOnlineJson;
        DataManager.BaseDevUrl = _baseDevUrl;
        DataManager.BaseStageUrl = _baseStageUrl;
        DataManager.BaseProdUrl = _baseProdUrl;
        // Without a window nobody waits, and a busy machine must not change what happens.
        if (!Game.IsRealTime)
            DataManager.Patience = TimeSpan.FromMinutes(10);
        DataManager.AllCategoryFileName = _allCategoryFileName;
        DataManager.ThemeCustomizationFileName = _themeCustomizationFileName;
    }

    protected virtual void SetupProps()
    {
        fadePanel ??= Object.Find<Canvas>(inactive: true)?.Object.Find<Image>(inactive: true)?.Object;
        fadePanel?.SetActive(false);
        Application.CurrentSceneId = Scenes.Current.Name;
        sceneHistory.Clear();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            ApplicationPaused();
        else
            ApplicationResumed();
    }

    protected virtual void ApplicationPaused()
    {
    }

    protected virtual void ApplicationResumed()
    {
    }

    public bool IsSceneLoadable(string sceneName) => Application.IsSceneLoadable(sceneName);

    /// <summary>Whether a version is older than the least one, both given as their parts and compared from a part on.</summary>
    public static bool IsUpdateRequired(IReadOnlyList<string> currentVersion, IReadOnlyList<string> minimumVersion, int index = 0)
    {
        for (int part = index; part < currentVersion.Count; part++)
        {
            int current = int.Parse(currentVersion[part]);
            int minimum = int.Parse(minimumVersion[part]);
            if (current != minimum)
                return current < minimum;
        }
        return false;
    }

    void Initialize()
    {
        var registry = CreateRegistry();
        Container = registry.Container;
        Application = new Application(registry);
        WriteBuildFlags();
        Application.Initialize();

        ThemeDataProvider = Container.Resolve<IThemeDataProvider>();
        StorageController = Container.Resolve<IStorageController>();
        VersionsConfigsFetcher = new VersionsConfigsFetcher();
        SetupEnvironmentVariables();
        if (_autoDownloadData)
            DataManager.Initialize();
        ParentalAgeGate = parentalLockBlueprint?.CopyTo<ParentalLockController>(null);
        LoadingModalController = _loadingModal?.CopyTo<ModalController>(Object);
    }

    IoCRegistry CreateRegistry()
    {
        if (string.IsNullOrWhiteSpace(customIoCRegistry) || FindClass(customIoCRegistry) is not { } type)
            return new IoCRegistry();
        if (!type.IsSubclassOf(typeof(IoCRegistry)))
            throw new InvalidOperationException($"Type {type} does not inherit from {typeof(IoCRegistry)}");
        return (IoCRegistry)Activator.CreateInstance(type)!;
    }

    /// <summary>The one class of that name in the platform and what is built on it; none when several share the name.</summary>
    static Type? FindClass(string name)
    {
        var core = typeof(Core.IoC.IoCRegistry).Assembly;
        try
        {
            var found = AppDomain.CurrentDomain.GetAssemblies()
                .Where(code => code == core || code.GetReferencedAssemblies().Any(used => used.Name == core.GetName().Name))
                .SelectMany(code => code.GetTypes())
                .Where(type => type.Name == name)
                .ToList();
            return found.Count == 1 ? found[0] : null;
        }
        catch (ReflectionTypeLoadException error)
        {
            Log.Warning($"The registry {name} cannot be looked for: {error.Message}");
            return null;
        }
    }

    void WriteBuildFlags()
    {
        var preferences = Container.Resolve<IPlayerPrefsManager>();
        preferences.SetScriptingSymbol("TARGETED_CMS", (int)TargetEnvironment.Production);
        preferences.SetScriptingSymbol("MAGIC_MODE", IsForTesters);
        preferences.SetScriptingSymbol("RUNNING_IN_EDITOR", false);
        preferences.SetScriptingSymbol("EXCLUDE_ANALYTICS", false);
        preferences.SetScriptingSymbol("DATE_TEST", false);
    }

    void OnAssetSystemInitialized(bool succeeded)
    {
        if (!succeeded)
            throw new InitializationException("[AppController][Start] The platform failed to initialise. "
                + "Check the settings, the initialisation hierarchy and the packed-asset system's settings.");
        VornPlatformInitializeCallback.AddListener(DropVersionsFetcher);
        VornPlatformInitializeCallback.Invoke(true);
    }

    void DropVersionsFetcher(bool isReady)
    {
        VersionsConfigsFetcher?.MinimumVersionsFetched.RemoveAllListeners();
        VersionsConfigsFetcher = null;
    }

    void OnSceneLoaded(Scene scene, LoadMode mode) => currentSceneName = scene.Name;

    /// <summary>Without services, as after a wrong registry, there is nothing to wait for.</summary>
    bool IsTransferring() => Core.VornHttpClient.IsBusy
        || Application is { StorageControllerCore.ConcurrentConnections: > 0 } or { DataManager.IsReading: true };

    void LogAppOpen() => AnalyticsManager.LogEvent("app_open", AnalyticsEventType.GameActivity);
    void LogAppClose() => AnalyticsManager.LogEvent("app_close", AnalyticsEventType.GameActivity);

    static void ForgetRun()
    {
        Instance = null;
        IsForTesters = false;
        ForgetNavigation();
        IoCRegistry.BeginNewRun();
        Core.VornHttpClient.BeginNewRun();
    }
}
