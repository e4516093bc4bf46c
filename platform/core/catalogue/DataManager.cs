/*
 * Starts a catalogue load in Initialize and carries it through RequestDataAsync, which waits for
 * the reachability check and then chooses between the service and the copies on the device. A
 * service load takes the theme first, then the activity lists, and tells its end through
 * PreloadingApp. Requests stay in answers by address, so that TakeOverWhatComesLate can pick up
 * those that missed their time limit. The flags hasGivenUpWaiting and isBehindTheGame change how
 * long later steps wait, and Initialize resets them. UpdateIoCObjectReferences has to run before
 * Initialize, because it fills in the services used here.
 */
using System.Diagnostics;

namespace KVT.VornPlatform.Core;

/// <summary>
/// The content catalogue. This part loads it from the content service, keeps what it loaded on the device, and goes
/// back to those copies when the service cannot be reached or sends something unusable.
/// </summary>
public sealed partial class DataManager : IDataManager
{
    public const string LocalVideosActivityDataJsonFileName = "downloadedVideosActivityData";

    const string FlatFileExtension = "json";
    const string OnFailureLogKey = "Failure to Update App";
    const int HttpAttempts = 3;
    /// <summary>
    /// At one poll a second, a load waits about 15 seconds at most before it goes on with whatever
    /// status there is.
    /// </summary>
    const int ReachabilityPolls = 15;

    /// <summary>The longest wait, in multiples of the patience: for a whole start, and for each list of the first one.</summary>
    const int LongestStart = 2;
    /// <summary>
    /// With the default patience of 4 seconds, a later start is limited to 2 * 4 = 8 seconds, and a
    /// list of the first start to 3 * 4 = 12.
    /// </summary>
    const int LongestFirstStart = 3;

    static readonly TimeSpan reachabilityPollInterval = TimeSpan.FromSeconds(1);
    static readonly string[] defaultCategories = ["Games", "Toys", "Videos"];

    readonly Lock listenerLock = new();

    IApplicationCore application = null!;
    IAnalyticsManager analyticsManager = null!;
    IPlayerPrefsManager playerPrefsManager = null!;
    IStorageControllerCore storageController = null!;
    IVornHttpClient httpClient = null!;
    IMiscNativeSupport miscNativeSupport = null!;
    IUtils utils = null!;
    IDataObjectsFactory dataObjectsFactory = null!;

    Dictionary<string, Func<IActivityDataObject>> creators = [];
    /// <summary>
    /// Keyed by bare file name. A new load gets a new dictionary, not a cleared one, so an earlier
    /// load still writing its copies goes on with its own.
    /// </summary>
    Dictionary<string, string> successfullyParsedJsons = [];
    bool isListeningToStorage;
    /// <summary>
    /// Counts the running BesideTheGame jobs; a plain flag would turn false when the first of two
    /// overlapping jobs ended.
    /// </summary>
    int reading;
    /// <summary>
    /// Once true, picture downloads are still started but no longer waited for.
    /// </summary>
    bool hasGivenUpWaiting;
    /// <summary>
    /// Once true, GetSoon waits for a list without a time limit, since the start no longer depends
    /// on it.
    /// </summary>
    bool isBehindTheGame;
    /// <summary>
    /// A Stopwatch timestamp, meaningful only through Stopwatch.GetElapsedTime.
    /// </summary>
    long waitingSince;

    /// <summary>The first start cannot do without its lists, so each gets the full time while the service is heard.</summary>
    long waitingForListSince;

    /// <summary>By address, until the load is over: a list that came too late for the start is still used.</summary>
    Dictionary<string, Task<HttpResponse>> answers = [];

    public event EventHandler<PreloadingAppEventArgs>? PreloadingApp;
    public event EventHandler<PreloadingActivityEventArgs>? PreloadingActivity;
    public event EventHandler<DataParsedEventsArgs>? ActivitiesParsed;
    public event EventHandler<DataParsedEventsArgs>? ThemeCustomizationParsed;
    public event Action? VideoDownloadComplete;

    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(4);

    public string TestOnlineJson { get; set; } = "";
    public string BaseProdUrl { get; set; } = "";
    public string BaseStageUrl { get; set; } = "";
    public string BaseDevUrl { get; set; } = "";
    public string BaseQueryUrl { get; set; } = "";
    public string AllCategoryFileName { get; set; } = "all";
    public string ThemeCustomizationFileName { get; set; } = "map_customization";
    public string VideoHostUrl { get; set; } = "";
    public DataQueryMode QueryMode { get; private set; }
    public bool IsFallingBackToInternalData { get; private set; }
    public bool IsReading => reading > 0;

    /// <summary>The load begun last. It ends when nothing more comes, long after the game can begin.</summary>
    public Task Loading { get; private set; } = Task.CompletedTask;

    /// <summary>The texts of the last load.</summary>
    public IReadOnlyDictionary<string, string> SuccessfullyParsedJsons => successfullyParsedJsons;

    /// <summary>The category files in loading order. While static files are loaded, the names have their extension.</summary>
    public List<string> CategoryFilterList { get; private set; } = [];

    /// <summary>
    /// The services are copied into fields, so one exchanged later in the application object is not
    /// seen until this runs again.
    /// </summary>
    public void UpdateIoCObjectReferences(IApplicationCore application)
    {
        this.application = application
            ?? throw new ArgumentNullException(nameof(application), "Application object passed to DataManager is null.");

        analyticsManager = application.AnalyticsManager;
        playerPrefsManager = application.PlayerPrefsManager;
        storageController = application.StorageControllerCore;
        httpClient = application.HttpClient;
        miscNativeSupport = application.MiscNativeSupport;
        utils = application.Utils;
        dataObjectsFactory = application.DataObjectsFactory;
    }

    public void Initialize(IReadOnlyDictionary<string, Func<IActivityDataObject>>? customActivityDataObjectsCreatorFuncs = null,
        IReadOnlyList<string>? appCustomCategories = null)
    {
        lock (listenerLock)
        {
            // Initialize runs again for each new load; a second subscription would deliver each
            // storage event twice.
            if (!isListeningToStorage)
            {
                storageController.AssetListReady += OnAssetListReady;
                storageController.AssetListProgress += OnAssetListProgress;
                isListeningToStorage = true;
                ReadDownloadedVideos();
            }
        }

        creators = new()
        {
            ["base_activity_data"] = dataObjectsFactory.GetNewActivityDataObject,
            ["base_game_template"] = dataObjectsFactory.GetNewGameTemplateDataObject,
        };

        foreach (var (type, create) in customActivityDataObjectsCreatorFuncs
            ?? new Dictionary<string, Func<IActivityDataObject>>())
        {
            // Thrown straight to the caller, before the load begins.
            if (create == null)
            {
                throw new ArgumentNullException(null, "[DataManager][Initialize] Null value not excepted as the "
                    + "creator/initializer func of IActivityDataObject type.");
            }

            // The built-in types are in already and TryAdd leaves them, so a custom creator for
            // "base_activity_data" is ignored without an error.
            creators.TryAdd(type, create);
        }

        // Null and an empty list both lead to the default categories.
        CategoryFilterList = [.. appCustomCategories is { Count: > 0 } ? appCustomCategories : defaultCategories];
        successfullyParsedJsons = [];
        // Left true by an earlier load, these would make the new one wait endlessly for lists and
        // not at all for pictures.
        hasGivenUpWaiting = isBehindTheGame = false;

        // The load runs on the caller until its first real wait. An offline first start gets as
        // far as its Error event before Initialize returns, so listeners have to subscribe
        // beforehand.
        Loading = RequestDataAsync();
    }

    /// <summary>Never fails: whatever happens, the listeners hear how the load has ended.</summary>
    async Task RequestDataAsync()
    {
        try
        {
            // PendingVerification and Mismatch keep the loop going; a status that is settled at
            // the first look costs no delay.
            for (var poll = 0; poll < ReachabilityPolls && !IsReachabilitySettled(); poll++)
                await Task.Delay(reachabilityPollInterval);

            // A verified connection is not enough: on mobile data without the app's permission the
            // load uses the copies, too.
            if (miscNativeSupport.MayUseNetwork())
            {
                SetupQueryUrls();
                await RetrieveDataFromServerAsync();
            }
            else
            {
                await RetrieveInternalDataAsync();
            }
        }
        catch (Exception error)
        {
            ReportDataRetrievalFailure("Start of the load", OnFailureLogKey, error.Message);
            PreloadingApp.Raise(this, new(0, PreLoadingStatus.Error, DataSource.Internal));
        }
    }

    bool IsReachabilitySettled() => miscNativeSupport.GetInternetReachabilityStatus()
        is InternetReachabilityStatus.Offline or InternetReachabilityStatus.Error or InternetReachabilityStatus.NetVerified;

    /// <summary>
    /// Production and unknown flag values both lead to the production address with static files.
    /// </summary>
    void SetupQueryUrls()
    {
        (BaseQueryUrl, QueryMode) = (TargetEnvironment)playerPrefsManager.GetScriptingSymbolAsInt("TARGETED_CMS") switch
        {
            TargetEnvironment.Stage => (BaseStageUrl, DataQueryMode.Flat),
            TargetEnvironment.Dev => (BaseDevUrl, DataQueryMode.Cms),
            _ => (BaseProdUrl, DataQueryMode.Flat),
        };

        if (playerPrefsManager.GetScriptingSymbolAsBool("MAGIC_MODE"))
        {
            // An override changes the address but keeps the query mode, except that the
            // development address switches to Cms. A Stage build pointed at the production address
            // therefore stays Flat.
            var overridingUrl = playerPrefsManager.GetString("override_cms_url");
            if (!string.IsNullOrWhiteSpace(overridingUrl))
                BaseQueryUrl = overridingUrl;

            if (BaseQueryUrl == BaseDevUrl)
                QueryMode = DataQueryMode.Cms;
        }

        // Names that still carry ".json" from an earlier load are left as they are, so repeated
        // loads do not pile up extensions.
        if (QueryMode == DataQueryMode.Flat)
            RenameFiles(WithExtension);
    }

    async Task RetrieveDataFromServerAsync()
    {
        // A listener may begin another load, which replaces answers. Holding on to this load's
        // dictionary makes sure that the final Clear empties this one and not the newer one.
        var own = answers = [];
        waitingSince = waitingForListSince = Stopwatch.GetTimestamp();
        await LoadThemeAsync();
        var isLoaded = await LoadActivitiesAsync();
        // Before anybody hears how it ended, and tries again.
        hasGivenUpWaiting = isBehindTheGame = true;
        // A service that is only slow leads to the copies without the failure events and with
        // IsFallingBackToInternalData unchanged; otherwise a failed load goes through both.
        if (isLoaded)
            EndLoad();
        else if (IsOnlySlow)
            await RetrieveInternalDataAsync();
        else
            await DataRetrievalFailedAfterEffectsAsync();

        await TakeOverWhatComesLate(isLoaded);
        own.Clear();
    }

    /// <summary>
    /// Runs after the end of the start was announced. With isBehindTheGame set, the repeated load
    /// steps find their pending requests in answers and wait for them as long as they take.
    /// </summary>
    async Task TakeOverWhatComesLate(bool isLoaded)
    {
        if (answers.Values.All(answer => answer.IsCompleted))
            return;
        // A failed start has stripped the extensions, but the keys in answers contain them.
        // Without this, GetSoon would look for "all" instead of "all.json", miss the pending
        // request and send a new one.
        if (QueryMode == DataQueryMode.Flat)
            RenameFiles(WithExtension);
        // A theme that was answered in time has been dealt with already; only a pending one is
        // loaded again.
        if (answers.TryGetValue(BaseQueryUrl + ThemeCustomizationFileName, out var theme) && !theme.IsCompleted)
            await LoadThemeAsync();
        // Activities that loaded in time are not read a second time.
        if (isLoaded || !await LoadActivitiesAsync())
            return;
        IsFallingBackToInternalData = false;
        // The very first start had nothing to go on with until now.
        if (!playerPrefsManager.IsFirstRunCompleted)
            EndLoad();
    }

    /// <summary>
    /// From here on IsFirstRunCompleted shortens the waiting and lets later loads use the copies.
    /// </summary>
    void EndLoad()
    {
        PreloadingApp.Raise(this, new(0, PreLoadingStatus.Complete, DataSource.Server));
        playerPrefsManager.IsFirstRunCompleted = true;
    }

    /// <summary>
    /// A theme error is reported but does not stop the load, and the event is raised in either
    /// case.
    /// </summary>
    async Task LoadThemeAsync()
    {
        var theme = await ErrorsAsOutcome(RetrieveThemeDataFromServerAsync);
        if (theme.ResponseType == ResponseType.Error)
            ReportDataRetrievalFailure("Theme Data", OnFailureLogKey, theme.Response);

        ThemeCustomizationParsed.Raise(this, new(true, DataSource.Server));
    }

    /// <summary>
    /// False means that the caller has to turn to the copies. The event comes before the copies are
    /// written, so listeners do not wait for the disk.
    /// </summary>
    async Task<bool> LoadActivitiesAsync()
    {
        var activities = await ErrorsAsOutcome(RetrieveActivityUpdateFromServerAsync);
        if (activities.ResponseType == ResponseType.Error)
        {
            ReportDataRetrievalFailure("Activities", OnFailureLogKey, activities.Response);
            return false;
        }

        ActivitiesParsed.Raise(this, new(true, DataSource.Server));
        // Taken before the wait, because Initialize may replace the field meanwhile. It also holds
        // the theme's text, which is thus written only after the activities have loaded.
        var texts = successfullyParsedJsons;
        await BesideTheGame(() => KeepParsedJsons(texts));
        return true;
    }

    /// <summary>Something still comes, so the service is there and its games can be had.</summary>
    bool IsOnlySlow => httpClient.Silence < Patience && answers.Values.Any(answer => !answer.IsCompleted);

    /// <summary>
    /// Two limits apply: with the default patience and LongestStart, either 4 seconds of silence or
    /// 8 seconds since the load began.
    /// </summary>
    bool IsPatienceOver(int longest) => httpClient.Silence > Patience || IsLate(waitingSince, longest);

    bool IsLate(long since, int longest) => Stopwatch.GetElapsedTime(since) > longest * Patience;

    /// <summary>A list is not waited for long when there is a copy on the device, or when nobody needs it to play.</summary>
    async Task<HttpResponse> GetSoon(string url, bool isNeeded = true)
    {
        if (!answers.TryGetValue(url, out var answer))
        {
            // The clock restarts for a new request only while the service is heard. In a silence
            // it runs on, so several unanswered lists share the 12 seconds of the first start
            // instead of taking 12 each.
            if (httpClient.Silence < Patience)
                waitingForListSince = Stopwatch.GetTimestamp();
            // Stored before any waiting, so that a request given up below can still be found under
            // its address.
            answers[url] = answer = httpClient.HttpsGetAsync(url, HttpAttempts);
        }
        // The theme passes isNeeded as false and so gets the shorter limits even on the first
        // start.
        var canGoOn = playerPrefsManager.IsFirstRunCompleted || !isNeeded;
        while (!answer.IsCompleted && !isBehindTheGame)
        {
            // Only the waiting ends here; the request itself goes on and stays in answers.
            if (canGoOn ? IsPatienceOver(LongestStart) : IsLate(waitingForListSince, LongestFirstStart))
                return new(ResponseType.Error, $"There was no answer in time for Url:: {url}", null);
            // Wakes every half second with the default patience, to check the limits although no
            // answer has come.
            await Task.WhenAny(answer, Task.Delay(Patience / 8));
        }
        // A failed request throws here; the load steps that call this run inside ErrorsAsOutcome.
        return await answer;
    }

    /// <summary>Pictures that take their time hold up nobody: the rest comes behind the game.</summary>
    async Task<DataResponse> AsLongAsSomethingComes(Func<Task<DataResponse>> fetch)
    {
        var longest = playerPrefsManager.IsFirstRunCompleted ? LongestStart : LongestFirstStart;
        // Started before the flag is looked at, so the download runs even when nobody waits for
        // it.
        var all = fetch();
        while (!all.IsCompleted && !hasGivenUpWaiting)
        {
            await Task.WhenAny(all, Task.Delay(Patience / 8));
            // The flag outlives this call. If theme pictures are still coming 8 seconds into a
            // later start, the thumbnails afterwards are started but not waited for.
            hasGivenUpWaiting = !all.IsCompleted && IsPatienceOver(longest);
        }
        // An unfinished download counts as a success, so it is not reported as an error.
        return all.IsCompleted ? await all : new(ResponseType.Successful, "The rest is on its way");
    }

    /// <summary>No outcome when the service has no theme.</summary>
    async Task<DataResponse> RetrieveThemeDataFromServerAsync()
    {
        var http = await GetSoon(BaseQueryUrl + ThemeCustomizationFileName, isNeeded: false);
        // A failed or late request ends without an error outcome and is not reported; a late one
        // is still taken over from answers.
        if (http.ResponseType != ResponseType.Successful)
            return default;

        if (http.Response.IsEmptyJson())
            return new(ResponseType.Error, $"{ThemeCustomizationFileName} is no list: {http.Response}");

        if (!ParseThemeData(http.Response))
            return new(ResponseType.Error, $"{ThemeCustomizationFileName} cannot be used: {unusable}");

        // Noted before the pictures are fetched, so a failed picture does not cost the device its
        // copy of the list.
        TryAddingSuccessfullyParsedJsonToDictionary(ThemeCustomizationFileName, http.Response);

        if (ThemeCustomizationDataObjects.Count == 0)
            return default;

        var pictures = await AsLongAsSomethingComes(PreloadThemeCustomizationDataAsync);
        return pictures.ResponseType == ResponseType.Error
            ? new(ResponseType.Error, $"Failed to download all the files with reason {pictures.Response}.")
            : default;
    }

    /// <summary>
    /// The last category with an outcome decides: a failed one is forgiven when a later one succeeds, and its copy serves.
    /// </summary>
    async Task<DataResponse> RetrieveActivityUpdateFromServerAsync()
    {
        var fileName = ActivitiesFileName();
        var address = BaseQueryUrl + fileName;
        var http = await GetSoon(address);

        if (http.ResponseType == ResponseType.Error)
            return new(ResponseType.Error, $"HTTP request failed for {address} with error: {http.Response}.");

        if (await BesideTheGame(() => http.Response.IsEmptyJson()))
            return new(ResponseType.Error, $"{fileName} is no list: {http.Response}");

        // The full list is read before the categories; if it is unusable, no category is
        // requested.
        if (!await BesideTheGame(() => ParseAllActivities(http.Response)))
            return new(ResponseType.Error, $"{fileName} cannot be used: {unusable}");

        DataResponse outcome = default;
        List<string> failed = [];

        // Loops over a copy, because the list is public and may change or be replaced during the
        // waits.
        foreach (var categoryName in CategoryFilterList.ToList())
        {
            var category = await ErrorsAsOutcome(() => GetFilteredActivityListBasedOnCategoryAsync(categoryName));

            if (category.ResponseType == ResponseType.Error)
            {
                failed.Add(category.Response);
                // At once: lists may come late, behind galleries that are open already.
                if (playerPrefsManager.IsFirstRunCompleted)
                    ReadKept(categoryName, text => ParseFilteredActivities(BareName(categoryName), text));
            }
            // If Games fails, Toys succeeds and Videos gives None, the outcome is the success of
            // Toys. If Videos fails instead, the whole load fails.
            if (category.ResponseType != ResponseType.None)
                outcome = category;
        }

        // Also leaves when each category gave None; then no thumbnails are fetched and the full
        // list is not noted for keeping.
        if (outcome.ResponseType != ResponseType.Successful)
            return outcome;

        // Reported only when the load succeeds as a whole; otherwise LoadActivitiesAsync reports
        // the deciding error.
        failed.ForEach(reason => ReportDataRetrievalFailure("Category", OnFailureLogKey, reason));

        // Only now, so that no list waits for pictures. A game can be played without its picture, too.
        var thumbnails = await ErrorsAsOutcome(() => AsLongAsSomethingComes(PreloadAllThumbnailsAsync));
        if (thumbnails.ResponseType == ResponseType.Error)
            ReportDataRetrievalFailure("Thumbnails", OnFailureLogKey, thumbnails.Response);

        // Kept under the name of the full list even when the editor loaded a test list, since the
        // copies are read by that name.
        TryAddingSuccessfullyParsedJsonToDictionary(AllCategoryFileName, http.Response);
        return outcome;
    }

    string ActivitiesFileName()
    {
        if (!playerPrefsManager.GetScriptingSymbolAsBool("RUNNING_IN_EDITOR"))
            return AllCategoryFileName;

        // In the editor the extension is added in either query mode: a TestOnlineJson of "draft"
        // asks for "draft.json".
        return WithExtension(string.IsNullOrWhiteSpace(TestOnlineJson) ? AllCategoryFileName : TestOnlineJson);
    }

    async Task<DataResponse> GetFilteredActivityListBasedOnCategoryAsync(string categoryName)
    {
        var http = await GetSoon(BaseQueryUrl + categoryName);
        // None is passed on as no outcome, so this category neither fails the load nor makes it
        // succeed.
        if (http.ResponseType == ResponseType.None)
            return default;

        if (http.ResponseType == ResponseType.Error)
            return new(ResponseType.Error, http.Response);

        // Activities are filed under the bare name, so "Toys.json" from static files and "Toys"
        // from the query interface mean the same category.
        if (!ParseFilteredActivities(BareName(categoryName), http.Response))
            return new(ResponseType.Error, $"{categoryName} cannot be used: {unusable}");

        TryAddingSuccessfullyParsedJsonToDictionary(categoryName, http.Response);
        return new(ResponseType.Successful, "");
    }

    async Task DataRetrievalFailedAfterEffectsAsync()
    {
        ActivitiesParsed.Raise(this, new(false, DataSource.Server));
        ThemeCustomizationParsed.Raise(this, new(false, DataSource.Server));
        // Callers now see bare category names; TakeOverWhatComesLate puts the extensions back for
        // requests still pending.
        RemoveJsonExtensionFromFilters();
        IsFallingBackToInternalData = true;

        // A later start thus hears an Error from the server and then the result of the copies. A
        // first start hears only the Error raised by RetrieveInternalDataAsync.
        if (playerPrefsManager.IsFirstRunCompleted)
            PreloadingApp.Raise(this, new(0, PreLoadingStatus.Error, DataSource.Server));

        await RetrieveInternalDataAsync();
    }

    async Task RetrieveInternalDataAsync()
    {
        // Before the first completed run there are no copies to rely on, so the load ends here
        // with an Error.
        if (!playerPrefsManager.IsFirstRunCompleted)
        {
            PreloadingApp.Raise(this, new(0, PreLoadingStatus.Error, DataSource.Internal));
            return;
        }

        // A missing theme copy counts as read, because the app can do without a theme; only a
        // damaged one is reported.
        ReadKept(ThemeCustomizationFileName, text => string.IsNullOrWhiteSpace(text) || ParseThemeData(text));
        ThemeCustomizationParsed.Raise(this, new(true, DataSource.Internal));

        // Unlike the theme, the catalogue is required: a missing copy gives false and turns the
        // final status into Error.
        var isCatalogueRead = await BesideTheGame(
            () => ReadKept(AllCategoryFileName, text => text != null && ParseAllActivities(text)));

        // A category copy that fails is reported by ReadKept but does not change the final status.
        foreach (var categoryName in CategoryFilterList)
            ReadKept(categoryName, text => ParseFilteredActivities(BareName(categoryName), text));

        ActivitiesParsed.Raise(this, new(isCatalogueRead, DataSource.Internal));
        var status = isCatalogueRead ? PreLoadingStatus.Complete : PreLoadingStatus.Error;
        PreloadingApp.Raise(this, new(0, status, DataSource.Internal));
    }

    /// <summary>A list of thousands of activities takes seconds to read, in which a child wants to see something move.</summary>
    async Task BesideTheGame(Action work)
    {
        // Raised before the work is handed to the thread pool, so IsReading is true as soon as the
        // caller gets control back; the finally block lowers it even when the work throws.
        reading++;
        try
        {
            await Task.Run(work);
        }
        finally
        {
            reading--;
        }
    }

    async Task<bool> BesideTheGame(Func<bool> work)
    {
        var outcome = false;
        // The braces matter: they make this lambda an Action. As a bare expression it would also
        // fit Func<bool>, which the compiler prefers, and the method would call itself without
        // end.
        await BesideTheGame(() => { outcome = work(); });
        return outcome;
    }

    /// <summary>Reads one of the copies on the device. A missing or damaged one is reported and harms nothing else.</summary>
    bool ReadKept(string fileName, Func<string?, bool> parse)
    {
        var reason = "the copy is missing";
        // Cleared first, so that a reason left by an earlier parse is not reported for this copy.
        unusable = null;

        try
        {
            if (parse(storageController.GetLocalJson(BareName(fileName))))
                return true;
            reason = unusable ?? reason;
        }
        catch (Exception error)
        {
            reason = error.Message;
        }

        ReportDataRetrievalFailure("Copy of " + BareName(fileName), OnFailureLogKey, reason);
        return false;
    }

    /// <summary>A copy that cannot be written, as on a full disk, is only missed on a day without network.</summary>
    void KeepParsedJsons(Dictionary<string, string> texts)
    {
        foreach (var (name, text) in texts)
        {
            // Caught for each file, so one failed write does not keep the others from being saved.
            try
            {
                storageController.SaveLocalJson(name, text);
            }
            catch (Exception error)
            {
                ReportDataRetrievalFailure("Copy of " + name, OnFailureLogKey, error.Message);
            }
        }
    }

    /// <summary>
    /// The first text under a name wins. The bare name makes a copy from "all.json" readable as
    /// "all" in either query mode.
    /// </summary>
    void TryAddingSuccessfullyParsedJsonToDictionary(string fileName, string text) =>
        successfullyParsedJsons.TryAdd(BareName(fileName), text);

    void RemoveJsonExtensionFromFilters() => RenameFiles(BareName);

    /// <summary>
    /// Builds a new category list instead of changing the old one, so whoever is going through the
    /// old one is not disturbed.
    /// </summary>
    void RenameFiles(Func<string, string> rename)
    {
        CategoryFilterList = CategoryFilterList.ConvertAll(name => rename(name));
        AllCategoryFileName = rename(AllCategoryFileName);
        ThemeCustomizationFileName = rename(ThemeCustomizationFileName);
    }

    /// <summary>
    /// Anything after a dot counts as an extension: a category called "Toys.v2" would get no
    /// ".json", and BareName would cut it to "Toys". File names therefore must not contain dots of
    /// their own.
    /// </summary>
    static string WithExtension(string fileName) =>
        Path.HasExtension(fileName) ? fileName : fileName + "." + FlatFileExtension;

    static string BareName(string fileName) => Path.ChangeExtension(fileName, null);

    /// <summary>
    /// Turns an exception into an Error outcome, so a failing step can be reported and forgiven
    /// like a failed request instead of ending the whole load.
    /// </summary>
    static async Task<DataResponse> ErrorsAsOutcome(Func<Task<DataResponse>> step)
    {
        try
        {
            return await step();
        }
        catch (Exception error)
        {
            return new(ResponseType.Error, error.Message);
        }
    }

    /// <summary>
    /// The fixed reason is what gets logged as the message; the stage and the shortened error text
    /// go along as details.
    /// </summary>
    void ReportDataRetrievalFailure(string failureStage, string reason, string exception) =>
        application.ErrorLoggingService.LogException(reason, [failureStage, "exception caught: " + exception.Shorten()]);
}
