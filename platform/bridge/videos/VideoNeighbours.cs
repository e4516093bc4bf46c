using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The videos before and after one, in a ring.</summary>
public static class VideoNeighbours
{
    /// <summary>The place of the record, or the number of activities when it is not among them.</summary>
    public static int IndexOf(List<IActivityDataObject> activities, IActivityDataObject? record)
    {
        // A list that came late brings new records for the same activities.
        var index = activities.FindIndex(it => it.Id == record?.Id);
        return index < 0 ? activities.Count : index;
    }

    /// <summary>None when there are no activities.</summary>
    public static IActivityDataObject? After(List<IActivityDataObject> activities, int index) =>
        activities.ElementAtOrDefault(index >= activities.Count - 1 ? 0 : index + 1);

    public static IActivityDataObject? Before(List<IActivityDataObject> activities, int index) =>
        activities.ElementAtOrDefault(index == 0 ? activities.Count - 1 : index - 1);

    /// <summary>A record's category and the films in it, beside which there may be games and books.</summary>
    public static (string Category, List<IActivityDataObject> Activities) Find(IActivityDataObject? record)
    {
        var catalogue = AppController.Instance.OrNone()?.DataManager;
        return record != null && catalogue?.GetActivityCategory(record) is { Length: > 0 } category
            ? (category, catalogue.GetFilteredActivitiesForCategory(category).FindAll(it => it is IVideoDataObject))
            : ("", []);
    }

    /// <summary>Minutes and seconds, as in 1:05.</summary>
    public static string Duration(float seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";
}
