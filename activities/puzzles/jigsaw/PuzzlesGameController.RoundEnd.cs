/*
 * Carries a finished round over to the next one. Place starts FinishGame with the last piece; it
 * takes PlayVideo if a film is ready and ChangeOver if not, and both lead to ContinueFromFinish.
 * An empty rounds collection means that no picture follows, so the fade to the next one is left
 * out and the celebration starts. The film's curtain runs as tweens beside the coroutine, which
 * waits by the clock, so the shares of VideoTransitionTime in CoverGame and UncoverGame must add
 * up to the whole.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Jigsaw;

/// <summary>The end of a round: a film if the picture has one, then the next picture or the celebration.</summary>
public sealed partial class PuzzlesGameController
{
    const float PrepareSeconds = 5;
    const float MostExtraSeconds = 5;
    const float UncoverBeforeEnd = 1;
    const float FadeAfterVideo = 0.33f;
    const float WaitAfterVideo = 1;

    /// <summary>Seconds from the last piece to what comes next.</summary>
    public float mDelay = 3;

    /// <summary>Seconds from the game to the film, and back.</summary>
    public float VideoTransitionTime = 3;

    /// <summary>Lies above <see cref="VideoTransitionOverlay"/>, and fades.</summary>
    public required VideoPlayer videoPlayer;

    public required SceneObject BackgroundCanvas;
    public required SceneObject UICanvas;
    public required SceneObject VideoTransitionCanvas;

    /// <summary>Covers the game while the film comes and goes.</summary>
    public required Image VideoTransitionOverlay;

    bool roundHasVideo;
    SceneObject? spawnedStars;

    void PrepareVideo(string? address)
    {
        var file = string.IsNullOrEmpty(address) ? null : AppController.Instance?.StorageController.GetAssetPath(address);
        // False for a null path too, so an empty address, an absent AppController and a missing
        // file all lead to a round without a film.
        roundHasVideo = File.Exists(file);
        if (!roundHasVideo)
            return;
        videoPlayer.Source = file!;
        videoPlayer.Prepare();
    }

    /// <summary>Runs from the moment of the last piece.</summary>
    IEnumerator<Wait> FinishGame()
    {
        hintButton!.IsInteractable = false;
        HideHint();
        if (roundHasVideo)
        {
            videoPlayer.Prepare();
            // Preparation gets 5 seconds at most; a film that is still not ready, or has no
            // length, is skipped in favour of ChangeOver.
            var latest = Game.Time + PrepareSeconds;
            yield return Wait.Until(() => videoPlayer.IsPrepared || Game.Time >= latest);
        }
        if (roundHasVideo && videoPlayer is { IsPrepared: true, Length: > 0 })
            yield return Run(PlayVideo());
        else
            yield return Run(ChangeOver());
        ContinueFromFinish();
    }

    /// <summary>
    /// With mDelay at 3, the next picture starts to fade in after 2.1 s, takes 0.6 s and stands
    /// whole for another 0.6 s. After the last round there is only a wait of 1.5 s.
    /// </summary>
    IEnumerator<Wait> ChangeOver()
    {
        FadeOutlines();
        if (rounds.Count == 0)
        {
            // The celebration leaves time to look at the last picture, too.
            yield return Wait.Seconds(mDelay * 0.5f);
            yield break;
        }
        yield return Wait.Seconds(mDelay * 0.7f);
        ShowNextPicture(mDelay * 0.2f);
        yield return Wait.Seconds(mDelay * 0.2f);
        // Whole for a moment, before it falls apart.
        yield return Wait.Seconds(mDelay * 0.2f);
    }

    IEnumerator<Wait> PlayVideo()
    {
        AdjustVideoAspectRatio();
        spawnedStars.OrNone()?.SetActive(false);
        muteMusicVolume.Raise();
        // Has to be active before CoverGame fades the overlay and the film in.
        VideoTransitionCanvas.SetActive(true);
        Guard("Tweening1", CoverGame);
        yield return Wait.Seconds(VideoTransitionTime);
        // The game is hidden behind the film by now, so the board comes back without its lines.
        FadeOutlines();

        // The clock has the last word: a film that stands still must not keep the child.
        var latest = Game.Time + videoPlayer.Length + MostExtraSeconds;
        // Uncovering starts one second before the end, while the film still runs. For a film of 20
        // s the wait ends after 25 s at the latest.
        yield return Wait.Until(() => SecondsLeft <= UncoverBeforeEnd || Game.Time >= latest);

        unmuteMusicVolume.Raise();
        Guard("Tweening2", UncoverGame);
        yield return Wait.Seconds(VideoTransitionTime);
        if (rounds.Count == 0)
        {
            yield return Wait.Seconds(mDelay * 0.5f);
            yield break;
        }
        ShowNextPicture(FadeAfterVideo);
        yield return Wait.Seconds(WaitAfterVideo);
    }

    /// <summary>
    /// Counted in frames: at frame 270 of 300 and 30 frames a second, one second is left.
    /// </summary>
    float SecondsLeft => (videoPlayer.FrameCount - videoPlayer.CurrentFrame) / videoPlayer.FrameRate;

    public void AdjustVideoAspectRatio()
    {
        const float Wide = 16 / 9f;
        // A 4:3 screen, about 1.33, is narrower than 1.78 and fits the film horizontally; a wider
        // one fits it vertically. At exactly 16:9 the player keeps the fit it has.
        if (Screen.Ratio != Wide)
            videoPlayer.Fit = Screen.Ratio < Wide ? VideoFit.Horizontally : VideoFit.Vertically;
    }

    /// <summary>Whatever goes wrong on the way to the film or back, the round goes on.</summary>
    void Guard(string step, Action change)
    {
        try
        {
            change();
        }
        catch (Exception error)
        {
            // Logged and not thrown on, so PlayVideo continues with its timed waits even if no
            // tween was started.
            Log.Error($"{this}: the film's curtain failed", error);
            AppController.Instance?.ErrorLoggingService.LogException($"{step} Video Tranistion Status: {VideoTransitionOverlay}"
                + $"\n video Player Status: {videoPlayer}\n UICanvas status: {UICanvas}\n Background canvas:{BackgroundCanvas}");
        }
    }

    void CoverGame()
    {
        // With 3 s in all, the overlay closes in 1.8 s and the film appears in 1.2 s.
        var (closing, opening) = (VideoTransitionTime * 0.6f, VideoTransitionTime * 0.4f);
        Tween.Alpha(VideoTransitionOverlay, 1, closing).Ease(Ease.InOutQuart).OnComplete(() =>
        {
            videoPlayer.Object.SetActive(true);
            videoPlayer.Alpha = 0;
            videoPlayer.StepForward();
            videoPlayer.Play();
            Tween.Alpha(videoPlayer, 1, opening).Ease(Ease.InOutQuart);
            // The game may vanish only now that the overlay is opaque; the overlay then fades
            // beneath the film that is appearing.
            ShowGame(false);
            Tween.Alpha(VideoTransitionOverlay, 0, opening).Ease(Ease.InOutQuart);
        });
    }

    void UncoverGame()
    {
        var (closing, opening) = (VideoTransitionTime * 0.4f, VideoTransitionTime * 0.6f);
        // The overlay lies under the film, so making it opaque at once goes unseen. When the film
        // has faded, the game is switched on behind it and then uncovered.
        VideoTransitionOverlay.Alpha = 1;
        Tween.Alpha(videoPlayer, 0, closing).Ease(Ease.InOutQuart).OnComplete(() =>
        {
            videoPlayer.Object.SetActive(false);
            ShowGame(true);
            Tween.Alpha(VideoTransitionOverlay, 0, opening).Ease(Ease.InOutQuart)
                .OnComplete(() => VideoTransitionCanvas.SetActive(false));
        });
    }

    void ShowGame(bool shows)
    {
        UICanvas.SetActive(shows);
        BackgroundCanvas.SetActive(shows);
    }

    void FadeOutlines()
    {
        foreach (var place in places.Values)
            place.FadeOut();
    }

    void ShowNextPicture(float seconds)
    {
        // The fading image received the next round's sprite when the board was cut, so nothing has
        // to be loaded here.
        foreach (var place in places.Values)
            Tween.Alpha(place.fadeToImage, 1, seconds);
    }

    public void ContinueFromFinish()
    {
        if (rounds.Count == 0)
        {
            CelebrateAndEnd();
            return;
        }
        // ShowPuzzle cuts whatever picture is current, so the new round has to begin first. The
        // board already shows that picture, which lets the new cut replace the old one without a
        // preview.
        StartNextRound();
        ShowPuzzle();
    }
}
