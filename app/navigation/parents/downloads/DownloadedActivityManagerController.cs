/*
 * Keeps the list of downloaded games in step with the storage. GenerateList rebuilds it when the
 * page is enabled and after each game fetched, while the delete handlers take records out of
 * activityData and call ShowRoom to refresh what depends on them. DownloadAll is a routine that
 * goes through the games one by one. The dialog's button cancels it by clearing IsDownloading,
 * which the routine checks after each game; while run is set, no second routine is started.
 */
using System.Globalization;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;

namespace QUIB.Framework;

/// <summary>Lists the games whose files are on this computer, deletes them, and fetches those of all others.</summary>
public sealed class DownloadedActivityManagerController : Component
{
    /// <summary>
    /// The index is the number of times BytesToString has divided by 1024.
    /// </summary>
    static readonly string[] Units = ["B", "KB", "MB", "GB", "TB"];

    /// <summary>
    /// Holds headers as well as rows, so that ClearList can destroy both.
    /// </summary>
    readonly List<SceneObject> listItems = [];
    List<IDownloadedActivityFileMetaData> activityData = [];
    Routine? run;

    public required ConfigurationSceneController sceneController;

    /// <summary>The page to return to.</summary>
    public required SceneObject previousMenu;

    /// <summary>Holds the headers and rows.</summary>
    public required SceneObject list;

    /// <summary>Shows in place of an empty list.</summary>
    public required SceneObject emptyPicture;

    public required Blueprint labelBlueprint;
    public required Blueprint itemBlueprint;
    public required StorageDisplay storageDisplay;
    public required Button deleteAllButton;

    /// <summary>Tells what is being fetched.</summary>
    public required DownloadingAllDisplayModal DownloadingAllDisplay;

    /// <summary>Everything is being fetched, and nobody has cancelled that.</summary>
    public bool IsDownloading { get; private set; }

    static AppController App => AppController.Instance!;

    static IStorageControllerCore Storage => App.StorageController.StorageControllerCore;

    protected override void OnEnable() => GenerateList();

    /// <summary>
    /// Clears run too, because HandleDownloadAllButton would otherwise find it set on the next
    /// visit and start nothing.
    /// </summary>
    protected override void OnDisable()
    {
        IsDownloading = false;
        run = null;
    }

    public void GenerateList()
    {
        // Old items go first, as the copies made below are added to the same list.
        ClearList();
        // No data becomes an empty list, so grouping and counting need no null check.
        activityData = Storage.GetDownloadedActivityData() ?? [];
        // Groups come in the order in which their first record appears. A game with the categories
        // "featured" and "puzzles" lands under "PUZZLES", and one without any under "UNSORTED".
        foreach (var group in activityData.GroupBy(CategoryOf))
        {
            var label = labelBlueprint.CopyTo(list);
            label.Find<Text>()!.Content = group.Key;
            listItems.Add(label);
            foreach (var record in group)
                listItems.Add(MakeRow(record));
        }
        ShowRoom();
    }

    /// <summary>
    /// Reads the count from activityData, so callers change that list first.
    /// </summary>
    void ShowRoom()
    {
        emptyPicture.SetActive(activityData.Count == 0);
        deleteAllButton.IsInteractable = activityData.Count > 0;
        storageDisplay.UpdateDisplay();
    }

    SceneObject MakeRow(IDownloadedActivityFileMetaData record)
    {
        var row = itemBlueprint.CopyTo<DownloadActivityManagerListItem>(list);
        row.activityName.Content = TitleOf(record.ActivityJson);
        row.dataLabel.Content = BytesToString(record.DownloadedBytes);
        row.deleteButton.Clicked += () => HandleDeleteButton(record, row);
        return row.Object;
    }

    void ClearList()
    {
        listItems.ForEach(item => item.Destroy());
        listItems.Clear();
    }

    /// <summary>The first gallery in which the game is found, in capitals.</summary>
    static string CategoryOf(IDownloadedActivityFileMetaData record) =>
        ((record.ActivityJson?["category"] as JArray)?.Values<string>()
            .FirstOrDefault(category => category != "featured") ?? "unsorted")
            .ToUpperInvariant();

    /// <summary>
    /// A missing entry or title gives an empty string, so rows and log lines need no null check.
    /// </summary>
    static string TitleOf(JObject? entry) => entry?.Value<string>("title") ?? "";

    /// <summary>As in "1.5 KB".</summary>
    public static string BytesToString(long bytes)
    {
        // 500 bytes stay "500.0 B", and 1572864 are divided twice and give "1.5 MB". Division
        // stops at the last unit, so 2048 TB reads "2048.0 TB".
        var (value, unit) = ((double)bytes, 0);
        for (; value >= 1024 && unit < Units.Length - 1; unit++)
            value /= 1024;
        // The invariant culture keeps the decimal point the same in every language.
        return string.Format(CultureInfo.InvariantCulture, "{0:0.0} {1}", value, Units[unit]);
    }

    public void HandleCancelButton() => sceneController.ShowMenu(previousMenu);

    // Deleting

    public void HandleDeleteButton(IDownloadedActivityFileMetaData record, DownloadActivityManagerListItem row)
    {
        Log.Info("DownloadedActivityManagerController :: HandleDeleteButton :: Delete data for " + TitleOf(record.ActivityJson));
        Delete(record);
        row.Object.Destroy();
        // The record goes as well as the row, so that after the last game the count is 0: the
        // empty picture shows and the button to delete all turns off.
        activityData.Remove(record);
        ShowRoom();
    }

    public void HandleDeleteAllButton()
    {
        Log.Info("DownloadedActivityManagerController :: HandleDeleteAllButton");
        // Needs the records, so it runs before they are cleared. Delete catches disk errors
        // itself, and one stubborn game does not keep the rest from being deleted.
        activityData.ForEach(Delete);
        activityData.Clear();
        ClearList();
        ShowRoom();
    }

    /// <summary>What cannot be deleted, as on a disk that has become read-only, is listed again at the next visit.</summary>
    static void Delete(IDownloadedActivityFileMetaData record)
    {
        // Only I/O and access errors are caught; another exception reaches the caller and would
        // end the loop over all games.
        try
        {
            record.DeleteDownloadedData();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The files of " + TitleOf(record.ActivityJson) + " could not be deleted", error);
        }
    }

    // Fetching everything

    public void HandleDownloadAllButton()
    {
        Log.Info("DownloadedActivityManagerController :: HandleDownloadAllButton");
        DownloadingAllDisplay.Reveal();
        // One that was cancelled may still be waiting for its last game; it goes on.
        IsDownloading = true;
        // A routine still under way sees IsDownloading true again at its next check and carries on
        // with the following game.
        if (run != null)
            return;
        App.AnalyticsManager.LogEvent("MENU_DOWNLOAD_ALL_ACTIVITIES", AnalyticsEventType.GameActivity);
        run = Run(DownloadAll());
    }

    IEnumerator<Wait> DownloadAll()
    {
        var missing = 0;
        // Works on a copy, because the loop spans many frames and a change to the source meanwhile
        // would break the enumeration. Missing data gives an empty run.
        foreach (var entry in (App.DataManager.ActivitiesJson ?? []).OfType<JObject>().ToList())
        {
            var id = entry.Value<string>("id");
            // Without an id there is nothing to ask for.
            if (string.IsNullOrWhiteSpace(id))
                continue;
            var title = TitleOf(entry);
            Log.Info("Downloading " + title);
            DownloadingAllDisplay.UpdateModalText("Downloading " + title);
            var files = App.DataManager.PreloadActivityAsync(id);
            // Waits for the task and also for open connections to close, before the next game
            // begins. Cancelling is not checked here, so the current game is finished first.
            while (!files.IsCompleted || Storage.ConcurrentConnections > 0)
                yield return Wait.Frame;
            // Asks the game's own data whether it can be played offline. An id that leads to no
            // game template is not counted.
            if (App.DataManager.GetActivityDataObject(id) is IGameTemplateDataObject game && !game.IsAvailableOffline())
                missing++;
            // Comes before the check for cancelling, so that the last game fetched is listed as
            // well.
            GenerateList();
            if (!IsDownloading)
                break;
        }
        DownloadingAllDisplay.UpdateButtonText("DONE");
        // With nothing missing and no cancel, the first text shows. With 2 missing, the second
        // adds "2 could not be fetched" and the reason; after a cancel with none missing it stands
        // alone.
        DownloadingAllDisplay.UpdateModalText(IsDownloading && missing == 0
            ? "All games are here now!\nFilms are kept one by one: see \"Films to keep\"."
            : "Done downloading activities!"
                + (missing == 0 ? "" : $"\n{missing} could not be fetched: {DownloadTrouble.Reason}"));
        // Cleared only after the text above has read it. From here on the dialog's button closes
        // instead of cancelling.
        IsDownloading = false;
        run = null;
    }

    /// <summary>Cancels while something is fetched, and closes the dialog otherwise.</summary>
    public void HandleDownloadingModalButton()
    {
        if (!IsDownloading)
        {
            DownloadingAllDisplay.Conceal();
            return;
        }
        // Only the flag falls here; run stays set until the routine has finished its current game
        // and noticed.
        IsDownloading = false;
        DownloadingAllDisplay.UpdateModalText("Cleaning up activities.....");
    }
}
