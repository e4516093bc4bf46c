/*
 * Tries out a catalogue entry by letting the app's own record classes read it. Require is the way
 * in: FindFault reads the entry and hands back whatever was thrown, FindLack asks the record what
 * it still needs, and FindCause looks for the key to blame. Every reading goes through Read, which
 * picks a creator by the entry's type from the table that the constructor fills. A refusal leaves
 * as a ContentException, which CatalogueBuild lists as a problem before it goes on with the next
 * entry.
 */
using System.Runtime.CompilerServices;
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.IoC;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace Zorla.Catalogue;

/// <summary>
/// Reads entries into the records of the app, which refuses a whole catalogue for one entry that it cannot read.
/// </summary>
sealed class EntryReader
{
    readonly Dictionary<string, Func<IActivityDataObject>> creators;

    public EntryReader()
    {
        var container = new Container();
        container.RegisterInstance<IApplicationCore>(new Services());
        container.RegisterRecord<IVimeoDataObject, VimeoDataObject>();
        ActivityKinds.Register(container);
        creators = ActivityKinds.Creators(container.Resolve<IZorlaDataObjectsFactory>());
        // Handed over as a method and not called here, so the container is asked again at each
        // Read. Add throws if Creators already holds this type.
        creators.Add(ActivityKinds.VideoType, container.Resolve<IVimeoDataObject>);
    }

    /// <summary>Refuses what the app could not read, or could not play.</summary>
    public void Require(JObject entry)
    {
        // The fault has to be ruled out first: FindLack reads the entry again and catches nothing
        // but InvalidOperationException.
        if (FindFault(entry) is not { } fault)
        {
            if (FindLack(entry) is { } lack)
                throw new ContentException($"it has no {lack}, so nobody could play it");
            return;
        }

        var reason = fault is ArgumentNullException ? "a picture or sound that belongs to it is missing" : fault.Message;
        throw new ContentException(FindCause(entry) is { } key
            ? $"the app cannot read its \"{key}\": {reason}"
            : $"the app cannot read it: {reason}");
    }

    IActivityDataObject Read(JObject entry)
    {
        var record = creators[entry.TextOf("__type")!]();
        record.InitializeWithJson(entry);
        return record;
    }

    string? FindLack(JObject entry)
    {
        try
        {
            return (Read(entry) as INeedsContent)?.Lacks;
        }
        catch (InvalidOperationException)
        {
            // The record cannot even be asked.
            return "files";
        }
    }

    /// <summary>
    /// Hands the exception back instead of throwing it, so that FindCause can take a failed reading
    /// as a plain "no" and try the next key.
    /// </summary>
    Exception? FindFault(JObject entry)
    {
        try
        {
            Read(entry);
            return null;
        }
        catch (Exception fault)
        {
            return fault;
        }
    }

    /// <summary>The key without which the entry could be read; none when it is one that is missing.</summary>
    string? FindCause(JObject entry) => entry.Properties().Select(property => property.Name).Where(key => key != "__type")
        .FirstOrDefault(key =>
        {
            // Each try starts from a full copy, so only one key is gone at a time. If just
            // "item_2" is unreadable, the reading succeeds without it and "item_2" is the answer;
            // with two unreadable keys no single removal helps, and the answer is null.
            var rest = (JObject)entry.DeepClone();
            rest.Remove(key);
            return FindFault(rest) is null;
        });

    /// <summary>What records ask for while they read.</summary>
    sealed class Services : IApplicationCore, IMiscNativeSupport
    {
        public Services() => Utils = new Utils(this);

        public IUtils Utils { get; }
        public IMiscNativeSupport MiscNativeSupport => this;

        public Platforms GetCurrentPlatform() => Platforms.Google;
        public Screen GetScreenInformation() => new(2048, 1152);
        public string GetPersistantDataPath() => "";
        public int GetQualityLevel() => 0;

        public IAnalyticsManager AnalyticsManager => throw Unknown();
        public IPlayerPrefsManager PlayerPrefsManager => throw Unknown();
        public IErrorLoggingService ErrorLoggingService => throw Unknown();
        public IStorageControllerCore StorageControllerCore => throw Unknown();
        public IVornHttpClient HttpClient => throw Unknown();
        public IDataObjectsFactory DataObjectsFactory => throw Unknown();
        public IDataManager DataManager => throw Unknown();
        public ITaskHelper TaskHelper => throw Unknown();
        public bool IsSceneLoadable(string sceneName) => throw Unknown();
        public string GetApplicationVersion() => throw Unknown();
        public int GetSceneCountInBuildSettings() => throw Unknown();
        public string GetScenePathByBuildIndex(int index) => throw Unknown();
        public InternetReachabilityStatus GetInternetReachabilityStatus() => throw Unknown();
        public bool IsCellularDataAccessAllowedByApp() => throw Unknown();
        public NetworkReachability GetCurrentNetworkConnection() => throw Unknown();
        public void SetPlayerPrefsString(string key, string value) => throw Unknown();
        public string GetPlayerPrefsString(string key) => throw Unknown();

        /// <summary>
        /// The compiler fills in the name of the calling member, so a record that touches
        /// HttpClient while it reads gets "A record cannot ask for HttpClient…", which FindFault
        /// catches and Require puts into its refusal.
        /// </summary>
        static NotSupportedException Unknown([CallerMemberName] string member = "") =>
            new($"A record cannot ask for {member} while it reads its entry.");
    }
}
