using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core;

/// <content>Answers from memory what the app may show and play.</content>
public sealed partial class DataManager
{
    public IActivityDataObject? CurrentActivity { get; set; }

    public JObject? GetActivityJson(string id)
    {
        RequireText(id, nameof(id));
        return ActivityDataObjectInfoAndIndicies.GetValueOrDefault(id).Json;
    }

    public IActivityDataObject? GetActivityDataObject(string id)
    {
        RequireText(id, nameof(id));
        return ActivityDataObjectInfoAndIndicies.GetValueOrDefault(id).ActivityDataObject;
    }

    public IActivityDataObject? GetValidActivityObject(string id)
    {
        var record = GetActivityDataObject(id);
        return IsActivityDataValid(record) && CheckCompatibility(record!.MinVersion, record.MaxVersion) ? record : null;
    }

    public IReadOnlyList<IActivityDataObject?> GetActivityDataObjects() => activityDataObjects;

    public List<IActivityDataObject> GetFilteredActivitiesForCategory(string categoryName)
    {
        RequireText(categoryName, nameof(categoryName));

        return FilteredActivityObjectDictionary.TryGetValue(categoryName, out var category)
            ? [.. category.Where(IsActivityDataValid).OfType<IActivityDataObject>()]
            : [];
    }

    /// <summary>
    /// The gallery a record belongs to. A record of a single category has that one, known or not; of several, the first
    /// that the app has a gallery for.
    /// </summary>
    public string? GetActivityCategory(IActivityDataObject? activityDataObject)
    {
        var knownCategories = CategoryFilterList.ConvertAll(BareName);
        if (activityDataObject == null)
            return knownCategories.FirstOrDefault();

        var categories = activityDataObject.CategoryList;
        if (!string.IsNullOrWhiteSpace(activityDataObject.Id)
            && GetActivityJson(activityDataObject.Id) is { } json && json.ContainsKey("category"))
        {
            categories = json["category"] is JArray ? json.GetChildTokenNames("category") : [];
        }

        return categories is [var only] ? only : categories.Find(knownCategories.Contains);
    }

    public List<string> GetActivityAssetList(JObject activityData)
    {
        if (activityData == null)
        {
            throw new ArgumentNullException(nameof(activityData),
                "[DataManager][GetActivityAssetList] The activity data json object passed is null.");
        }

        var id = activityData.TextOf(IdKey);
        if (string.IsNullOrWhiteSpace(id) || GetActivityDataObject(id) is not IGameTemplateDataObject game)
            return [];

        try
        {
            return game.GetUrlsAsList();
        }
        catch (InvalidOperationException)
        {
            // The game has no files of its own.
            return [];
        }
    }

    static bool IsActivityDataValid(IActivityDataObject? record) =>
        !string.IsNullOrWhiteSpace(record?.Thumbnail) || !string.IsNullOrWhiteSpace(record?.NewThumbnail);

    static void RequireText(string value, string name)
    {
        if (string.IsNullOrWhiteSpace(value))
            throw new ArgumentNullException(name, "Value cannot be null or whitespace.");
    }
}
