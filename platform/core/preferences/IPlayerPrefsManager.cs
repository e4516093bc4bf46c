/*
 * Lets callers keep settings, use counts and activity state as typed values without knowing how
 * they are stored. Named members have fixed keys, members taking an activity or pop-up id keep one
 * value per id, and the Get and Set methods with a free key work in a space of their own, so such
 * a key does not reach a named setting. Build flags form a third space. Reading a value that was
 * never set gives a default instead of failing.
 */
namespace KVT.VornPlatform.Core;

/// <summary>Everything the platform and the app remember about their use, each value under its own name.</summary>
public interface IPlayerPrefsManager
{
    /// <summary>
    /// Each call loads a separate copy of the group, and a copy writes the whole group at every
    /// change. Keep one object per name, or the writes of one replace those of another.
    /// </summary>
    PlayerPrefsJsonObject CreateNewPlayerPrefs(string groupKeyName);
    void SaveAll();

    /// <summary>Forgets everything but the build flags.</summary>
    void DeleteAll();

    string? CurrentLanguage { get; set; }
    float MasterVolume { get; set; }

    /// <summary>Whether the whole catalogue has been loaded once.</summary>
    bool IsFirstRunCompleted { get; set; }

    bool IsCellularDataAllowed { get; set; }
    bool IsAndroidBackButtonAllowed { get; set; }
    bool CanAutoPlayVideo { get; set; }
    /// <summary>
    /// Gives the present moment while nothing is stored, whereas the first and last open dates then
    /// give DateTime.MinValue.
    /// </summary>
    DateTime WelcomeBackAppOpenDate { get; set; }

    /// <summary>True only for the first call ever.</summary>
    bool IsAppOpenedFirstTime();

    void IncreaseAppOpenCount();
    int GetUserAppOpenCount { get; }

    /// <summary>Keeps the first date it is given.</summary>
    DateTime UserFirstAppOpenDate { get; set; }

    DateTime UserLastAppOpenDate { get; set; }
    bool IsNotificationAllowedByConfiguration { get; set; }
    bool HasNotificationBeenPrompted { get; set; }
    bool HasNotificationBeenAccepted { get; set; }
    string EmailAddress { get; set; }
    string dateTestString { get; set; }

    void SetVideoDownloadedDate(string activityId, DateTime downloadedDate);
    DateTime GetVideoDownloadedDate(string activityId);
    void SetActivityBeenViewed(IActivityDataObject record, bool isViewed);
    void SetActivityBeenViewed(string activityId, bool isViewed);
    bool HasActivityBeenViewed(IActivityDataObject record);
    bool HasActivityBeenViewed(string activityId);

    /// <summary>Marks an activity as complete on the device in the version of this update time.</summary>
    void SetUpdateTimeOfActivity(IActivityDataObject record);

    void SetUpdateTimeOfActivity(string activityId, string availableOfflineDate);
    /// <summary>
    /// An empty text means that no update time is stored, so the activity is not marked as complete
    /// on the device.
    /// </summary>
    string GetUpdateTimeOfActivity(IActivityDataObject record);
    string GetUpdateTimeOfActivity(string activityId);
    void RemoveActivityFromAvailableOffline(string activityId);
    void SetAssetAvailableOffline(string activityId);
    bool IsAssetAvailableOffline(string activityId);

    void SetPopUpCoolDown(string popUpId, int count);
    int GetPopUpCoolDown(string popUpId);
    /// <summary>
    /// Tells a stored count of 0 from none at all, which GetPopUpCoolDown cannot: it gives 0 for
    /// both.
    /// </summary>
    bool HasPopupCoolDown(string popUpId);
    void IncreasePopUpSeenCount(string popUpId);
    int GetPopUpSeenCount(string popUpId);

    void IncrementActivityPlayedCounter(IActivityDataObject record);
    DateTime GetActivityLastPlayedDate(IActivityDataObject record);
    List<IActivityDataObject> GetMostPlayedActivities(IDataManager dataManager);

    /// <summary>Forgets which activities were played, how often and when.</summary>
    void ForgetPlays();

    void DeleteKey(string key);
    float GetFloat(string key);
    float GetFloat(string key, float defaultValue);
    int GetInt(string key);
    int GetInt(string key, int defaultValue);
    bool GetBool(string key);
    bool GetBool(string key, bool defaultValue);
    DateTime GetDate(string key);
    DateTime GetDate(string key, DateTime defaultValue);
    DateTime GetDateTime(string key);
    DateTime GetDateTime(string key, DateTime defaultValue);
    string GetString(string key);
    string GetString(string key, string defaultValue);
    bool HasKey(string key);
    void SetFloat(string key, float value);
    void SetInt(string key, int value);
    void SetBool(string key, bool value);
    void SetString(string key, string value);
    void SetDate(string key, DateTime value);
    void SetDateTime(string key, DateTime value);

    void SetScriptingSymbol(string key, int value);
    void SetScriptingSymbol(string key, bool value);
    /// <summary>
    /// Read a flag with the type it was set with: the number 1 is stored as "1", which does not
    /// parse as a bool, so GetScriptingSymbolAsBool would give false.
    /// </summary>
    int GetScriptingSymbolAsInt(string key);
    bool GetScriptingSymbolAsBool(string key);
}
