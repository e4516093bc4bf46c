/*
 * Spreads what the platform remembers over three PlayerPrefsJsonObject groups, all loaded in the
 * constructor. The named properties and the values per activity or pop-up go to user, the methods
 * with a free key to general, and the scripting symbols to buildFlags. A setter that changes
 * something ends in a write of its whole group, so callers need no separate save. Values per id
 * share a group with the fixed settings and are told apart by a prefix in front of the id, which
 * is also how ForgetPlays finds them.
 */
namespace KVT.VornPlatform.Core;

public sealed class PlayerPrefsManager : IPlayerPrefsManager
{
    /// <summary>
    /// These texts are the keys in the stored data. Changing one makes the value already kept on a
    /// device unreachable, and the setting falls back to its default.
    /// </summary>
    const string CurrentLanguageKey = "current_language";
    const string MasterVolumeKey = "master_volume";
    const string FirstRunCompletedKey = "first_run_completed";
    const string CellularDataKey = "allow_cellular_data";
    const string BackButtonKey = "android_back_button";
    const string VideoAutoPlayKey = "video_autoplay";
    const string WelcomeBackDateKey = "welcome_back_app_open_date";
    const string FirstOpenKey = "app_first_open";
    const string OpenCountKey = "trigger_app_open_count";
    const string FirstOpenDateKey = "trigger_first_app_open_date";
    const string LastOpenDateKey = "trigger_last_app_open_date";
    const string NotificationAllowedKey = "notification_allowed_by_configuration";
    const string NotificationPromptedKey = "notification_has_been_prompted";
    const string NotificationAcceptedKey = "notification_has_been_accepted";
    const string EmailKey = "email_address";
    const string DateTestKey = "date_test";

    /// <summary>
    /// The id follows directly, so activity 42 has its play count under "activity_plays_42". No
    /// prefix may be the beginning of another or of a fixed key, because ForgetPlays deletes
    /// whatever begins with the prefixes it names.
    /// </summary>
    const string VideoDatePrefix = "video_downloaded_date_";
    const string ViewedPrefix = "activity_viewed_";
    const string OfflinePrefix = "activity_available_offline_";
    /// <summary>
    /// Has no closing underscore, so the key for 42 is "asset_cached42"; adding one would lose the
    /// marks already stored.
    /// </summary>
    const string AssetCachedPrefix = "asset_cached";
    const string CoolDownPrefix = "pop_up_cool_down_";
    const string PopUpSeenPrefix = "pop_up_seen_key_";
    const string PlaysPrefix = "activity_plays_";
    const string LastPlayPrefix = "activity_date_";

    readonly IUtils utils;
    readonly IMiscNativeSupport miscNativeSupport;
    readonly PlayerPrefsJsonObject user;
    readonly PlayerPrefsJsonObject general;
    readonly PlayerPrefsJsonObject buildFlags;

    public PlayerPrefsManager(IUtils utils, IMiscNativeSupport miscNativeSupport)
    {
        this.utils = utils
            ?? throw new ArgumentNullException(nameof(utils), "The Utils passed to PlayerPrefsManager Constructor is null.");
        this.miscNativeSupport = miscNativeSupport
            ?? throw new ArgumentNullException(nameof(miscNativeSupport),
                "The MiscNativeSupport passed to PlayerPrefsManager Constructor is null.");
        // CreateNewPlayerPrefs passes on both fields, so they must be assigned before the groups
        // are made. The name of the general group is also the one PlayerPrefsJsonObject falls back
        // to for a blank name.
        user = CreateNewPlayerPrefs("UserData");
        general = CreateNewPlayerPrefs("DefaultUserData");
        buildFlags = CreateNewPlayerPrefs("ScriptingSymbolData");
    }

    public PlayerPrefsJsonObject CreateNewPlayerPrefs(string groupKeyName) => new(groupKeyName, utils, miscNativeSupport);

    /// <summary>
    /// Writes both groups again even if nothing has changed, since each change has already been
    /// written by its setter. Build flags are written only when they change.
    /// </summary>
    public void SaveAll()
    {
        user.Save();
        general.Save();
    }

    /// <summary>
    /// The marks of earlier use go as well: afterwards IsAppOpenedFirstTime gives true once more,
    /// and UserFirstAppOpenDate accepts a new date.
    /// </summary>
    public void DeleteAll()
    {
        user.DeleteAll();
        general.DeleteAll();
    }

    public string? CurrentLanguage
    {
        // GetString would turn both a missing language and a stored null into an empty text; this
        // way callers get null in both cases.
        get => user.TryGetPlayerPref(CurrentLanguageKey, out var language) ? language : null;
        set => user.SetString(CurrentLanguageKey, value);
    }

    public float MasterVolume
    {
        get => user.GetFloat(MasterVolumeKey, 1);
        set => user.SetFloat(MasterVolumeKey, value);
    }

    public bool IsFirstRunCompleted
    {
        get => user.GetBool(FirstRunCompletedKey);
        set => user.SetBool(FirstRunCompletedKey, value);
    }

    public bool IsCellularDataAllowed
    {
        get => user.GetBool(CellularDataKey, true);
        set => user.SetBool(CellularDataKey, value);
    }

    public bool IsAndroidBackButtonAllowed
    {
        get => user.GetBool(BackButtonKey, true);
        set => user.SetBool(BackButtonKey, value);
    }

    public bool CanAutoPlayVideo
    {
        get => user.GetBool(VideoAutoPlayKey, true);
        set => user.SetBool(VideoAutoPlayKey, value);
    }

    public DateTime WelcomeBackAppOpenDate
    {
        get => user.GetDateTime(WelcomeBackDateKey, DateTime.Now);
        set => user.SetDateTime(WelcomeBackDateKey, value);
    }

    public bool IsAppOpenedFirstTime()
    {
        // The presence of the key decides, not its value. Asking changes the answer, so a second
        // caller in the same run already gets false.
        if (user.HasKey(FirstOpenKey))
            return false;
        user.SetBool(FirstOpenKey, true);
        return true;
    }

    public void IncreaseAppOpenCount()
    {
        // The first call takes the count from 0 to 1 and sets both dates to the same moment. The
        // second takes it to 2 and moves only the last date, because the setter of the first date
        // ignores a value once one is stored.
        user.SetInt(OpenCountKey, user.GetInt(OpenCountKey) + 1);
        var now = DateTime.Now;
        UserFirstAppOpenDate = now;
        UserLastAppOpenDate = now;
    }

    /// <summary>
    /// Defaults to 1, while IncreaseAppOpenCount starts from 0, so the count reads 1 both before
    /// and after the first increase.
    /// </summary>
    public int GetUserAppOpenCount => user.GetInt(OpenCountKey, 1);

    public DateTime UserFirstAppOpenDate
    {
        get => user.GetDateTime(FirstOpenDateKey);
        set
        {
            if (!user.HasKey(FirstOpenDateKey))
                user.SetDateTime(FirstOpenDateKey, value);
        }
    }

    public DateTime UserLastAppOpenDate
    {
        get => user.GetDateTime(LastOpenDateKey);
        set => user.SetDateTime(LastOpenDateKey, value);
    }

    public bool IsNotificationAllowedByConfiguration
    {
        get => user.GetBool(NotificationAllowedKey, true);
        set => user.SetBool(NotificationAllowedKey, value);
    }

    public bool HasNotificationBeenPrompted
    {
        get => user.GetBool(NotificationPromptedKey);
        set => user.SetBool(NotificationPromptedKey, value);
    }

    public bool HasNotificationBeenAccepted
    {
        get => user.GetBool(NotificationAcceptedKey);
        set => user.SetBool(NotificationAcceptedKey, value);
    }

    public string EmailAddress
    {
        get => user.GetString(EmailKey);
        set => user.SetString(EmailKey, value);
    }

    public string dateTestString
    {
        get => user.GetString(DateTestKey);
        set => user.SetString(DateTestKey, value);
    }

    public void SetVideoDownloadedDate(string activityId, DateTime downloadedDate) =>
        user.SetDateTime(VideoDatePrefix + activityId, downloadedDate);
    public DateTime GetVideoDownloadedDate(string activityId) => user.GetDateTime(VideoDatePrefix + activityId);

    public void SetActivityBeenViewed(IActivityDataObject record, bool isViewed) => SetActivityBeenViewed(record.Id, isViewed);
    /// <summary>
    /// False is stored as a value and does not remove the key; HasActivityBeenViewed gives the same
    /// answer for it as for a missing key.
    /// </summary>
    public void SetActivityBeenViewed(string activityId, bool isViewed) => user.SetBool(ViewedPrefix + activityId, isViewed);
    public bool HasActivityBeenViewed(IActivityDataObject record) => HasActivityBeenViewed(record.Id);
    public bool HasActivityBeenViewed(string activityId) => user.GetBool(ViewedPrefix + activityId);

    public void SetUpdateTimeOfActivity(IActivityDataObject record) => SetUpdateTimeOfActivity(record.Id, record.UpdateTime);
    public void SetUpdateTimeOfActivity(string activityId, string availableOfflineDate) =>
        user.SetString(OfflinePrefix + activityId, availableOfflineDate);
    public string GetUpdateTimeOfActivity(IActivityDataObject record) => GetUpdateTimeOfActivity(record.Id);
    public string GetUpdateTimeOfActivity(string activityId) => user.GetString(OfflinePrefix + activityId);
    public void RemoveActivityFromAvailableOffline(string activityId) => user.DeleteKey(OfflinePrefix + activityId);

    public void SetAssetAvailableOffline(string activityId) => user.SetBool(AssetCachedPrefix + activityId, true);
    public bool IsAssetAvailableOffline(string activityId) => user.GetBool(AssetCachedPrefix + activityId);

    public void SetPopUpCoolDown(string popUpId, int count) => user.SetInt(CoolDownPrefix + popUpId, count);
    public int GetPopUpCoolDown(string popUpId) => user.GetInt(CoolDownPrefix + popUpId);
    public bool HasPopupCoolDown(string popUpId) => user.HasKey(CoolDownPrefix + popUpId);
    public void IncreasePopUpSeenCount(string popUpId) => user.SetInt(PopUpSeenPrefix + popUpId, GetPopUpSeenCount(popUpId) + 1);
    public int GetPopUpSeenCount(string popUpId) => user.GetInt(PopUpSeenPrefix + popUpId);

    public void IncrementActivityPlayedCounter(IActivityDataObject record)
    {
        user.SetInt(PlaysPrefix + record.Id, user.GetInt(PlaysPrefix + record.Id) + 1);
        // Kept as ticks of local time, not through SetDateTime, so no conversion to UTC takes
        // place; GetActivityLastPlayedDate relies on that when it marks the date as local.
        user.SetString(LastPlayPrefix + record.Id, DateTime.Now.Ticks.ToString());
    }

    public DateTime GetActivityLastPlayedDate(IActivityDataObject record)
    {
        // The DateTime constructor throws for ticks outside its range, and a text such as "-1"
        // does parse as a long, so the range is checked too. Without a usable value the result is
        // the present moment, which callers cannot tell from a play just now.
        bool played = long.TryParse(user.GetString(LastPlayPrefix + record.Id), out long ticks)
            && ticks >= DateTime.MinValue.Ticks && ticks <= DateTime.MaxValue.Ticks;
        return played ? new DateTime(ticks, DateTimeKind.Local) : DateTime.Now;
    }

    /// <summary>
    /// Goes by the activities the data manager has now, so counts kept for others are left out, as
    /// are activities without a count. The sort is stable: with A played 3 times, B 5, C 3 and D
    /// never, the result is B, A, C.
    /// </summary>
    public List<IActivityDataObject> GetMostPlayedActivities(IDataManager dataManager) =>
        dataManager.GetActivityDataObjects()
            .OfType<IActivityDataObject>()
            .Where(record => user.HasKey(PlaysPrefix + record.Id))
            .OrderByDescending(record => user.GetInt(PlaysPrefix + record.Id))
            .ToList();

    /// <summary>
    /// Takes the viewed marks and the offline update times along, so GetUpdateTimeOfActivity gives
    /// an empty text for each activity afterwards. Video dates and asset marks stay. One call with
    /// all prefixes means one write.
    /// </summary>
    public void ForgetPlays() => user.DeleteKeys(PlaysPrefix, LastPlayPrefix, ViewedPrefix, OfflinePrefix);

    /// <summary>
    /// From here on a free key means the general group. DeleteKey("master_volume") therefore leaves
    /// MasterVolume as it is, and HasKey does not see the named settings.
    /// </summary>
    public void DeleteKey(string key) => general.DeleteKey(key);
    public float GetFloat(string key) => general.GetFloat(key);
    public float GetFloat(string key, float defaultValue) => general.GetFloat(key, defaultValue);
    public int GetInt(string key) => general.GetInt(key);
    public int GetInt(string key, int defaultValue) => general.GetInt(key, defaultValue);
    public bool GetBool(string key) => general.GetBool(key);
    public bool GetBool(string key, bool defaultValue) => general.GetBool(key, defaultValue);
    public DateTime GetDate(string key) => general.GetDate(key);
    public DateTime GetDate(string key, DateTime defaultValue) => general.GetDate(key, defaultValue);
    public DateTime GetDateTime(string key) => general.GetDateTime(key);
    public DateTime GetDateTime(string key, DateTime defaultValue) => general.GetDateTime(key, defaultValue);
    public string GetString(string key) => general.GetString(key);
    public string GetString(string key, string defaultValue) => general.GetString(key, defaultValue);
    public bool HasKey(string key) => general.HasKey(key);
    public void SetFloat(string key, float value) => general.SetFloat(key, value);
    public void SetInt(string key, int value) => general.SetInt(key, value);
    public void SetBool(string key, bool value) => general.SetBool(key, value);
    public void SetString(string key, string value) => general.SetString(key, value);
    public void SetDate(string key, DateTime value) => general.SetDate(key, value);
    public void SetDateTime(string key, DateTime value) => general.SetDateTime(key, value);

    public void SetScriptingSymbol(string key, int value) => buildFlags.SetInt(key, value);
    public void SetScriptingSymbol(string key, bool value) => buildFlags.SetBool(key, value);
    public int GetScriptingSymbolAsInt(string key) => buildFlags.GetInt(key);
    public bool GetScriptingSymbolAsBool(string key) => buildFlags.GetBool(key);
}
