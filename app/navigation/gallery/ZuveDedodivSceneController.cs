using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Leads the main gallery, which shows several categories one after another.</summary>
public class ZuveDedodivSceneController : GallerySceneController
{
    public const string SceneName = "ZuveDedodiv";

    /// <summary>How one category shows: its button, and its background on narrow and on wide screens.</summary>
    public readonly record struct ZuveDedodivSectionData(
        string activityFilter, Sprite? quickNavButtonIcon, string backgroundResourcePath,
            string widescreenBackgroundResourcePath);

    readonly Dictionary<string, List<IActivityDataObject>> nextActivities = [];

    public ZuveDedodivListController? zuveDedodivList;
    public ZuveDedodivNavigationGroup? navigationGroup;
    public List<string> orderedActivityFilters = ["play", "watch", "create"];
    public List<ZuveDedodivSectionData> sectionData = [];

    protected override void OnStart()
    {
        // The strip may announce its first category within the base's step.
        zuveDedodivList!.GalleryCategoryChanged += SetPreviousActivityList;
        base.OnStart();
    }

    /// <summary>The next activities come from the category that the child looked at last.</summary>
    public void SetPreviousActivityList(string category)
    {
        if (nextActivities.TryGetValue(category, out var list))
            lastActivities.Value = list;
    }

    protected override void GetDataForGallery()
    {
        base.GetDataForGallery();
        zuveDedodivList!.UpdateData(orderedActivityFilters, activities);
    }

    protected override List<IActivityDataObject> GetFilteredActivites()
    {
        var result = new List<IActivityDataObject>();
        foreach (var category in orderedActivityFilters)
        {
            var list = SortListByDifficulty(SortListForNewContent(Catalogue.GetFilteredActivitiesForCategory(category)));
            list.RemoveAll(IsUnpublishedHere);
            list.RemoveAll(HasNoScene);
            list.RemoveAll(IsOver);
            result.AddRange(list);
            nextActivities.Add(category, list);
            // A button that leads nowhere would only puzzle a child.
            if (list.Count > 0 && sectionData.Find(section => section.activityFilter == category)
                is { activityFilter: not null } section)
                navigationGroup.OrNone()?.AddGroupToNavigation(category, section.quickNavButtonIcon);
        }
        return result;
    }

    static bool IsOver(IActivityDataObject record)
    {
        if (record is not ActivityDataObject { UpdateTime.Length: > 0 } activity
            || AppController.Instance!.Utils.ReadUnixTime(activity.UnpublishTime) is not { } end
            || end.ToUniversalTime() >= DateTime.UtcNow)
        {
            return false;
        }
        Log.Info($"Removing {record.Title} because it's past unpublish time");
        return true;
    }
}
