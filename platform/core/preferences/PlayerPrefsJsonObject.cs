/*
 * Turns typed values into texts and back for one named group of preferences. The constructor loads
 * the group once; from then on the getters look only into the dictionary, so a change made to the
 * stored text elsewhere is not seen. The typed setters all end in SetString, which changes the
 * dictionary and calls Save, while the deleting methods call Save themselves. The number and bool
 * getters fall back to their default when the key is missing or its text does not parse.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace KVT.VornPlatform.Core;

/// <summary>
/// A group of preferences: texts by key, read from memory and handed to the preference store as one JSON object
/// after every change. Dates are kept in UTC and come back without a time zone.
/// </summary>
public sealed class PlayerPrefsJsonObject
{
    const string DefaultGroupName = "DefaultUserData";
    const string DamagedSuffix = ".damaged";

    readonly string groupName;
    readonly IUtils utils;
    readonly IMiscNativeSupport miscNativeSupport;
    readonly Dictionary<string, string?> preferences;

    public PlayerPrefsJsonObject(string? key, IUtils utils, IMiscNativeSupport miscNativeSupport)
    {
        this.utils = utils
            ?? throw new ArgumentNullException(nameof(utils), "The Utils passed to JsonPlayerPrefs Constructor is null.");
        this.miscNativeSupport = miscNativeSupport
            ?? throw new ArgumentNullException(nameof(miscNativeSupport),
                "The MiscNativeSupport passed to JsonPlayerPrefs Constructor is null.");

        if (string.IsNullOrWhiteSpace(key))
        {
            Console.WriteLine("[JsonPlayerPrefs] : Save path is invalid. Using default json save path as fallback.");
            key = DefaultGroupName;
        }
        groupName = key;
        // Load uses groupName and miscNativeSupport, so both must be set before it runs.
        preferences = Load();
    }

    public bool HasKey(string key) => preferences.ContainsKey(key);
    public bool TryGetPlayerPref(string key, out string? value) => preferences.TryGetValue(key, out value);

    public string GetString(string key) => GetString(key, "");
    /// <summary>
    /// The default is only for a missing key; a key stored with null gives an empty text.
    /// </summary>
    public string GetString(string key, string defaultValue) =>
        preferences.TryGetValue(key, out var value) ? value ?? "" : defaultValue;

    public int GetInt(string key) => GetInt(key, 0);
    public int GetInt(string key, int defaultValue) =>
        int.TryParse(preferences.GetValueOrDefault(key), out int value) ? value : defaultValue;

    public float GetFloat(string key) => GetFloat(key, 0);
    /// <summary>
    /// SetFloat writes with the invariant culture too, so a text reads the same after a change of
    /// locale. A German "0,5" would come out as 5 here, because the comma counts as a group
    /// separator.
    /// </summary>
    public float GetFloat(string key, float defaultValue) =>
        float.TryParse(preferences.GetValueOrDefault(key), NumberStyles.Any, CultureInfo.InvariantCulture, out float value)
            ? value : defaultValue;

    public bool GetBool(string key) => GetBool(key, false);
    public bool GetBool(string key, bool defaultValue) =>
        bool.TryParse(preferences.GetValueOrDefault(key), out bool value) ? value : defaultValue;

    public DateTime GetDate(string key) => GetDateTime(key);
    public DateTime GetDate(string key, DateTime defaultValue) => GetDateTime(key, defaultValue);
    public DateTime GetDateTime(string key) => GetDateTime(key, DateTime.MinValue);
    public DateTime GetDateTime(string key, DateTime defaultValue) =>
        preferences.TryGetValue(key, out var value) ? utils.StringToDateTime(value, defaultValue) : defaultValue;

    /// <summary>
    /// A blank key is ignored silently, while a null value is stored and makes HasKey true.
    /// </summary>
    public void SetString(string key, string? value)
    {
        if (string.IsNullOrWhiteSpace(key))
            return;
        preferences[key] = value;
        Save();
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString());
    public void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));
    public void SetBool(string key, bool value) => SetString(key, value.ToString());
    public void SetDate(string key, DateTime value) => SetString(key, utils.DateToString(InUtc(value)));
    public void SetDateTime(string key, DateTime value) => SetString(key, utils.DateTimeStampToString(InUtc(value)));

    public void DeleteKey(string key)
    {
        preferences.Remove(key);
        Save();
    }

    /// <summary>Deletes all whose names begin with one of the given texts.</summary>
    public void DeleteKeys(params string[] beginnings)
    {
        // The list is complete before the first removal, so the dictionary does not change while
        // it is being searched. Removing directly, not through DeleteKey, leaves one write for the
        // whole batch. An empty beginning would match every key.
        foreach (string key in preferences.Keys.Where(key => beginnings.Any(key.StartsWith)).ToList())
            preferences.Remove(key);
        Save();
    }

    public void DeleteAll()
    {
        preferences.Clear();
        Save();
    }

    public void Save() => miscNativeSupport.SetPlayerPrefsString(groupName, TextsAsJson.Write(preferences, Formatting.None));

    /// <summary>A damaged group starts empty; its text is kept beside it, so that nothing is lost for good.</summary>
    Dictionary<string, string?> Load()
    {
        string stored = miscNativeSupport.GetPlayerPrefsString(groupName);
        if (string.IsNullOrWhiteSpace(stored))
            return [];
        try
        {
            return TextsAsJson.Read(stored);
        }
        catch (JsonException error)
        {
            Console.WriteLine($"The preferences \"{groupName}\" are damaged and start empty; their text is kept under "
                + $"\"{groupName}{DamagedSuffix}\". {error.Message}");
            // The next Save replaces the group's own text, so the unreadable one has to be put
            // elsewhere now.
            miscNativeSupport.SetPlayerPrefsString(groupName + DamagedSuffix, stored);
            return [];
        }
    }

    /// <summary>
    /// DateTime.MinValue is what the getters give for no date, so it must survive unchanged: at
    /// UTC-5 it would turn into 05:00 of that day and no longer compare equal. Other values shift,
    /// so 10:00 at UTC+2 is kept as 08:00. ToUniversalTime takes a value of unspecified kind as
    /// local and leaves a UTC one as it is.
    /// </summary>
    static DateTime InUtc(DateTime value) =>
        value == DateTime.MinValue || value == DateTime.MaxValue ? value : value.ToUniversalTime();
}
