/*
 * Fans events, user properties and timed events out to a set of services, and drives their start
 * and shutdown. Initialize subscribes to the broadcaster; once enough distinct services have
 * reported, StartAnalyticsService starts them, sets _hasAnalyticsServicesInitialized and replays
 * the queue. Logging, property and timed-start calls first ask IsPutOff, then check their input,
 * then normalise names. A timed event is held in _timedEventParameters from start to stop, and
 * goes out as one ordinary event with a duration.
 */
using System.Text.RegularExpressions;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Sends every event to all analytics services. Until each of them has said whether it is ready, calls wait in a queue,
/// and are then made in the same order.
/// </summary>
public sealed partial class AnalyticsManager : IAnalyticsManager
{
    const string BadData = "bad_data";
    const string Underscore = "_";
    const int MaxStringLength = 100;
    const string Duration = "duration";
    const string F2StringFormat = "F2";
    const string ENVIRONMENT = "environment";
    const string APP_BUNDLE_VERSION = "app_bundle_version";

    /// <summary>
    /// A set, so that a service reporting twice counts once. Its size is compared with the number
    /// of services, so each of them has to report a different value.
    /// </summary>
    readonly HashSet<AvailableAnalyticServices> _initiatedServices = [];
    readonly Queue<Action> _analyticsQueue = [];
    /// <summary>
    /// Keyed by the normalised name, so "Level 1" and "level-1" are the same timed event.
    /// </summary>
    readonly Dictionary<string, CachedTimedEventParameters> _timedEventParameters = [];
    IAnalyticsService[] _analyticsServices = [];
    bool _hasAnalyticsServicesInitialized;

    /// <summary>The start time is game time in seconds.</summary>
    readonly record struct CachedTimedEventParameters(
        Dictionary<string, string> TimedEventParameters, double StartTime, AnalyticsEventType AnalyticsEventType);

    /// <summary>
    /// Null counts as an empty list. With no services, or no broadcaster, nothing is subscribed and
    /// StartAnalyticsService is not reached.
    /// </summary>
    public void Initialize(IAnalyticsService[]? analyticsServices)
    {
        _analyticsServices = analyticsServices ?? [];
        if (_analyticsServices.Length == 0 || AnalyticServicesEventsBroadcaster.Instance is not { } broadcaster)
            return;
        broadcaster.AnalyticServiceInitiated.AddListener(OnAnalyticServiceInitiatedEventListener);
        broadcaster.AnalyticServicesStarted.AddListener(SetAnalyticsEnvironment);
        broadcaster.AnalyticServicesStopped.AddListener(ShutdownAnalyticsService);
    }

    public void LogEvent(string eventName, AnalyticsEventType analyticsEventType)
    {
        // IsPutOff has to come first: a waiting call is checked only when it is replayed, through
        // this same method.
        if (IsPutOff(() => LogEvent(eventName, analyticsEventType))
            || IsRefused(eventName, "[LogEvent] : Cannot log Analytics Event."))
            return;
        foreach (var service in _analyticsServices)
            service.LogEvent(ReplaceSpaceWithUnderScore(eventName), analyticsEventType);
    }

    public void LogEvent(string eventName, Dictionary<string, string>? parameters, AnalyticsEventType analyticsEventType) =>
        LogEvent(new AnalyticsEventMeta(eventName, parameters, analyticsEventType));

    public void LogEvent(AnalyticsEventMeta analyticsEvent)
    {
        if (IsPutOff(() => LogEvent(analyticsEvent))
            || IsRefused(analyticsEvent.EventName, "[LogEvent] : Cannot log Analytic Event."))
            return;
        // The copy leaves the caller's event as it was, and each service gets the same normalised
        // name and parameters.
        var sent = analyticsEvent with
        {
            EventName = ReplaceSpaceWithUnderScore(analyticsEvent.EventName),
            Parameters = Normalise(analyticsEvent.Parameters),
        };
        foreach (var service in _analyticsServices)
            service.LogEvent(sent);
    }

    public void SetUserProperty(string propertyName, string propertyValue, AnalyticsEventType analyticsEventType)
    {
        if (IsPutOff(() => SetUserProperty(propertyName, propertyValue, analyticsEventType)))
            return;
        if (string.IsNullOrWhiteSpace(propertyName) || string.IsNullOrWhiteSpace(propertyValue))
        {
            Log.Error("[AnalyticsManager] [SetUserProperty] : Invalid data! Cannot update User property. "
                + "Please check if user property name/value is not empty.");
            return;
        }
        // Only the name is normalised; the value goes out as given, with its capitals, spaces and
        // full length.
        foreach (var service in _analyticsServices)
            service.SetUserProperty(ReplaceSpaceWithUnderScore(propertyName), propertyValue, analyticsEventType);
    }

    public void StartTimedEvent(string eventName, AnalyticsEventType analyticsEventType) =>
        StartTimedEvent(new AnalyticsEventMeta(eventName, null, analyticsEventType));

    public void StartTimedEvent(
        string eventName, Dictionary<string, string>? parameters, AnalyticsEventType analyticsEventType) =>
        StartTimedEvent(new AnalyticsEventMeta(eventName, parameters, analyticsEventType));

    public void StartTimedEvent(AnalyticsEventMeta analyticsEvent)
    {
        if (IsPutOff(() => StartTimedEvent(analyticsEvent))
            || IsRefused(analyticsEvent.EventName, "[StartTimedEvent] : Cannot start Timed based Analytics Event."))
            return;
        // Sends nothing yet. Starting the same name again replaces the entry and restarts its
        // clock. For a call that waited in the queue, Game.Time is read at the replay, so the wait
        // is not part of the duration.
        _timedEventParameters[ReplaceSpaceWithUnderScore(analyticsEvent.EventName)] =
            new(Normalise(analyticsEvent.Parameters), Game.Time, analyticsEvent.EventCategory);
    }

    public void StopTimedEvent(string eventName) => StopTimedEvent(eventName, null);

    public void StopTimedEvent(string eventName, Dictionary<string, string>? parameters) =>
        StopTimedEvent(new AnalyticsEventMeta(eventName, parameters, AnalyticsEventType.GameActivity));

    /// <summary>Sends the event with how long it took. Before the services have started this does nothing.</summary>
    public void StopTimedEvent(AnalyticsEventMeta analyticsEvent)
    {
        if (!_hasAnalyticsServicesInitialized
            || IsRefused(analyticsEvent.EventName, "[StopTimedEvent] : Cannot Stop Timed based Analytics Event."))
            return;
        string name = ReplaceSpaceWithUnderScore(analyticsEvent.EventName);
        // Removing the entry ends the timing, so a second stop finds none. An event without a
        // start goes out as a plain one, with its own category and no duration.
        if (!_timedEventParameters.Remove(name, out var begun))
        {
            LogEvent(analyticsEvent with { EventName = name });
            return;
        }
        var parameters = begun.TimedEventParameters;
        // Parameters given at the stop win over those from the start. Writing into the stored
        // dictionary is harmless to the caller, because Normalise built it anew.
        foreach (var (key, value) in Normalise(analyticsEvent.Parameters))
            parameters[key] = value;
        // Set last, so it replaces a "duration" that the caller passed. A start at 10 and a stop
        // at 22.5 give "12.50", which LogEvent leaves unchanged because dots and commas survive
        // normalising. The category is the one from the start.
        parameters[Duration] = (Game.Time - begun.StartTime).ToString(F2StringFormat);
        LogEvent(name, parameters, begun.AnalyticsEventType);
    }

    /// <summary>
    /// Blank names give false here, before normalising could turn them into "bad_data". A start
    /// still waiting in the queue is not found.
    /// </summary>
    public bool CheckIfTimedEventExists(string eventName) =>
        !string.IsNullOrWhiteSpace(eventName) && _timedEventParameters.ContainsKey(ReplaceSpaceWithUnderScore(eventName));

    /// <summary>
    /// Returns true when the call was queued, and the caller must then return without doing its
    /// work.
    /// </summary>
    bool IsPutOff(Action call)
    {
        if (!_hasAnalyticsServicesInitialized)
            _analyticsQueue.Enqueue(call);
        return !_hasAnalyticsServicesInitialized;
    }

    bool IsRefused(string eventName, string message)
    {
        bool isRefused = _analyticsServices.Length == 0 || string.IsNullOrWhiteSpace(eventName);
        if (isRefused)
            Log.Error("[AnalyticsManager] " + message);
        return isRefused;
    }

    void OnAnalyticServiceInitiatedEventListener(AvailableAnalyticServices service)
    {
        if (_initiatedServices.Add(service) && _initiatedServices.Count == _analyticsServices.Length)
            StartAnalyticsService();
    }

    void StartAnalyticsService()
    {
        var broadcaster = AnalyticServicesEventsBroadcaster.Instance!;
        broadcaster.AnalyticServiceInitiated.RemoveListener(OnAnalyticServiceInitiatedEventListener);
        foreach (var service in _analyticsServices)
            service.StartAnalyticsService();
        // Must be set before the two steps below. The listener SetAnalyticsEnvironment then sends
        // its properties at once, ahead of the queued calls; and a replayed call would otherwise
        // queue itself again, so that the loop never ended.
        _hasAnalyticsServicesInitialized = true;

        broadcaster.AnalyticServicesStarted.Invoke(SetAnalyticsEventArgs());
        while (_analyticsQueue.TryDequeue(out var call))
            call();
    }

    AnalyticServicesEventsArgs SetAnalyticsEventArgs()
    {
        var args = new AnalyticServicesEventsArgs();
        foreach (var service in _analyticsServices)
        {
            // Has to precede the two reads, since a service may fill in its type only here, as
            // LocalAnalyticsService does. Type and id are added in the same order for each
            // service.
            service.SetAnalyticServiceTypeAndIds();
            args.AvailableAnalyticServicesTypes.Add(service.AvailableAnalyticServiceType);
            args.AvailableAnalyticServicesId.Add(service.AnalyticServiceId);
        }
        return args;
    }

    void SetAnalyticsEnvironment(AnalyticServicesEventsArgs? eventArgs)
    {
        int target = AppController.Instance!.PlayerPrefsManager.GetScriptingSymbolAsInt("TARGETED_CMS");
        // An unlisted number is sent as its own text, so 7 gives "7".
        string environment = target switch { 0 => "dev", 1 => "staging", 2 => "prod", _ => target.ToString() };
        SetUserProperty(ENVIRONMENT, environment, AnalyticsEventType.GameActivity);
        SetUserProperty(
            APP_BUNDLE_VERSION, ApplicationVersion.GetApplicationBundleVersionCode(), AnalyticsEventType.GameActivity);
    }

    void ShutdownAnalyticsService(AnalyticServicesEventsArgs? args)
    {
        var broadcaster = AnalyticServicesEventsBroadcaster.Instance!;
        // Unsubscribes before raising the same event below, which would otherwise call this method
        // again.
        broadcaster.AnalyticServicesStopped.RemoveListener(ShutdownAnalyticsService);
        try
        {
            // An exception from one service skips the services after it and the announcement; it
            // is logged and goes no further.
            foreach (var service in _analyticsServices)
                service.ShutdownAnalyticsService();
            broadcaster.AnalyticServicesStopped.Invoke(SetAnalyticsEventArgs());
        }
        catch (Exception error)
        {
            Log.Error("[AnalyticsManager] [ShutdownAnalyticsService] : End session event was not able to send due to "
                + error.Message);
        }
    }

    /// <summary>
    /// Builds a new dictionary, empty for null. Keys that become equal collapse into one and the
    /// later value wins; a blank value becomes "bad_data".
    /// </summary>
    static Dictionary<string, string> Normalise(Dictionary<string, string>? parameters)
    {
        var normalised = new Dictionary<string, string>();
        foreach (var (key, value) in parameters ?? [])
            normalised[ReplaceSpaceWithUnderScore(key)] = ReplaceSpaceWithUnderScore(value);
        return normalised;
    }

    /// <summary>
    /// Gives "bad_data" for null or blank text, otherwise lower case with one underscore for each
    /// character replaced, cut to 100 characters: "Level 3: Boss!" gives "level_3__boss_". A second
    /// pass changes nothing, which StopTimedEvent relies on when it hands finished names to
    /// LogEvent.
    /// </summary>
    static string ReplaceSpaceWithUnderScore(string? entry)
    {
        if (string.IsNullOrWhiteSpace(entry))
            return BadData;
        string text = Unsendable().Replace(entry, Underscore).ToLowerInvariant();
        return text.Length > MaxStringLength ? text[..MaxStringLength] : text;
    }

    /// <summary>
    /// Matches one character at a time, so runs are not merged. Accented letters match too, and an
    /// underscore is replaced by itself.
    /// </summary>
    [GeneratedRegex("[^a-zA-Z0-9.,]")]
    private static partial Regex Unsendable();
}
