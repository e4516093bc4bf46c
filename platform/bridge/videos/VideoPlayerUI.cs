/*
 * Passes events between a DownloadVideoController and the controls on the panel, without touching
 * the video itself. Progress and playing state come in from the controller and are raised again
 * for the parts of the panel, while presses and seeks go out as events that the controller turns
 * into playback. Apart from this, a tap or a seek reveals the parts and restarts the countdown
 * that conceals them.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>The panel of a video: it comes with a tap on the picture and hides again when nobody uses it.</summary>
public sealed class VideoPlayerUI : StandardController
{
    public DownloadVideoController? downloadVideo;

    /// <summary>Seconds after the last touch until the panel hides.</summary>
    public float autoHideTime = 1;

    public bool playing;
    public VideoProgressController? progress;

    /// <summary>The parts of the panel.</summary>
    public Transition[] transitions = [];

    public event Action<float>? progressUpdated;
    public event Action? playPressed;
    public event Action? pausePressed;
    public event Action? fastForwardPressed;
    public event Action? rewindPressed;
    public event Action<float>? seeked;
    public event Action<bool>? playingStateUpdated;

    protected override void SetupProps()
    {
        base.SetupProps();
        // Replaces a bar set in the scene, even with none, and has to run before StartListening,
        // which subscribes to the bar found here.
        progress = Object.Find<VideoProgressController>(inactive: true);
    }

    protected override void StartListening()
    {
        if (downloadVideo != null)
        {
            downloadVideo.progressUpdated += OnProgressUpdated;
            downloadVideo.playingStateUpdated += UpdatePlayingState;
        }
        if (progress != null)
            progress.seeked += OnSeek;
    }

    protected override void StopListening()
    {
        if (downloadVideo != null)
        {
            downloadVideo.progressUpdated -= OnProgressUpdated;
            downloadVideo.playingStateUpdated -= UpdatePlayingState;
        }
        if (progress != null)
            progress.seeked -= OnSeek;
    }

    public void OnPlayButtonPressed()
    {
        // The panel changes before the player is asked. A listening controller then reports the
        // same state back, so playingStateUpdated can be raised twice for one press.
        UpdatePlayingState(true);
        playPressed.Raise();
    }

    public void OnPauseButtonPressed()
    {
        UpdatePlayingState(false);
        pausePressed.Raise();
    }

    public void OnRewindButtonPressed() => rewindPressed.Raise();

    public void OnFastForwardButtonPressed() => fastForwardPressed.Raise();

    /// <summary>The child has touched the picture.</summary>
    public void OnObjectClick()
    {
        Show();
        AutoHide();
    }

    public void Show()
    {
        foreach (var transition in transitions.Where(transition => transition.Object.IsActive))
            transition.Reveal();
    }

    public void Hide()
    {
        foreach (var transition in transitions.Where(transition => transition.Object.IsActive))
            transition.Conceal();
    }

    public void AutoHide()
    {
        // Drops the countdown already running, so the last touch counts: with 1 second, touches at
        // 0 and 0.6 hide the panel at 1.6, not at 1.
        CancelDelay(nameof(Hide));
        Delay(autoHideTime, Hide);
    }

    public void OnSeek(float percent)
    {
        seeked.Raise(percent);
        Show();
        AutoHide();
    }

    public void UpdatePlayingState(bool playing)
    {
        this.playing = playing;
        playingStateUpdated.Raise(playing);
    }

    public void OnProgressUpdated(float time, float total, float percent) => progressUpdated.Raise(percent);
}
