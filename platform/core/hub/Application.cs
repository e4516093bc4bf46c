/*
 * Builds the service hub in two steps. The constructor has the registry register the services in
 * its container, with this object as IApplicationCore, but fills no service property; Initialize
 * then resolves each into its property, gives two of them the hub and lists the scenes of the
 * build. Until Initialize has run, the service properties are null and no scene counts as
 * loadable.
 */
using KVT.VornPlatform.Core.IoC;

namespace KVT.VornPlatform.Core;

/// <summary>The service hub of one run: every service of the core, and where in the app the child is.</summary>
public sealed class Application : IApplicationCore
{
    /// <summary>
    /// The registry must be the first of its run, since later ones have no container to register
    /// in.
    /// </summary>
    public Application(IoCRegistry? registry = null)
    {
        registry ??= new IoCRegistry();
        registry.Initialize(this);
        Container = registry.Container;
    }

    public Container Container { get; }

    public IDataManager DataManager { get; private set; } = null!;
    public IMiscNativeSupport MiscNativeSupport { get; private set; } = null!;
    public IVornHttpClient HttpClient { get; private set; } = null!;
    public IUtils Utils { get; private set; } = null!;
    public IPlayerPrefsManager PlayerPrefsManager { get; private set; } = null!;
    public IAnalyticsManager AnalyticsManager { get; private set; } = null!;
    public IErrorLoggingService ErrorLoggingService { get; private set; } = null!;
    public IDataObjectsFactory DataObjectsFactory { get; private set; } = null!;
    public ITaskHelper TaskHelper { get; private set; } = null!;
    public IStorageControllerCore StorageControllerCore { get; private set; } = null!;

    public string CurrentSceneId { get; set; } = "";
    public string LastSceneId { get; set; } = "";

    /// <summary>Empty while no additive scene is open.</summary>
    public string CurrentAdditiveSceneId { get; set; } = "";

    /// <summary>The names of all scenes of the build, in its order.</summary>
    public List<string> ScenedInBuild { get; } = [];

    /// <summary>
    /// Needs a registry that adds IMiscNativeSupport, IAnalyticsManager and IErrorLoggingService to
    /// what IoCRegistry registers, or Resolve throws an InvalidOperationException. Call it once:
    /// ScenedInBuild is added to, not rebuilt.
    /// </summary>
    public void Initialize()
    {
        DataManager = Container.Resolve<IDataManager>();
        MiscNativeSupport = Container.Resolve<IMiscNativeSupport>();
        HttpClient = Container.Resolve<IVornHttpClient>();
        Utils = Container.Resolve<IUtils>();
        PlayerPrefsManager = Container.Resolve<IPlayerPrefsManager>();
        AnalyticsManager = Container.Resolve<IAnalyticsManager>();
        ErrorLoggingService = Container.Resolve<IErrorLoggingService>();
        DataObjectsFactory = Container.Resolve<IDataObjectsFactory>();
        TaskHelper = Container.Resolve<ITaskHelper>();
        StorageControllerCore = Container.Resolve<IStorageControllerCore>();

        // Comes after the resolving, so that both find each service property of the hub set; the
        // scene list is still empty.
        DataManager.UpdateIoCObjectReferences(this);
        StorageControllerCore.UpdateIoCObjectReferences(this);

        for (int index = 0; index < MiscNativeSupport.GetSceneCountInBuildSettings(); index++)
            ScenedInBuild.Add(SceneName(MiscNativeSupport.GetScenePathByBuildIndex(index)));
    }

    public bool IsSceneLoadable(string sceneName)
    {
        if (string.IsNullOrWhiteSpace(sceneName))
            throw new ArgumentNullException(nameof(sceneName),
                "[Application][IsSceneLoadable] The scene name passed is either null, empty or contains whitespace.");
        return ScenedInBuild.Contains(sceneName);
    }

    static string SceneName(string path)
    {
        // "Assets/Scenes/Menu.unity" has its last slash at 13 and its last dot at 18, which gives
        // "Menu". Without a slash the start is 0; without a dot the slice throws.
        int start = path.LastIndexOf('/') + 1;
        return path[start..path.LastIndexOf('.')];
    }
}
