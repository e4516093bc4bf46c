using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// The strip of the main gallery: all categories one after another in two rows. It moves by finger and by buttons, comes to rest
/// at a tile, and says which category the child looks at.
/// </summary>
public sealed partial class ZuveDedodivListController : Component
{
    /// <summary>One tile of the strip.</summary>
    public readonly record struct ZuveDedodivListData(
        SceneObject itemParent, GalleryItemController galleryItem, string activityFilter, string activityID);

    const float TileRatio = 1.16f;

    /// <summary>Holds the tile of one record.</summary>
    public Blueprint? itemPrefab;

    /// <summary>The holders of the upper and the lower row, used in turn.</summary>
    public List<Blueprint> itemParentPrefabs = [];

    /// <summary>Holds nothing but the tiles' holders, in their order.</summary>
    public SceneObject? contentParent;

    public ZuveDedodivScrollRect? carouselScrollRect;
    public SceneObject? blocker;
    public Button? previousButton;
    public Button? nextButton;

    /// <summary>Waits beside the last tile of the lower row. It hangs in the strip's lower left corner.</summary>
    public SceneObject? trailingObject;

    /// <summary>Comes to rest at tiles only, and has page buttons.</summary>
    public bool usePagination;

    /// <summary>The category that was in view last, kept for the whole run.</summary>
    public static readonly PerRun<string> cachedGalleryName = new(() => "");

    public List<IActivityDataObject> data { get; private set; } = [];

    /// <summary>All tiles in the order of the strip.</summary>
    public List<ZuveDedodivListData> listData { get; private set; } = [];

    /// <summary>Carries the category that came into view.</summary>
    public event Action<string>? GalleryCategoryChanged;

    protected override void OnCreate()
    {
        carouselScrollRect ??= Object.Find<ZuveDedodivScrollRect>(inactive: true);
        blocker ??= Object.FindBelow("Blocker");
        GalleryItemController.selected += Count;
        GalleryItemController.selected += FollowSelection;
    }

    public static bool IsExemptedForNewTag(IActivityDataObject? record) =>
        record is IComesOften or VideoDataObject { VideoType: "Episode" };

    public void ToggleCanvasBlocked(bool on) => blocker?.SetActive(on);

    public void ToggleScrollRect(bool on) => carouselScrollRect!.Enabled = on;

    /// <summary>Builds the strip of records that come category by category.</summary>
    public void UpdateData(List<string> orderedActivityFilters, List<IActivityDataObject> data)
    {
        this.data = data;
        GenerateItems(orderedActivityFilters);
    }

    void GenerateItems(List<string> orderedActivityFilters)
    {
        listData = [];
        if (orderedActivityFilters is not { Count: > 0 })
        {
            Log.Error("[ZuveDedodivListController] orderedActivityList was null or empty");
            return;
        }

        var category = 0;
        var inCategory = new HashSet<string>();
        for (var i = 0; i < data.Count; i++)
        {
            if (data[i] is not ActivityDataObject record)
            {
                Log.Warning($"[ZuveDedodivListController] Activity data at index {i} was null.");
                continue;
            }
            if (string.IsNullOrWhiteSpace(orderedActivityFilters[category]))
            {
                Log.Warning($"[ZuveDedodivListController] 'currentCategory' was null or empty for {record.Title} (index: {i}).");
                continue;
            }
            // One that stands in several categories comes again with the next of them.
            if (!IsIn(record, orderedActivityFilters[category]) || !inCategory.Add(record.Id))
            {
                category = NextCategory(record, orderedActivityFilters, category);
                inCategory = [record.Id];
            }
            AddItem(record, orderedActivityFilters[category]);
        }
        if (listData.Count > 0)
            StartAt(Math.Max(0, FindStart()));
    }

    void AddItem(ActivityDataObject record, string category)
    {
        var holder = itemParentPrefabs[listData.Count % itemParentPrefabs.Count].Make();
        holder.Name = $"ThumbnailContainer({record.Title})";
        var tile = itemPrefab!.Make();
        tile.SetParent(holder, keepWorld: false);
        // It hangs from the upper edge of its holder, as high as its width asks for.
        (tile.Transform.AnchorMin, tile.Transform.AnchorMax, tile.Transform.Pivot) = (Vector2.UnitY, Vector2.One, new(0.5f, 1));
        tile.Transform.SizeDelta = tile.Transform.Anchored = Vector2.Zero;
        tile.With<AspectFitter>(fitter => (fitter.Mode, fitter.Ratio) = (AspectMode.WidthControlsHeight, TileRatio));
        var item = tile.Get<GalleryItemController>()!;
        item.data = record;
        item.SetImageState(false);
        holder.SetParent(contentParent, keepWorld: false);
        listData.Add(new(holder, item, category, record.Id));
    }

    /// <summary>The catalogue's names for a key of the gallery.</summary>
    static string[] CategoriesOf(string key) => key switch
    {
        "home" => ["featured", "home"],
        "playlearn" => ["play", "learn"],
        _ => [key],
    };

    static bool IsIn(IActivityDataObject record, string key) =>
        record.CategoryList.Count == 0 || CategoriesOf(key).Any(record.CategoryList.Contains);

    /// <summary>
    /// The next category that the record belongs to: some may be empty. If it belongs to none, simply the next one.
    /// </summary>
    static int NextCategory(IActivityDataObject record, List<string> keys, int from)
    {
        for (var step = 1; step < keys.Count; step++)
        {
            var next = (from + step) % keys.Count;
            if (!string.IsNullOrWhiteSpace(keys[next]) && IsIn(record, keys[next]))
                return next;
        }
        return (from + 1) % keys.Count;
    }

    /// <summary>
    /// The tile to begin at: that of the activity just played, or the first of the chosen category. -1 if that is empty.
    /// </summary>
    int FindStart()
    {
        var app = AppController.Instance!;
        // After an activity the map still is the last scene in the history, but not the last one seen.
        var cameFromMap = AppController.GetLastSceneInHistory()?.Contains(AppObjects.MapScene) == true
            && (app.Application.LastSceneId == "" || app.Application.LastSceneId.Contains(AppObjects.MapScene));
        var chosen = ZorlaAppController.SelectedGallery.Value;
        if (cameFromMap && !string.IsNullOrWhiteSpace(chosen))
            return listData.FindIndex(item => item.activityFilter.Contains(chosen));

        var played = app.DataManager.CurrentActivity?.Id;
        var start = listData.FindIndex(item => item.activityFilter == cachedGalleryName.Value && item.activityID == played);
        return start >= 0 ? start : listData.FindIndex(item => item.activityFilter == cachedGalleryName.Value);
    }

    void StartAt(int start)
    {
        Announce(listData[start].activityFilter);
        OffScreenThumbnailLoad(start);
        Run(CalculateAnchoredPositions(listData[start].itemParent));
        updateThumbnails = true;
    }

    void Announce(string category)
    {
        cachedGalleryName.Value = category;
        GalleryCategoryChanged.Raise(category);
    }

    void AnnounceIfNew(string category)
    {
        if (category != cachedGalleryName.Value)
            Announce(category);
    }

    /// <summary>Where two categories meet, a child may choose from the one that has only begun to show.</summary>
    void FollowSelection(IActivityDataObject record)
    {
        var categories = listData.FindAll(item => item.activityID == record.Id && item.galleryItem.WasOnScreen)
            .ConvertAll(item => item.activityFilter);
        if (categories.Count > 0 && !categories.Contains(cachedGalleryName.Value))
            Announce(categories[0]);
    }

    void Count(IActivityDataObject record) => CountSelection(record);

    /// <summary>Notes in the session how often each activity was chosen.</summary>
    internal static void CountSelection(IActivityDataObject record)
    {
        var session = AppController.Instance!.session;
        var key = "activity_count_" + record.Id;
        session[key] = session.TryGetValue(key, out var count) ? (int.Parse(count) + 1).ToString() : "1";
    }
}
