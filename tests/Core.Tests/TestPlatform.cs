/*
 * Runs the core services against a real folder, with replacements for the device, the error log
 * and analytics. The constructor builds the registry and the hub, initializes them and then
 * subscribes to the data manager, whose events Note collects. Load starts the data manager and
 * waits for the ending that Note recognises. An instance serves one load, because its completion
 * source stays completed afterwards. Dispose writes the preferences and deletes the folder, so a
 * next run that needs the files has to be used before the earlier one is disposed.
 */
using KVT.VornPlatform.Core.IoC;
using QUIB.Framework;

namespace KVT.VornPlatform.Core.Tests;

/// <summary>
/// The real services on a temporary folder and without an engine. Starting a second one on the folder of the first is
/// the next run of the app.
/// </summary>
sealed class TestPlatform : IDisposable
{
    /// <summary>
    /// Static, because BeginNewRun acts on the whole process while tests may build platforms on
    /// several threads.
    /// </summary>
    static readonly Lock startLock = new();
    static readonly TimeSpan patience = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Guarded by a lock on the list itself, in Note and in Events, so that a test can read while
    /// events still come in.
    /// </summary>
    readonly List<EventArgs> events = [];
    /// <summary>
    /// Without asynchronous continuations, the rest of Load could run inside the event call and
    /// then wait there for a flag that the same call has yet to set.
    /// </summary>
    readonly TaskCompletionSource loaded = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <param name="continues">The run before, whose files this one finds.</param>
    public TestPlatform(TestPlatform? continues = null, HttpMessageHandler? http = null, params string[] scenes)
        : this(FolderAfter(continues), http, scenes)
    {
    }

    public TestPlatform(string folder, HttpMessageHandler? http = null, params string[] scenes)
    {
        Folder = folder;
        Device = new(Folder, scenes);

        // BeginNewRun and the construction of the registry and hub belong together; a second
        // platform starting between them would mix the two runs.
        lock (startLock)
        {
            IoCRegistry.BeginNewRun();
            Hub = new(new Registry(Device, ErrorLog, http));
        }

        Hub.Initialize();
        // Load passes its address through BaseProdUrl, so the targeted environment has to be
        // Production.
        Hub.PlayerPrefsManager.SetScriptingSymbol("TARGETED_CMS", (int)TargetEnvironment.Production);
        // Subscribed before Load can start the data manager, so a load's first events are not
        // missed.
        DataManager.PreloadingApp += (_, args) => Note(args);
        DataManager.PreloadingActivity += (_, args) => Note(args);
        DataManager.ActivitiesParsed += (_, args) => Note(args);
        DataManager.ThemeCustomizationParsed += (_, args) => Note(args);
    }

    public string Folder { get; }
    public TestDevice Device { get; }
    public TestErrorLog ErrorLog { get; } = new();
    public Application Hub { get; }
    /// <summary>
    /// The cast gives tests the members of the concrete class and throws if the hub holds another
    /// implementation.
    /// </summary>
    public DataManager DataManager => (DataManager)Hub.DataManager;

    /// <summary>
    /// What the data manager has reported, without the steps of running downloads, such as "app Complete Server".
    /// </summary>
    public List<string> Events
    {
        get
        {
            // Builds a new list at each call; events that Describe turns into null drop out
            // through OfType.
            lock (events)
                return [.. events.Select(Describe).OfType<string>()];
        }
    }

    /// <summary>Loads the catalogue as the app does, and waits for the event that ends every load.</summary>
    public async Task<List<string>> Load(string baseUrl = BundledContent.BaseUrl)
    {
        // Has to be set before Initialize, which starts the load.
        DataManager.BaseProdUrl = baseUrl;
        var factory = Hub.Container.Resolve<IZorlaDataObjectsFactory>();
        DataManager.Initialize(ActivityKinds.Creators(factory), ["play", "watch", "create"]);
        // Throws a TimeoutException when no ending comes within the 60 seconds of patience.
        await loaded.Task.WaitAsync(patience);

        // The last thing a load does, just after the event.
        if (Events[^1] == "app Complete Server")
            SpinWait.SpinUntil(() => Hub.PlayerPrefsManager.IsFirstRunCompleted, patience);

        // Read anew, so it also holds events that came after the ending. Loads that ended
        // otherwise than with the server's copy skip the wait above.
        return Events;
    }

    public void Dispose()
    {
        // Written now, so that the preferences go into the folder before it is deleted and not
        // after.
        Device.Preferences.SaveNow();
        // What still came at a test's end may just be put there.
        SpinWait.SpinUntil(IsFolderGone, patience);
    }

    bool IsFolderGone()
    {
        // False makes SpinUntil ask again, for instance when a file was added during the deletion
        // or is still in use.
        try
        {
            Directory.Delete(Folder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            // A folder that is already gone raises DirectoryNotFoundException, which is an
            // IOException, and counts as success. That happens when two runs share a folder and
            // both are disposed.
            return !Directory.Exists(Folder);
        }
    }

    static string FolderAfter(TestPlatform? run)
    {
        // The earlier run's preferences must be on disk before the new store opens the same file;
        // this runs ahead of the main constructor's body. Without an earlier run a fresh temporary
        // folder is made.
        run?.Device.Preferences.SaveNow();
        return run?.Folder ?? Directory.CreateTempSubdirectory("zorla-").FullName;
    }

    void Note(EventArgs args)
    {
        // Added before the load is marked as ended, so that Load finds the ending among the
        // events.
        lock (events)
            events.Add(args);

        // A failed load from the server goes on with the copies on the device.
        if (args is PreloadingAppEventArgs and not PreloadingActivityEventArgs
            and ({ Status: PreLoadingStatus.Complete } or { Status: PreLoadingStatus.Error, Source: DataSource.Internal }))
        {
            // A second ending would make SetResult throw; here it changes nothing.
            loaded.TrySetResult();
        }
    }

    /// <summary>
    /// The arms are tried from the top, so a step in progress becomes null before the general app
    /// arm can name it.
    /// </summary>
    static string? Describe(EventArgs args) => args switch
    {
        PreloadingAppEventArgs { Status: PreLoadingStatus.InProgress } => null,
        PreloadingActivityEventArgs activity => $"activity {activity.EventId} {activity.Status}",
        PreloadingAppEventArgs app => $"app {app.Status} {app.Source}",
        DataParsedEventsArgs parsed => $"parsed {parsed.IsSuccessful} {parsed.DataSource}",
        _ => null,
    };

    sealed class Registry(TestDevice device, TestErrorLog errorLog, HttpMessageHandler? http) : IoCRegistry
    {
        /// <summary>
        /// The replacements are registered after the base class has made its own registrations.
        /// Without a handler no HTTP client is registered here and the base registrations stand.
        /// </summary>
        protected override void RegisterReferences()
        {
            ActivityKinds.Register(Container);
            base.RegisterReferences();
            Container.RegisterInstance<IMiscNativeSupport>(device);
            Container.RegisterInstance<IErrorLoggingService>(errorLog);
            Container.RegisterInstance<IAnalyticsManager>(new SilentAnalytics());

            if (http != null)
                Container.RegisterInstance<IVornHttpClient>(new VornHttpClient(http));
        }
    }
}

/// <summary>A desktop computer with a network, unless a test says otherwise.</summary>
sealed class TestDevice(string folder, string[] scenes) : IMiscNativeSupport
{
    /// <summary>
    /// Lies beside the "content" folder, both inside the run's folder, so a next run on that folder
    /// finds the two of them and Dispose removes them together.
    /// </summary>
    public PreferenceStore Preferences { get; } = new(Path.Combine(folder, "preferences.json"));
    /// <summary>
    /// This and the settable properties below are read at each call, so a test can change the
    /// device while the services run.
    /// </summary>
    public string Version { get; set; } = "1.0.0";
    public InternetReachabilityStatus Reachability { get; set; } = InternetReachabilityStatus.NetVerified;
    public NetworkReachability Connection { get; set; } = NetworkReachability.ReachableViaLocalAreaNetwork;
    public bool IsCellularDataAllowed { get; set; } = true;

    public Platforms GetCurrentPlatform() => Platforms.Google;
    public string GetApplicationVersion() => Version;
    public Screen GetScreenInformation() => new(2048, 1152);
    public int GetSceneCountInBuildSettings() => scenes.Length;
    /// <summary>
    /// For scenes ["play"], index 0 gives "Scenes/play.scene"; an index outside the array throws.
    /// </summary>
    public string GetScenePathByBuildIndex(int index) => $"Scenes/{scenes[index]}.scene";
    public InternetReachabilityStatus GetInternetReachabilityStatus() => Reachability;
    public bool IsCellularDataAccessAllowedByApp() => IsCellularDataAllowed;
    public NetworkReachability GetCurrentNetworkConnection() => Connection;
    public void SetPlayerPrefsString(string key, string value) => Preferences.SetString(key, value);
    public string GetPlayerPrefsString(string key) => Preferences.GetString(key);
    public string GetPersistantDataPath() => Path.Combine(folder, "content");
    public int GetQualityLevel() => 2;
}

sealed class TestErrorLog : IErrorLoggingService
{
    readonly List<string> reports = [];

    public List<string> Reports
    {
        // Returns a copy made under the lock, so a test can go through it while services still
        // report.
        get
        {
            lock (reports)
                return [.. reports];
        }
    }

    public void LogException(string exception, IReadOnlyList<string>? messages = null)
    {
        // Joins the parts into one line: "broken" with the messages "a" and "b" becomes "broken |
        // a | b". Null messages leave the exception text alone.
        lock (reports)
            reports.Add(string.Join(" | ", [exception, .. messages ?? []]));
    }
}

sealed class SilentAnalytics : IAnalyticsManager
{
    public void LogEvent(string eventName, AnalyticsEventType analyticsEventType) { }
    public void LogEvent(string eventName, Dictionary<string, string>? parameters, AnalyticsEventType analyticsEventType) { }
    public void LogEvent(AnalyticsEventMeta analyticsEvent) { }
    public void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType) { }
    public void StartTimedEvent(string eventName, AnalyticsEventType analyticsEventType) { }
    public void StartTimedEvent(string eventName, Dictionary<string, string>? parameters,
        AnalyticsEventType analyticsEventType)
    { }
    public void StartTimedEvent(AnalyticsEventMeta analyticsEvent) { }
    public void StopTimedEvent(string eventName) { }
    public void StopTimedEvent(string eventName, Dictionary<string, string>? parameters) { }
    public void StopTimedEvent(AnalyticsEventMeta analyticsEvent) { }
    /// <summary>
    /// Nothing is kept, so the answer is false even right after StartTimedEvent.
    /// </summary>
    public bool CheckIfTimedEventExists(string eventName) => false;
    public void Initialize(IAnalyticsService[]? analyticsServices) { }
}
