using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Shows the records of a gallery in pages that a swipe or a button turns; after the last comes the first again. There are only
/// three pages, the one in view and its neighbours, and after each turn their tiles change places.
/// </summary>
public sealed class GalleryListController : Component
{
    public const int itemsPerPage = 6;

    /// <summary>The page in view; one lies before it and one after it.</summary>
    const int Current = 1;

    /// <summary>Tiles in view or beside it, with the number of their record.</summary>
    readonly List<(int Record, SceneObject Tile)> items = [];

    /// <summary>Tiles without a page, by the number of their record.</summary>
    readonly Dictionary<int, Stack<SceneObject>> itemsPools = [];

    readonly List<SceneObject> pages = [];
    bool waitingForSnap;

    /// <summary>Holds the pages.</summary>
    public required SceneObject content;

    public required Blueprint pagePrefab;
    public required Blueprint itemPrefab;
    public required Carousel carousel;
    public required GalleryCarouselButtonManager buttonStateManager;

    /// <summary>Keeps fingers away while a page turns.</summary>
    public required SceneObject blocker;

    /// <summary>Holds tiles that are on no page, switched off.</summary>
    public required SceneObject pool;

    public List<IActivityDataObject> data { get; private set; } = [];

    /// <summary>
    /// The record in the first place of the page in view. It grows or shrinks with every turn and wraps around.
    /// </summary>
    public int listIndex { get; set; }

    /// <summary>The first page is filled.</summary>
    public event Action? initializationComplete;

    public static Signal NextPage = new();
    public static Signal PrevPage = new();

    /// <summary>All tiles look at their records again.</summary>
    public static Signal UpdateAllItems = new();

    protected override void OnCreate()
    {
        GalleryItemController.selected += Count;
        carousel.SwipeStarted += TogglerSwipeMoveStarts;
        carousel.DragBegan += TogglerDragBegin;
        carousel.MoveCompleted += TogglerMoveComplete;
    }

    public void UpdateData(List<IActivityDataObject> data)
    {
        this.data = data;
        pages.ForEach(page => page.Destroy());
        pages.Clear();
        items.Clear();
        foreach (var tile in itemsPools.Values.SelectMany(tiles => tiles))
            tile.Destroy();
        itemsPools.Clear();

        for (var page = 0; page < 3; page++)
            pages.Add(pagePrefab.CopyTo(content));
        carousel.Center(Current);
        buttonStateManager.ManageState(data.Count, itemsPerPage);
        ToggleScrollRect(data.Count > itemsPerPage);
        Run(FillFirstPage());
    }

    IEnumerator<Wait> FillFirstPage()
    {
        yield return Wait.Frame;
        SetCurrentPageContent(listIndex);
        initializationComplete.Raise();
    }

    void SetCurrentPageContent(int index)
    {
        foreach (var (record, tile) in items)
        {
            tile.SetParent(pool, keepWorld: false);
            if (!itemsPools.TryGetValue(record, out var free))
                itemsPools[record] = free = [];
            free.Push(tile);
        }
        items.Clear();

        if (data.Count <= itemsPerPage)
            Fill(Current, 0, data.Count);
        else
        {
            for (var page = 0; page < pages.Count; page++)
                Fill(page, index + (page - Current) * itemsPerPage, itemsPerPage);
        }
    }

    void Fill(int page, int first, int count)
    {
        for (var i = first; i < first + count; i++)
        {
            var record = (i % data.Count + data.Count) % data.Count;
            items.Add((record, TakeTile(record, pages[page])));
        }
    }

    SceneObject TakeTile(int record, SceneObject page)
    {
        if (!itemsPools.TryGetValue(record, out var free) || !free.TryPop(out var tile))
            return itemPrefab.CopyTo<GalleryItemController>(page, item => item.data = (ActivityDataObject)data[record]).Object;
        tile.SetParent(page, keepWorld: false);
        return tile;
    }

    // Turning

    public void Next() => Turn(forward: true);

    public void Prev() => Turn(forward: false);

    void Turn(bool forward)
    {
        if (waitingForSnap)
            return;
        (forward ? NextPage : PrevPage).Raise();
        TogglerSwipeMoveStarts();
        carousel.Step(forward);
    }

    void TogglerSwipeMoveStarts()
    {
        waitingForSnap = true;
        ToggleScrollRect(false);
        ToggleCanvasBlocked(true);
    }

    void TogglerDragBegin() => UpdateAllItems.Raise();

    /// <summary>The page that came into view becomes the middle one of the three, in the same moment and so unseen.</summary>
    void TogglerMoveComplete(bool wasInstant, bool wasForward)
    {
        if (wasInstant)
            return;
        listIndex += wasForward ? itemsPerPage : -itemsPerPage;
        SetCurrentPageContent(listIndex);
        carousel.Center(Current);
        Run(Settle());
    }

    IEnumerator<Wait> Settle()
    {
        yield return Wait.Frame;
        ToggleScrollRect(true);
        ToggleCanvasBlocked(false);
        waitingForSnap = false;
    }

    void Count(IActivityDataObject record) => ZuveDedodivListController.CountSelection(record);

    public void ToggleScrollRect(bool on) => carousel.Get<ScrollView>()!.Enabled = on;

    public void ToggleCanvasBlocked(bool on) => blocker.SetActive(on);
}
