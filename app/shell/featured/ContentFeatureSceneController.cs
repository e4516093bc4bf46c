/*
 * Leads an overlay that offers one activity and leaves again. OnStart begins a countdown, while a
 * caller runs InitalizeWithCalendarData or CreateGalleryItem as a routine. That routine waits for
 * the app's preload, fills the tile, stops the countdown and reveals the card. Choosing a tile
 * counts the selection and conceals the card, and static signals announce the steps to listeners
 * that hold no instance.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Offers one activity on top of any screen. It comes once somebody has told it which one, and leaves unseen when nobody does.
/// </summary>
public sealed class ContentFeatureSceneController : OverlaySceneController
{
    public const string SceneName = "ContentFeature";

    const float SecondsToWait = 10;

    Routine? patience;

    /// <summary>A tile of the galleries.</summary>
    public required Blueprint galleryItemPrefab;

    /// <summary>The tile fills it.</summary>
    public required SceneObject galleryItemPosition;

    public required Text titleText;

    public static Signal revealBegins = new();
    public static Signal concealBegins = new();
    public static Signal concealComplete = new();
    public static Signal activitySelected = new();

    protected override void OnStart() => patience = Run(LeaveUnseen());

    protected override void StartListening()
    {
        base.StartListening();
        GalleryItemController.selected += ItemSelected;
    }

    /// <summary>
    /// Goes straight to ConcealComplete, so on this path concealComplete is raised without
    /// revealBegins or concealBegins before it.
    /// </summary>
    IEnumerator<Wait> LeaveUnseen()
    {
        yield return Wait.Seconds(SecondsToWait);
        Log.Warning("Content Feature fetch timed out");
        ConcealComplete();
    }

    /// <summary>Shows the activity that an event of the calendar points to.</summary>
    public IEnumerator<Wait> InitalizeWithCalendarData(CalendarDataObject data)
    {
        titleText.Content = data.titleLine1;
        yield return Run(CreateGalleryItem(data.activityLinkID));
    }

    public IEnumerator<Wait> CreateGalleryItem(string activityLinkID)
    {
        var app = AppController.Instance!;
        yield return Wait.Until(() => app.AppPreloadComplete);
        // For an unknown activity the routine ends with nothing shown. The countdown is left
        // running on purpose of this order, so LeaveUnseen still closes the overlay.
        if (app.DataManager.GetActivityDataObject(activityLinkID) is not ActivityDataObject record)
            yield break;
        galleryItemPrefab.CopyTo<GalleryItemController>(galleryItemPosition,
            tile => (tile.data, tile.showTypeIndicator) = (record, true));
        // Stopped only now that the tile exists, so the time spent waiting for the preload counts
        // towards the ten seconds.
        patience?.Stop();
        Reveal();
    }

    public override void Reveal()
    {
        base.Reveal();
        revealBegins.Raise();
    }

    void ItemSelected(IActivityDataObject record)
    {
        // The selection is counted and announced before Conceal, so listeners hear
        // activitySelected ahead of concealBegins.
        ZuveDedodivListController.CountSelection(record);
        activitySelected.Raise();
        Conceal();
    }

    public override void Conceal()
    {
        base.Conceal();
        concealBegins.Raise();
    }

    protected override void ConcealComplete()
    {
        base.ConcealComplete();
        concealComplete.Raise();
    }
}
