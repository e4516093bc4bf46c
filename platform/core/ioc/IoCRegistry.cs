/*
 * Wires the core together: the constructor claims the one container of the run, and Initialize
 * registers the hub and then what RegisterReferences lists. The makers given there run only on
 * Resolve, so they may ask for services that are registered further down or by a derived registry,
 * such as IMiscNativeSupport. BeginNewRun has to come before the constructor of the next run's
 * registry.
 */
namespace KVT.VornPlatform.Core.IoC;

/// <summary>
/// Says for every interface which class implements it. Each level of the app derives from the one below, registers
/// its own interfaces and then calls <see cref="RegisterReferences"/> of its base.
/// </summary>
public class IoCRegistry
{
    static readonly object Lock = new();
    static bool _isInitialized;

    /// <summary>A process has one container: the first registry gets it, later ones get none.</summary>
    public IoCRegistry()
    {
        if (_isInitialized)
            return;
        lock (Lock)
        {
            _isInitialized = true;
            Container = new Container();
        }
    }

    public Container Container { get; } = null!;

    /// <summary>Lets another registry have a container, for a new run in the same process.</summary>
    public static void BeginNewRun() => _isInitialized = false;

    public void Initialize(IApplicationCore applicationCore)
    {
        lock (Lock)
        {
            // The parameter's type makes IApplicationCore the key, which is what RegisterRecord
            // resolves for each record.
            Container.RegisterInstance(applicationCore);
            RegisterReferences();
        }
    }

    /// <summary>
    /// A later registration replaces an earlier one for the same interface. With the base called
    /// last, the core's maker wins over one that a derived registry set before it.
    /// </summary>
    protected virtual void RegisterReferences()
    {
        Container.RegisterSingleton<IFileSystem>(_ => new DiskFileSystem());
        // Per request, because HelperFactory gives each helper the values of one activity; a
        // shared one would be initialized again by the next download.
        Container.RegisterPerRequest<IDownloadVideoAssetHelper>(services => new DownloadVideoAssetHelper(
            services.Resolve<IVornHttpClient>(), services.Resolve<IFileSystem>(),
            services.Resolve<IUtils>(), services.Resolve<IErrorLoggingService>()));
        Container.RegisterPerRequest<IDownloadedActivityFileMetaData>(services =>
        {
            var files = new DownloadedActivityFileMetaData();
            files.InjectInterfaces(services.Resolve<IActivityDataObject>(), services.Resolve<IPlayerPrefsManager>(),
                services.Resolve<IStorageControllerCore>());
            return files;
        });
        Container.RegisterInstance<IEventManager>(new EventManager());
        Container.RegisterInstance<ITaskHelper>(new TaskHelper());
        Container.RegisterSingleton<IPlayerPrefsManager>(services =>
            new PlayerPrefsManager(services.Resolve<IUtils>(), services.Resolve<IMiscNativeSupport>()));
        // The client reads BundledContent.Installed when it is made, so a change of that property
        // reaches it only before the first Resolve.
        Container.RegisterSingleton<IVornHttpClient>(_ => new VornHttpClient());
        Container.RegisterRecord<IActivityDataObject, ActivityDataObject>();
        Container.RegisterRecord<IGameTemplateDataObject, GameTemplateDataObject>();
        Container.RegisterRecord<IVideoDataObject, VideoDataObject>();
        Container.RegisterRecord<IVimeoDataObject, VimeoDataObject>();
        Container.RegisterPerRequest<IThemeCustomizationDataObject>(services =>
            new ThemeCustomizationDataObject(services.Resolve<IMiscNativeSupport>(), services.Resolve<IUtils>()));
        Container.RegisterFactory<IDataObjectsFactory, DataObjectsFactory>();
        Container.RegisterSingleton<IHelperFactory>(services => new HelperFactory(services));
        Container.RegisterSingleton<IUtils>(services => new Utils(services.Resolve<IMiscNativeSupport>()));
        Container.RegisterSingleton<IDataManager>(_ => new DataManager());
        Container.RegisterSingleton<IStorageControllerCore>(services => new StorageControllerCore(
            services.Resolve<IHelperFactory>(), services.Resolve<IFileSystem>(), services.Resolve<IErrorLoggingService>()));
    }
}
