using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <summary>A catalogue entry as it was sent, and its record when the entry is of use in this build.</summary>
public readonly record struct ActivityDataObjectInfo(JObject Json, IActivityDataObject? ActivityDataObject);

public readonly record struct ThemeCustomizationDataObjectInfo(
    JObject Json, IThemeCustomizationDataObject ThemeCustomizationDataObject);

/// <content>Turns the texts of the content service into an index of records.</content>
public sealed partial class DataManager
{
    const string IdKey = "id";

    List<IActivityDataObject?> activityDataObjects = [];
    Dictionary<string, ThemeCustomizationDataObjectInfo> themeIndex = [];

    public JArray? ActivitiesJson { get; private set; }
    public JArray? ThemeCustomizationJson { get; private set; }

    /// <summary>By id, in the order of the catalogue.</summary>
    public Dictionary<string, ActivityDataObjectInfo> ActivityDataObjectInfoAndIndicies { get; private set; } = [];

    /// <summary>By category name, in display order. An entry without a record leaves an empty slot.</summary>
    public Dictionary<string, List<IActivityDataObject?>> FilteredActivityObjectDictionary { get; } = [];

    public List<IThemeCustomizationDataObject> ThemeCustomizationDataObjects { get; private set; } = [];

    /// <summary>Why the last text that could not be used was refused.</summary>
    string? unusable;

    /// <summary>One unusable entry refuses the whole text; the catalogue read before it then stays.</summary>
    public bool ParseAllActivities(string json)
    {
        var entries = JsonText.ParseArray(json);

        try
        {
            var index = IndexActivityDataObjects(entries, IdKey);
            AddDownloadVideoDataToActivityObjIndex(index);

            ActivitiesJson = entries;
            ActivityDataObjectInfoAndIndicies = index;
            activityDataObjects = [.. index.Values.Select(info => info.ActivityDataObject)];
            return true;
        }
        catch (Exception error)
        {
            unusable = error.Message;
            return false;
        }
    }

    public bool ParseFilteredActivities(string jsonFileName, string? jsonString)
    {
        List<IActivityDataObject?> category = [];
        FilteredActivityObjectDictionary[jsonFileName] = category;

        if (jsonString.IsEmptyJson())
        {
            unusable = "it is empty";
            return false;
        }

        try
        {
            foreach (var entry in JsonText.ParseArray(jsonString!).Cast<JObject>())
            {
                var id = entry.TextOf(IdKey);

                if (IsForThisVersion(entry) && !string.IsNullOrWhiteSpace(id)
                    && ActivityDataObjectInfoAndIndicies.TryGetValue(id, out var info))
                {
                    category.Add(info.ActivityDataObject);
                }
            }

            foreach (var video in DownloadedVideosActivityData)
            {
                if (video.CategoryList.Contains(jsonFileName) && !category.Exists(record => record?.Id == video.Id))
                    category.Add(video);
            }

            return true;
        }
        catch (Exception error)
        {
            unusable = error.Message;
            return false;
        }
    }

    public bool ParseThemeData(string jsonString)
    {
        if (string.IsNullOrWhiteSpace(jsonString))
            throw new ArgumentNullException(null, $"The theme customization json => {jsonString} string is null or empty.");

        if (!jsonString.IsAValidJson())
            throw new ArgumentException($"The theme customization json string => {jsonString} is not a valid json");

        try
        {
            ThemeCustomizationJson = JsonText.ParseArray(jsonString);
            themeIndex = IndexThemeCustomizationObjects(IdKey);
            ThemeCustomizationDataObjects = [.. themeIndex.Values.Select(info => info.ThemeCustomizationDataObject)];
            return true;
        }
        catch (Exception error)
        {
            unusable = error.Message;
            return false;
        }
    }

    /// <summary>Whether the app's version lies in the range; both ends belong to it, an empty maximum has no end.</summary>
    public bool CheckCompatibility(string? minVersion, string? maxVersion)
    {
        if (string.IsNullOrWhiteSpace(minVersion))
            return false;

        var appVersion = AppVersion();

        return CompareStringListsByIntValue(appVersion, minVersion.Split('.'))
            && (string.IsNullOrWhiteSpace(maxVersion) || CompareStringListsByIntValue(maxVersion.Split('.'), appVersion));
    }

    string[] AppVersion()
    {
        var version = miscNativeSupport.GetApplicationVersion();

        if (playerPrefsManager.GetScriptingSymbolAsBool("MAGIC_MODE")
            && playerPrefsManager.GetString("OVERRIDE_VERSION") is var overridingVersion
            && !string.IsNullOrWhiteSpace(overridingVersion))
        {
            version = overridingVersion;
        }

        var parts = version.Split('.');
        return parts.Length == 2 ? [.. parts, "0"] : parts;
    }

    /// <summary>Whether version A is at least version B, as far as both have parts.</summary>
    public static bool CompareStringListsByIntValue(string[] versionA, string[] versionB) =>
        ConvertStringListToInt(versionA) is { } a && ConvertStringListToInt(versionB) is { } b && CompareIntLists(a, b);

    static List<int>? ConvertStringListToInt(string[] parts)
    {
        List<int> numbers = [];

        foreach (var part in parts)
        {
            if (!int.TryParse(part, out var number))
                return null;

            numbers.Add(number);
        }

        return numbers;
    }

    static bool CompareIntLists(List<int> a, List<int> b)
    {
        foreach (var (partOfA, partOfB) in a.Zip(b))
        {
            if (partOfA != partOfB)
                return partOfA > partOfB;
        }

        return true;
    }

    static bool HasVersionRange(JObject entry) => !string.IsNullOrWhiteSpace(entry.TextOf("build"));

    bool IsForThisVersion(JObject entry) =>
        !HasVersionRange(entry) || CheckCompatibility(entry.TextOf("build"), entry.TextOf("max_build"));

    Dictionary<string, ActivityDataObjectInfo> IndexActivityDataObjects(JArray entries, string key)
    {
        Dictionary<string, ActivityDataObjectInfo> index = [];

        foreach (var entry in entries.Cast<JObject>())
        {
            var id = entry.TextOf(key) ?? throw new FormatException($"An entry has no \"{key}\": {entry}");

            if (!IsForThisVersion(entry))
                continue;

            try
            {
                var isShown = IsActivityPresentInBuildSettings(entry) && HasVersionRange(entry);
                index.Add(id, new(entry, isShown ? CreateTypedActivity(entry) : null));
            }
            catch (Exception error)
            {
                throw new FormatException($"The entry \"{id}\" is unusable: {error.Message}", error);
            }
        }

        var unseen = index.Keys.Where(id => !IsActivityDataValid(index[id].ActivityDataObject)).ToList();
        if (unseen.Count > 0)
        {
            Console.WriteLine("No gallery shows these activities. Each lacks \"build\" or a thumbnail, or this app lacks its "
                + $"type or scene: {string.Join(", ", unseen).Shorten()}");
        }

        return index;
    }

    Dictionary<string, ThemeCustomizationDataObjectInfo> IndexThemeCustomizationObjects(string key)
    {
        Dictionary<string, ThemeCustomizationDataObjectInfo> index = [];

        foreach (var entry in ThemeCustomizationJson!.Cast<JObject>())
        {
            var id = entry.TextOf(key) ?? throw new FormatException($"An entry has no \"{key}\": {entry}");

            if (!IsForThisVersion(entry) || string.IsNullOrWhiteSpace(id))
                continue;

            var theme = dataObjectsFactory.GetNewThemeCustomizationDataObject();
            theme.ParseJson(entry);
            index.Add(id, new(entry, theme));
        }

        return index;
    }

    /// <summary>Whether the scene that the entry names, if it names one, is part of this build.</summary>
    bool IsActivityPresentInBuildSettings(JObject activity)
    {
        var type = activity.TextOf("__type");
        var sceneKey = type switch
        {
            "game_custom" => "game_id",
            "read" => "read_id",
            _ => null,
        };

        if (type == null || sceneKey == null || !activity.ContainsKey(sceneKey))
            return type != null;

        return application.IsSceneLoadable(activity.TextOf(sceneKey)!);
    }

    IActivityDataObject? CreateTypedActivity(JObject activity)
    {
        var type = activity.TextOf("__type");

        if (type == "video")
            return dataObjectsFactory.GetNewVimeoDataObject(activity);

        if (type == null || !creators.TryGetValue(type, out var create))
            return null;

        var record = create();
        record.InitializeWithJson(activity);
        return record;
    }

    /// <summary>Videos on the device stay within reach when the catalogue no longer has them.</summary>
    void AddDownloadVideoDataToActivityObjIndex(Dictionary<string, ActivityDataObjectInfo> index)
    {
        foreach (var video in DownloadedVideosActivityData)
            index.TryAdd(video.Id, new(video.GetActivityJson(), video));
    }
}
