using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Leads a gallery: puts the catalogue's records in order and remembers them, for the next activities are taken from there.
/// </summary>
public class GallerySceneController : SceneController
{
    const float PollSeconds = 0.1f;

    protected static readonly PerRun<List<IActivityDataObject>?> lastActivities = new();

    /// <summary>The catalogue's category that the gallery shows.</summary>
    public string activityFilter = "";

    /// <summary>Shows the records page by page, where the gallery has pages.</summary>
    public GalleryListController? galleryList;

    protected List<IActivityDataObject> activities = [];

    protected static IDataManager Catalogue => AppController.Instance!.DataManager;

    /// <summary>
    /// The activities of the gallery shown last; none before the first one. Filtered, those after the given activity and round to
    /// it again that can be played now.
    /// </summary>
    public static List<IActivityDataObject>? GetLastActivities(bool filtered, IActivityDataObject? activity)
    {
        if (lastActivities.Value is not { } stored || !filtered)
            return lastActivities.Value;
        var start = activity == null ? 0 : stored.FindIndex(it => it.Id == activity.Id);
        var isOnline = ZorlaAppController.IsOnline;
        return [.. Enumerable.Range(1, Math.Max(0, stored.Count - 1))
            .Select(step => stored[(start + step) % stored.Count])
            .Where(next => isOnline || next.IsAvailableOffline())];
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (galleryList.Exists())
            HoldFiguresUntilFilled(galleryList);
        Run(WaitForData());
    }

    /// <summary>Whoever stands beside the pages moves only once there is something on them.</summary>
    void HoldFiguresUntilFilled(GalleryListController list)
    {
        var figures = Object.FindAll<SkeletonGraphic>();
        figures.ForEach(figure => figure.TimeScale = 0);
        list.initializationComplete += () => figures.ForEach(figure => figure.TimeScale = 1);
    }

    /// <summary>
    /// The catalogue has to be there. Its thumbnails may still be on their way, or come anew after a parent deleted them.
    /// </summary>
    IEnumerator<Wait> WaitForData()
    {
        while (AppController.Instance is not { AppPreloadComplete: true })
            yield return Wait.Seconds(PollSeconds);
        GetDataForGallery();
    }

    protected virtual void GetDataForGallery()
    {
        activities = GetFilteredActivites();
        galleryList.OrNone()?.UpdateData(activities);
        lastActivities.Value = activities;
    }

    /// <summary>The records of the gallery in the order in which they are shown.</summary>
    protected virtual List<IActivityDataObject> GetFilteredActivites()
    {
        var list = Catalogue.GetFilteredActivitiesForCategory(activityFilter);
        list.RemoveAll(IsUnpublishedHere);
        list.RemoveAll(HasNoScene);
        list.RemoveAll(record => AdventCalendarController.IsActivityLockedByAdventCalendar(record.Id));
        if (!ZorlaAppController.IsOnline)
        {
            // What can be played now comes first.
            var onDevice = list.FindAll(record => record.IsAvailableOffline());
            list = [.. onDevice, .. list.Except(onDevice).Reverse()];
        }
        return SortListByDifficulty(SortListForNewContent(list));
    }

    /// <summary>Not meant for the country of this computer.</summary>
    protected static bool IsUnpublishedHere(IActivityDataObject record) =>
        Computer.Country is { } country && record.IsActivityUnpublishedByCountry(country);

    protected static bool HasNoScene(IActivityDataObject record) => record switch
    {
        GameCustomDataObject game => !IsLoadable(game.gameId),
        ReadDataObject book => !IsLoadable(book.readId),
        _ => false,
    };

    static bool IsLoadable(string? scene) => !string.IsNullOrWhiteSpace(scene) && AppController.Instance!.IsSceneLoadable(scene);

    protected static List<IActivityDataObject> SortListForNewContent(List<IActivityDataObject> list) =>
        [.. list.OrderBy(record => record.IsActivityNewForTheUser() && !ZuveDedodivListController.IsExemptedForNewTag(record) ? 0
            : 1)];

    protected static List<IActivityDataObject> SortListByDifficulty(List<IActivityDataObject> list) =>
        [.. list.OrderBy(record => DifficultyOf(record) switch { "medium" => 1, "hard" => 2, _ => 0 })];

    static string? DifficultyOf(IActivityDataObject record) =>
        record.GetActivityJson().Value<string>("difficulty") ?? Catalogue.GetActivityJson(record.Id)?.Value<string>("difficulty");
}
