/*
 * Runs the download button of one film tile as a small state machine. SetData binds the tile to
 * its film and must come first; the state is then read from the storage. A press starts, stops or
 * deletes according to that state, and each change is drawn by UpdateUIElements. All tiles share
 * the static set of films under way, which limits parallel transfers. A transfer can outlive its
 * tile, so its callbacks check that the tile still exists.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Lies on the tile of a film: one button fetches it for a journey, stops that, and takes the film away again.</summary>
public sealed class DownloadableGalleryUI : Component
{
    /// <summary>
    /// StoppingDownload and DeletingDownload last only while their animation runs, and presses are
    /// ignored meanwhile.
    /// </summary>
    public enum DownloadingUIState
    {
        NotDownloaded, Downloading, Downloaded, StoppingDownload, Processing, DeletingDownload,
        Offline
    }

    /// <summary>
    /// Counted over all tiles, including films begun before the gallery was last left.
    /// </summary>
    const int MAX_DOWNLOADS = 3;
    const float GrowSeconds = 0.35f;
    const float CompleteSeconds = 0.15f;
    const float UndoSeconds = 0.5f;
    const float OfflineVeil = 0.5f;

    /// <summary>The films under way. They go on when the gallery is left, so the run keeps them.</summary>
    static readonly PerRun<HashSet<string>> downloads = new(() => []);

    /// <summary>A grown-up has allowed mobile data in this run.</summary>
    static readonly PerRun<bool> dataDownloadConfirmed = new();

    Image? bgFadeImage;

    /// <summary>
    /// RemoveDownloadButton, RayCastBlocker and DownloadProgressImage have to be set before
    /// SetData, which draws the state at once. WifiIcon may be left unset.
    /// </summary>
    public IActivityDataObject? Data;
    public SceneObject? VideoBlackFade;
    public Button? PlayVideoButton;
    public Image? deleteButtonBG;
    public Image? DownloadProgressBG;
    public Image? DownloadProgressImage;
    public SceneObject? RemoveDownloadButton;
    public Button? DownloadableIcon;
    public Button? DownloadedIcon;
    public SceneObject? RayCastBlocker;
    public SceneObject? WifiIcon;

    /// <summary>Says in words what the sign means, and more to whoever presses it.</summary>
    public Button? OfflineSub;

    /// <summary>
    /// Starts as NotDownloaded, the first value of the enum, until SetData has asked the storage.
    /// </summary>
    public DownloadingUIState CurrentDLState { get; private set; }

    public static int currentDownloads => downloads.Value.Count;

    /// <summary>
    /// Raised when the deletion animation has ended and the tile already shows its new state.
    /// </summary>
    public event Action? DeleteCompleteEvent;

    /// <summary>A film of the gallery in view could not be fetched.</summary>
    public static Signal VideoDownloadFailedEvent = new();

    static IStorageControllerCore Storage => AppController.Instance!.StorageController.StorageControllerCore;

    /// <summary>
    /// Also true with a working connection if the catalogue had to fall back to its internal data.
    /// </summary>
    static bool IsOutOfReach => !ZorlaAppController.IsOnline || AppController.Instance!.DataManager.IsFallingBackToInternalData;

    public void SetData(IActivityDataObject data, SceneObject? blackFade, Button? playVideoButton, Image? deleteButtonBG)
    {
        (Data, VideoBlackFade, this.deleteButtonBG) = (data, blackFade, deleteButtonBG);
        // Without a button of its own the tile uses the one on its parent, so one of the two has
        // to exist.
        PlayVideoButton = playVideoButton ?? Object.Parent!.Get<Button>();
        bgFadeImage = blackFade?.Get<Image>();
        ShowPresentState();
    }

    /// <summary>The same film may have another tile on another page, where it was fetched, stopped or taken away.</summary>
    public void Refresh()
    {
        var isHere = Storage.IsVideoAssetDownloaded(Data!.Id);
        var isComing = Storage.IsVideoDownloading(Data.Id);
        // Redraws only where the shown state contradicts the storage. The passing states are left
        // alone, so their animations run to the end. A film in the shared set still counts as
        // coming although the storage does not report its transfer yet.
        if (CurrentDLState == DownloadingUIState.NotDownloaded && (isHere || isComing)
            || CurrentDLState == DownloadingUIState.Downloading && !isComing && !downloads.Value.Contains(Data.Id)
            || CurrentDLState == DownloadingUIState.Downloaded && !isHere)
            ShowPresentState();
    }

    void ShowPresentState()
    {
        var data = Data!;
        if (Storage.IsVideoDownloading(data.Id))
        {
            // A new tile joins a transfer that an earlier one began, and so gets its progress and
            // its end.
            Storage.RegisterToDownloadingVideo(data.Id, VideoDownloadCompleteCallback, VideoDownloadProgressCallback);
            UpdateUIElements(DownloadingUIState.Downloading);
        }
        else if (Storage.IsVideoAssetDownloaded(data.Id))
            UpdateUIElements(DownloadingUIState.Downloaded);
        else
            UpdateUIElements(IsOutOfReach ? DownloadingUIState.Offline : DownloadingUIState.NotDownloaded);
    }

    /// <summary>
    /// StoppingDownload has no case below: only the state and the veil change, and
    /// StopDownloadMidway animates the rest.
    /// </summary>
    public void UpdateUIElements(DownloadingUIState newState)
    {
        CurrentDLState = newState;
        VideoBlackFade?.SetActive(newState != DownloadingUIState.Downloaded);
        switch (newState)
        {
            case DownloadingUIState.NotDownloaded:
                Show(DownloadableIcon, true);
                Show(DownloadedIcon, false);
                Show(DownloadProgressBG, false);
                Show(deleteButtonBG, false);
                RemoveDownloadButton!.SetActive(false);
                RayCastBlocker!.SetActive(false);
                Fill(0);
                break;
            case DownloadingUIState.Downloading:
                Show(DownloadableIcon, false);
                Show(DownloadProgressBG, true);
                Show(deleteButtonBG, true);
                RemoveDownloadButton!.SetActive(true);
                Tween.Value(Object, 0, 1, GrowSeconds, size => RemoveDownloadButton.Transform.UniformScale = size);
                break;
            case DownloadingUIState.Downloaded:
                Show(DownloadableIcon, false);
                Show(DownloadedIcon, true);
                Show(DownloadProgressBG, false);
                Show(deleteButtonBG, true);
                PlayVideoButton!.IsInteractable = true;
                RemoveDownloadButton!.SetActive(true);
                // A film found on the device never went through Downloading, where the button
                // grows from 0.
                RemoveDownloadButton.Transform.UniformScale = 1;
                RayCastBlocker!.SetActive(false);
                break;
            case DownloadingUIState.DeletingDownload:
                // Deleting ends in NotDownloaded or Offline, and both switch the blocker off
                // again.
                RayCastBlocker!.SetActive(true);
                AnimateButtons(DownloadedIcon?.Object);
                break;
            case DownloadingUIState.Offline:
                WifiIcon?.SetActive(true);
                Show(OfflineSub, true);
                Show(deleteButtonBG, false);
                Show(DownloadableIcon, false);
                Show(DownloadedIcon, false);
                // A film that was just taken away can be touched again, and there is nothing left to remove.
                RemoveDownloadButton!.SetActive(false);
                RayCastBlocker!.SetActive(false);
                if (bgFadeImage.Exists())
                    bgFadeImage.Alpha = OfflineVeil;
                break;
        }
    }

    static void Show(Component? part, bool on) => part.OrNone()?.Object.SetActive(on);

    /// <summary>The ring grows with the part that has come, and the veil draws back.</summary>
    void Fill(float progress)
    {
        // At a progress of 0.25 the ring is a quarter full and the veil still covers 0.75.
        DownloadProgressImage!.FillAmount = progress;
        if (bgFadeImage.Exists())
            bgFadeImage.FillAmount = 1 - progress;
    }

    // The button

    public void VideoDownloadButtonPressed()
    {
        if (CurrentDLState is DownloadingUIState.StoppingDownload or DownloadingUIState.DeletingDownload)
            return;
        // Removing a film needs no network, so Downloaded is let through. In the other states a
        // press without a connection opens the offline dialog, even while a film is coming.
        if (CurrentDLState != DownloadingUIState.Downloaded && !ZorlaAppController.IsOnline)
            ZorlaAppController.ShowOfflineModal();
        else if (CurrentDLState == DownloadingUIState.Downloading)
            StopDownloadMidway();
        else if (CurrentDLState == DownloadingUIState.Downloaded)
        {
            if (DeleteConfirmationModal.instance.Exists())
                DeleteConfirmationModal.instance.ShowDeleteConfirmation(DeleteDownloadedVideo, null);
            else
                DeleteDownloadedVideo();
        }
        else if (CurrentDLState != DownloadingUIState.NotDownloaded)
            return;
        else if (UseCellData())
        {
            // UseCellData has just made sure that the instance exists. The limit is checked only
            // after the answer, as other films may have started or ended meanwhile.
            DataDownloadConfirmationModalController.instance!.ShowDataDownloadConfirmation(() =>
            {
                dataDownloadConfirmed.Value = true;
                StartIfFree();
            }, null);
        }
        else
            StartIfFree();
    }

    /// <summary>Whether a grown-up has to allow mobile data first.</summary>
    public static bool UseCellData() => !dataDownloadConfirmed.Value && DataDownloadConfirmationModalController.instance.Exists()
        && AppController.Instance!.MiscNativeSupport is { } device
        && device.HasMobileDataOnly() && device.IsCellularDataAccessAllowedByApp();

    void StartIfFree()
    {
        // The count is tested first, so a film over the limit never enters the set. Add returns
        // false for a film already in it, which keeps one film from starting twice. With three
        // under way the press does nothing.
        if (downloads.Value.Count < MAX_DOWNLOADS && downloads.Value.Add(Data!.Id))
            StartDownloadingVideo();
    }

    // Fetching

    public void StartDownloadingVideo()
    {
        // Drawn before the transfer is requested, so that a callback that comes at once is not
        // overwritten by Downloading.
        UpdateUIElements(DownloadingUIState.Downloading);
        _ = AppController.Instance!.DataManager.DownloadVideo((IVimeoDataObject)Data!, VideoDownloadProgressCallback,
            VideoDownloadCompleteCallback);
    }

    /// <summary>
    /// StopDownloadMidway takes the film out of the set and leaves Downloading, so a report that
    /// still arrives cancels the transfer again.
    /// </summary>
    public void VideoDownloadProgressCallback(float progress)
    {
        // It was stopped before the transfer had begun.
        if (!downloads.Value.Contains(Data!.Id) && CurrentDLState != DownloadingUIState.Downloading)
            Storage.CancelDownloadingVideo(Data.Id);
        else if (this.Exists())
            Fill(progress);
    }

    /// <summary>Ends a transfer that an earlier visit to the gallery began.</summary>
    public void VideoDownloadCompleteCallback(bool success, string videoId) => VideoDownloadCompleteCallback(success);

    public void VideoDownloadCompleteCallback(bool success)
    {
        // Comes before the check for the tile. Otherwise three films that end after the gallery
        // was left would use up the limit for the rest of the run.
        downloads.Value.Remove(Data!.Id);
        // The gallery may have been left meanwhile.
        if (!this.Exists())
            return;
        // Who stops a film and fetches it again may ask twice for it, and gets it once.
        if (success || Storage.IsVideoAssetDownloaded(Data.Id))
        {
            CompleteDownloadOfVideo();
            return;
        }
        // Opens the dialog of FailedDownloadVideoModalController.
        VideoDownloadFailedEvent.Raise();
        UpdateUIElements(DownloadingUIState.NotDownloaded);
    }

    public void CompleteDownloadOfVideo()
    {
        Fill(1);
        AnimateButtons(DownloadProgressBG?.Object);
        // The empty tween is only a delay: Downloaded hides the ring, which would cut off its
        // animation.
        Tween.Value(Object, 0, 1, CompleteSeconds, _ => { }).OnComplete(() => UpdateUIElements(DownloadingUIState.Downloaded));
    }

    public void StopDownloadMidway()
    {
        downloads.Value.Remove(Data!.Id);
        Storage.CancelDownloadingVideo(Data.Id);
        PlayVideoButton!.IsInteractable = false;
        UpdateUIElements(DownloadingUIState.StoppingDownload);
        // A film stopped at 0.6 runs back from there to 0, while the veil closes from 0.4 to 1.
        Tween.Value(Object, DownloadProgressImage!.FillAmount, 0, UndoSeconds, Fill).OnComplete(() =>
        {
            PlayVideoButton.IsInteractable = true;
            UpdateUIElements(DownloadingUIState.NotDownloaded);
        });
    }

    // Taking away

    public void DeleteDownloadedVideo()
    {
        // Set before the film is deleted, so that a Refresh in between leaves the tile alone.
        UpdateUIElements(DownloadingUIState.DeletingDownload);
        Storage.DeleteDownloadedVideo(Data!.Id);
        SendVideoAnalytics();
        PlayVideoButton!.IsInteractable = false;
        Tween.Value(Object, 1, 0, UndoSeconds, Fill).OnComplete(() =>
        {
            PlayVideoButton.IsInteractable = true;
            // Without a connection the film cannot be fetched again, so the tile must not offer
            // it.
            UpdateUIElements(IsOutOfReach ? DownloadingUIState.Offline : DownloadingUIState.NotDownloaded);
            DeleteCompleteEvent.Raise();
        });
    }

    public void SendVideoAnalytics() =>
        AppController.Instance!.AnalyticsManager.LogEvent("video_deleted", new() { ["video_title"] = Data!.Title },
            AnalyticsEventType.GameActivity);

    static void AnimateButtons(SceneObject? target)
    {
        if (target.Exists())
            PressAnimation.SquashAndStretch(target);
    }
}
