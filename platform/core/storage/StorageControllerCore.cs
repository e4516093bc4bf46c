/*
 * Downloads assets to paths derived from their addresses and keeps named JSON texts beside them.
 * GetAssetList filters out what is on the disk and sends the rest through DownloadAsset, which
 * shares one task per local path; Transfer runs that task and turns exceptions into responses,
 * while Fetch makes the requests and writes the file. UpdateIoCObjectReferences has to run before
 * anything else, since it supplies the data folder and the services. Downloads run on pool
 * threads, so transfers, DownloadAttempts and everythingDownloaded are each locked on themselves.
 */
using System.Text;

namespace KVT.VornPlatform.Core;

/// <summary>
/// The content on the disk of this device. This part fetches pictures and sounds and keeps the catalogue's copies.
/// </summary>
public sealed partial class StorageControllerCore : IStorageControllerCore
{
    const string OnFailureLogKey = "Asset failed to download";
    const string JsonFolder = "JSON";
    const int MaxSimultaneousDownloads = 4;
    const int ToleratedFailures = 3;
    const int RequestsPerAttempt = 3;
    const int DownloadsPerCollection = 15;

    readonly IHelperFactory iocFactory;
    readonly IFileSystem fileSystem;
    readonly IErrorLoggingService errorLoggingService;

    /// <summary>Files under way by their local path, so that none is written twice at once. Guarded by its own lock.</summary>
    readonly Dictionary<string, Task<DataResponse>> transfers = [];

    /// <summary>Guarded by its own lock, since files arrive on pool threads.</summary>
    readonly HashSet<string> everythingDownloaded = [];

    int listsUnderWay;
    bool hasToldOfFullDisk;
    /// <summary>
    /// These four stay null until UpdateIoCObjectReferences has run.
    /// </summary>
    IDataManager dataManager = null!;
    IPlayerPrefsManager playerPrefsManager = null!;
    IVornHttpClient httpClient = null!;
    IUtils utils = null!;

    public StorageControllerCore(IHelperFactory iocFactory, IFileSystem fileSystem, IErrorLoggingService errorLoggingService)
    {
        this.iocFactory = iocFactory
            ?? throw new ArgumentNullException(nameof(iocFactory), "The inversion of control helper factory is null.");
        this.fileSystem = fileSystem ?? throw new ArgumentNullException(nameof(fileSystem), "The File System object is null.");
        this.errorLoggingService = errorLoggingService
            ?? throw new ArgumentNullException(nameof(errorLoggingService), "The error logging service object is null.");
    }

    public event Action<string, bool>? AssetListReady;
    public event Action<string, float>? AssetListProgress;

    /// <summary>
    /// Read again before each attempt, so a change also reaches downloads already under way.
    /// </summary>
    public int MaxDownloadAttempts { get; set; } = 10;
    public Dictionary<string, int> DownloadAttempts { get; } = [];
    public Func<byte[], byte[]>? Fit { get; set; }
    public string LocalDataDirectoryPath { get; private set; } = "";
    public bool HasThumbnailsPreloadStarted { get; set; }

    public int ConcurrentConnections
    {
        get
        {
            // A list counts beside its files: one list with four files in transfer gives 5. It
            // therefore stays above 0 in the gaps between files.
            lock (transfers)
                return listsUnderWay + transfers.Count + videoDownloads.Count;
        }
    }

    public List<string> EverythingDownloaded
    {
        get
        {
            lock (everythingDownloaded)
                return [.. everythingDownloaded];
        }
        set
        {
            lock (everythingDownloaded)
            {
                // The values are copied into the existing set, because the set itself is the lock
                // and must not be replaced.
                everythingDownloaded.Clear();
                everythingDownloaded.UnionWith(value);
            }
        }
    }

    public void UpdateIoCObjectReferences(IApplicationCore applicationCore)
    {
        ArgumentNullException.ThrowIfNull(applicationCore);
        dataManager = applicationCore.DataManager
            ?? throw new ArgumentNullException("DataManager", "ActivityDataManager in Application is null.");
        LocalDataDirectoryPath = applicationCore.MiscNativeSupport?.GetPersistantDataPath()
            ?? throw new ArgumentNullException("MiscNativeSupport", "MiscNativeSupport in Application is null.");
        utils = applicationCore.Utils;
        playerPrefsManager = applicationCore.PlayerPrefsManager
            ?? throw new ArgumentNullException("PlayerPrefsManager", "PlayerPrefsManager in Application is null.");
        httpClient = applicationCore.HttpClient
            ?? throw new ArgumentNullException("HttpClient", "HttpClient in Application is null.");

        // Needs the data folder set above. It has to run before any transfer starts, since the
        // sweep cannot tell a leftover from a file that is still being written.
        DeleteUnfinishedFiles();
    }

    public string GetFullPath(string assetUrl)
    {
        if (assetUrl is null)
            throw new ArgumentNullException(nameof(assetUrl), "asset Url parameter is null");
        // The address's path is appended to the data folder: a path of /activity/12/a.png with the
        // query v=2 becomes activity/12/a.png below that folder.
        return FindLocalPath(assetUrl)
            ?? throw new ArgumentException($"\"{assetUrl}\" is no address of the web.", nameof(assetUrl));
    }

    public string? GetLocalJson(string jsonId)
    {
        string path = GetJsonPath(jsonId);
        // An empty file also gives null, since FileExists counts it as missing.
        return fileSystem.FileExists(path) ? fileSystem.ReadAllText(path) : null;
    }

    public void SaveLocalJson(string jsonId, string json) => WriteFile(GetJsonPath(jsonId), Encoding.UTF8.GetBytes(json));

    string GetJsonPath(string jsonId)
    {
        if (jsonId is null)
            throw new ArgumentNullException(nameof(jsonId), "jsonId parameter is null");
        if (!FileNames.IsSafe(jsonId))
            throw new ArgumentException($"\"{jsonId}\" cannot name a file.", nameof(jsonId));
        // The folder is protected from the start, so these texts survive DeletePersistentData and
        // do not count towards the size.
        return $"{LocalDataDirectoryPath}/{JsonFolder}/{jsonId}.txt";
    }

    public async Task<DataResponse> GetAssetList(IReadOnlyList<string> assetUrlList, string eventId)
    {
        if (assetUrlList is null)
            throw new ArgumentNullException(nameof(assetUrlList), "assetUrlList was null");

        // The caller's thread wakes once a frame, too seldom for thousands of small files, so it only hears of them.
        var caller = SynchronizationContext.Current;
        var reasons = new StringBuilder();
        int total = 0;
        int downloaded = 0;
        int failed = 0;

        // Raised before the work moves to the pool, so the list already counts while its addresses
        // are still being checked.
        listsUnderWay++;
        await Task.Run(async () =>
        {
            // Two addresses with one local path would await the same transfer and be counted
            // twice, so only the first is kept.
            var addresses = assetUrlList.DistinctBy(TransferKey).ToList();
            total = addresses.Count;
            var limit = new ParallelOptions { MaxDegreeOfParallelism = MaxSimultaneousDownloads };
            // Failed downloads come back as responses rather than exceptions, so one bad file does
            // not stop the others.
            await Parallel.ForEachAsync(addresses.Where(IsMissing), limit,
                async (address, _) => Account(await DownloadAsset(address)));
        });
        listsUnderWay--;

        if (eventId == AssetListEvents.Thumbnails)
            AssetListProgress.Raise("", 0);
        // The event and the result use different limits. With 2 failures listeners hear that files
        // are missing, yet the response is successful; with 4 it is an error.
        AssetListReady.Raise(eventId, failed > 0);
        return failed <= ToleratedFailures
            ? new DataResponse(ResponseType.Successful, "Successful download ")
            : new DataResponse(ResponseType.Error, "Error with asset downloads " + reasons);

        // A text that is no address counts as missing, so that it reaches DownloadAsset, fails
        // there and is included in the failures.
        bool IsMissing(string address) => FindLocalPath(address) is not { } path || !fileSystem.FileExists(path);

        void Account(DataResponse response)
        {
            // Up to four downloads of this list report at once; the lock guards the counters as
            // well as the text.
            lock (reasons)
            {
                // This includes the type None of an address without attempts left, which adds to
                // the count but brings no reason.
                if (response.ResponseType != ResponseType.Successful)
                {
                    failed++;
                    reasons.Append(response.Response);
                    return;
                }
                downloaded++;
                // The total includes files that were already here: of 10 addresses with 6 on the
                // device, the four arrivals give 0.1, 0.2, 0.3 and 0.4.
                Tell((float)downloaded / total);
                // Files arrive whole as byte arrays. The runtime may decline this request, and the
                // download does not wait for a collection.
                if (downloaded % DownloadsPerCollection == 0)
                    GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
            }
        }

        void Tell(float fraction)
        {
            // Without a context to post to, the handlers run on the pool thread while Account
            // still holds its lock. A posted call carries its own fraction, so later arrivals do
            // not alter it.
            if (caller is null)
                AssetListProgress.Raise(eventId, fraction);
            else
                caller.Post(_ => AssetListProgress.Raise(eventId, fraction), null);
        }
    }

    /// <summary>
    /// Does not look at the disk: an existing file is fetched again and replaced. Callers who ask
    /// for the same path meanwhile get the same task, with the address of the first.
    /// </summary>
    public Task<DataResponse> DownloadAsset(string assetUrl)
    {
        string key = TransferKey(assetUrl);
        lock (transfers)
        {
            // Task.Run keeps Transfer off this thread. Run directly, it could finish inside this
            // lock and remove its key before the assignment, leaving a finished task in the map
            // for good.
            if (!transfers.TryGetValue(key, out var transfer))
                transfers[key] = transfer = Task.Run(() => Transfer(assetUrl, key));
            return transfer;
        }
    }

    async Task<DataResponse> Transfer(string assetUrl, string key)
    {
        try
        {
            var response = await Fetch(assetUrl);
            // None, which Fetch returns when the attempts were already used up, passes without a
            // report.
            if (response.ResponseType == ResponseType.Error)
                ReportFailure(assetUrl, response.Response);
            return response;
        }
        catch (Exception error)
        {
            // Where nothing can be written, as on a full disk, what came with the app is used where it is installed.
            if (error is IOException or UnauthorizedAccessException
                && BundledContent.Installed.FindFile(new Uri(assetUrl)) is { } installed)
            {
                // Exchange returns the earlier value, so only the first transfer to get here
                // reports; the later ones find true and stay quiet.
                if (!Interlocked.Exchange(ref hasToldOfFullDisk, true))
                    ReportFailure(assetUrl, error.Message);
                return new DataResponse(ResponseType.Successful, installed);
            }
            ReportFailure(assetUrl, error.ToString());
            return new DataResponse(ResponseType.Error, error.Message);
        }
        finally
        {
            // Runs after success and failure alike, so the next request for this path starts a new
            // transfer.
            lock (transfers)
                transfers.Remove(key);
        }
    }

    /// <summary>An address that used up its attempts gets no request and no result until the next scene.</summary>
    async Task<DataResponse> Fetch(string assetUrl)
    {
        // Throws for a text that is no address, before any attempt is counted.
        string path = GetFullPath(assetUrl);
        int attempts;
        lock (DownloadAttempts)
            attempts = DownloadAttempts.GetValueOrDefault(assetUrl);

        var result = new DataResponse(ResponseType.None, "");
        // The count carries over from earlier calls: with a limit of 10 and 7 attempts noted, at
        // most 3 more follow.
        while (attempts < MaxDownloadAttempts && result.ResponseType != ResponseType.Successful)
        {
            var response = await httpClient.HttpsGetAsync(assetUrl, RequestsPerAttempt);
            // A file that is too large would be so again, so its attempts are used up at once,
            // which also bars later calls.
            attempts = response.IsTooLarge ? MaxDownloadAttempts : attempts + 1;
            if (response.ResponseType == ResponseType.Successful)
            {
                var content = response.ResponseInBytes!;
                // Without Fit, or if it returns null, the bytes are kept as they came.
                WriteFile(path, Fit?.Invoke(content) ?? content);
                NoteDownloaded(assetUrl);
                // The response carries the local path, not the content.
                result = new DataResponse(ResponseType.Successful, path);
            }
            else
                result = new DataResponse(response.ResponseType, "Downloaded asset encountered an error || " + response.Response);
        }

        // Successful attempts are counted too. An exception above skips this, so a failed write
        // does not use up an attempt.
        lock (DownloadAttempts)
            DownloadAttempts[assetUrl] = attempts;
        return result;
    }

    void NoteDownloaded(string assetUrl)
    {
        lock (everythingDownloaded)
            everythingDownloaded.Add(assetUrl);
    }

    void ReportFailure(string assetUrl, string reason) => errorLoggingService.LogException(OnFailureLogKey,
        ["Reporting failure to error reporting. url || " + assetUrl, "exception caught : " + reason]);

    /// <summary>Addresses that differ only in their host or query share a file.</summary>
    string TransferKey(string assetUrl) => FindLocalPath(assetUrl) ?? assetUrl ?? "";

    /// <summary>As <see cref="GetFullPath"/>, but none for a text that is no address.</summary>
    string? FindLocalPath(string assetUrl) =>
        WebAddress.Read(assetUrl) is { } address ? LocalDataDirectoryPath + address.AbsolutePath : null;

    void WriteFile(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = fileSystem.CreateFile(path);
        file.Content.Write(bytes);
        // Only this gives the file its name. If the write throws, disposing removes the unfinished
        // file and an earlier one stays as it was.
        file.Complete();
    }
}
