/*
 * Follows an activity's download and turns its uneven reports into a steadily moving bar.
 * OnDownload raises currentPercent, the goal, while UpdateProgress brings displayPercent towards
 * it frame by frame. A finished download sets the goal to 1, which makes the bar speed up to its
 * end and raise sequenceComplete. Separately, a delay brings up a way out for a child who has
 * waited long.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Shows how the files of an activity come, with a bar that always moves on, and opens the activity when they are there.
/// </summary>
public sealed class PreloaderSceneController : SceneController
{
    public const string SceneName = "ActivityPreloader";

    /// <summary>
    /// The goal at the start, so the bar has somewhere to go before the first report.
    /// </summary>
    const float START_PERCENT = 0.3f;
    /// <summary>
    /// Highest speed while catching up, in bar lengths per second; the accelerations below are per
    /// second squared.
    /// </summary>
    const float barAdvanceStep = 0.65f;
    const float stepSpeedAcceleration = 0.5f;
    const float stepSpeedFastDeceleration = 0.35f;
    const float stepSpeedSlowDeceleration = 0.05f;
    const float SlowestBehindTarget = 0.05f;
    const float SlowestAtTarget = 0.01f;
    const float timeToShowTimeOutUI = 10;

    /// <summary>How far the download is, which the bar follows.</summary>
    float currentPercent = START_PERCENT;

    float displayPercent;
    float currentStepSpeed;
    float targetStepSpeed;
    bool loadComplete;

    public SceneObject? LoadingBarContainer;

    /// <summary>Moves along the bar with its end.</summary>
    public SceneObject? progressIndicator;

    public CanvasGroup? timeOutUI;

    /// <summary>Words about the download, for grown-ups who wonder how long it takes.</summary>
    public Text? statusText;

    public Image? bg;
    public Image? icon;
    public Image? barBG;
    public Image? barFill;

    /// <summary>Tells a child about the way out.</summary>
    public VoiceOverAsset timeOutLine = new("dialogs/stillLoading");

    /// <summary>The bar is full.</summary>
    public static Signal sequenceComplete = new();

    /// <summary>
    /// Hides the inherited member of the same name, so a listener has to name this class to hear of
    /// the preloader.
    /// </summary>
    public new static Signal started = new();

    static IDataManager DataManager => AppController.Instance!.DataManager;

    protected override void OnStart()
    {
        try
        {
            // A failing theme is logged and costs just the decoration; the download is still
            // followed.
            GetCMSAssets();
        }
        catch (Exception error)
        {
            Log.Error("Failed to set preloader CMS assets", error);
        }
        base.OnStart();
        DataManager.PreloadingActivity += OnDownload;
        // Raised after subscribing, so that reports set off by a listener are heard.
        started.Raise();
        Run(UpdateProgress());
        Delay(timeToShowTimeOutUI, ShowTimeOut);
        Say("Asset download progress 0.0%");
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The data manager doesn't belong to this scene, and without this it would go on calling a
        // controller that is gone.
        DataManager.PreloadingActivity -= OnDownload;
    }

    public void OnDownload(object? sender, PreloadingActivityEventArgs download)
    {
        // The child may have left another activity while it was still coming.
        if (download.EventId != AppController.Instance!.activityData?.Id)
            return;
        if (download.Status == PreLoadingStatus.InProgress)
            PreloadProgress(download.ProgressPercent);
        else if (download.Status == PreLoadingStatus.Complete)
            PreloadComplete();
    }

    void PreloadProgress(float progress)
    {
        // Squeezes the download into what lies above the start: 0 gives 0.3, 0.5 gives 0.65 and 1
        // gives 1. A report that doesn't raise the goal is dropped, so the goal never falls here.
        var percent = START_PERCENT + (1 - START_PERCENT) * progress;
        if (percent <= currentPercent)
            return;
        currentPercent = percent;
        Say($"Asset download progress {(percent * 100).ToString("###.0", CultureInfo.InvariantCulture)}%");
    }

    void PreloadComplete()
    {
        // With files missing the goal isn't set to 1 here, so this path doesn't send the bar to
        // its end.
        if (ActivityFiles.AreMissing(AppController.Instance!.activityData!))
        {
            Apology.Say();
            return;
        }
        currentPercent = 1;
        Say("Asset download complete, loading activity.");
    }

    void Say(string status)
    {
        if (statusText.Exists())
            statusText.Content = status;
    }

    IEnumerator<Wait> UpdateProgress()
    {
        const float dt = Game.StepSeconds;
        var seenPercent = currentPercent;
        while (displayPercent < 1)
        {
            if (currentPercent >= 1)
            {
                // From a standstill this covers about 0.25 times the seconds squared, so the last
                // 0.36 of the bar takes some 1.2 seconds.
                currentStepSpeed += stepSpeedAcceleration * dt;
                displayPercent += dt * currentStepSpeed;
            }
            else
            {
                // The advance is what the goal gained since the last step, so it is above 0 just
                // in the step after a report.
                targetStepSpeed = FindTargetSpeed(dt, currentPercent - seenPercent);
                currentStepSpeed += (targetStepSpeed - currentStepSpeed) * dt;
                var next = displayPercent + dt * currentStepSpeed;
                // A step that would reach the goal is cut to a dt-sized part of itself, so the bar
                // slows to a crawl instead of stopping dead.
                if (next >= currentPercent)
                    next = displayPercent + (next - displayPercent) * dt;
                displayPercent = next;
            }
            seenPercent = currentPercent;
            // Keeps the last step from passing the end. The full bar is then shown for a frame
            // before the loop ends and the signal goes out.
            displayPercent = Math.Min(displayPercent, 1);
            ShowProgress();
            yield return Wait.Frame;
        }
        SequenceComplete();
    }

    void ShowProgress()
    {
        barFill!.FillAmount = displayPercent;
        // On a bar 800 wide, 0 puts the rider at -400, a half at 0 and 1 at 400.
        progressIndicator!.Transform.AnchoredX = barFill.Transform.Width * (displayPercent - 0.5f);
    }

    float FindTargetSpeed(float dt, float advance)
    {
        // Behind the goal, a report raises the speed, up to 0.65, and each step without one lowers
        // it slowly, down to 0.05, so the bar keeps moving.
        if (displayPercent < currentPercent)
            return advance > 0
                ? Math.Min(barAdvanceStep, targetStepSpeed + stepSpeedAcceleration * Math.Min(dt, advance))
                : Math.Max(SlowestBehindTarget, targetStepSpeed - stepSpeedSlowDeceleration * dt);
        // At the goal the speed falls faster, from 0.35 to 0 in about a second. The floor of 0.01
        // holds exactly at the goal and until the way out is shown.
        var mayCreep = displayPercent == currentPercent && timeOutUI is not { IsInteractable: true };
        return Math.Max(mayCreep ? SlowestAtTarget : 0, targetStepSpeed - stepSpeedFastDeceleration * dt);
    }

    void SequenceComplete()
    {
        if (loadComplete)
            return;
        loadComplete = true;
        sequenceComplete.Raise();
    }

    void ShowTimeOut()
    {
        if (!timeOutUI.Exists())
            return;
        // FindTargetSpeed reads this flag too, and stops the creeping once it is set.
        timeOutUI.IsInteractable = timeOutUI.BlocksTouch = true;
        Tween.Alpha(timeOutUI, 1, 1);
        timeOutLine.Play();
    }

    /// <summary>The way out when a download takes too long.</summary>
    public void AbandonLoadingScreen() => AppController.Instance!.NavigateBack();

    void GetCMSAssets()
    {
        if (DataManager.GetCurrentThemeCustomizationObject() is not { } theme)
            return;
        // DressLoading stands first because it does the dressing as well as answering; the bar
        // moves just when it succeeds on a wide picture.
        if (ThemePictures.DressLoading(bg) && ThemePictures.IsWide)
            LoadingBarContainer!.At(0, 16);
        Show(icon!, theme.PreloaderProgressCharacter, Colour.White);
        icon!.Transform.Anchored += new Vector2(theme.PreloaderProgressCharacterXOffset, theme.PreloaderProgressCharacterYOffset);
        var tint = Colour.Parse(theme.PreloaderProgressBarColor) ?? Colour.White;
        Show(barBG!, theme.PreloaderProgressBarFrame, tint);
        Show(barFill!, theme.PreloaderProgressBarFill, tint);
    }

    static void Show(Image image, string? address, Colour tint)
    {
        // Without a picture the image keeps its own sprite, colour and size, so the tint falls on
        // theme pictures alone.
        if (ContentPictures.FetchSprite(address) is not { } picture)
            return;
        image.Sprite = picture;
        image.Colour = tint;
        image.SetNativeSize();
    }
}
