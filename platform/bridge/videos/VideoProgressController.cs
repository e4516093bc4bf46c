using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>The bar that shows how far a video is, with the scrubber on it.</summary>
public sealed class VideoProgressController : Component
{
    /// <summary>Stretched over the whole bar; its width is taken back to the share that has played.</summary>
    public SceneObject? progressCurrent;

    public VideoPlayerUI? ui;
    public SceneObject? scrubber;
    public VideoScrubberController? scrubberController;

    /// <summary>From 0 to 1.</summary>
    public float progress;

    /// <summary>The child has moved the scrubber to this share.</summary>
    public event Action<float>? seeked;

    protected override void OnEnable()
    {
        SetupProps();
        StartListening();
        UpdateProgress(progress);
    }

    protected override void OnDisable() => StopListening();

    public void UpdateProgress(float percent)
    {
        progress = percent;
        if (progressCurrent == null)
        {
            Log.Warning("Progress not available");
            return;
        }
        var width = Transform.SizeDelta.X;
        progressCurrent.Transform.SizeDelta = progressCurrent.Transform.SizeDelta with { X = -(1 - percent) * width };
        if (scrubber.Exists() && scrubberController is { dragging: false })
            scrubber.Transform.LocalPosition = new(width * percent, scrubber.Transform.LocalY, 0);
    }

    public void OnScrubberDragged(float percent)
    {
        UpdateProgress(percent);
        seeked.Raise(percent);
    }

    void SetupProps() => scrubberController = scrubber.OrNone()?.Get<VideoScrubberController>();

    void StartListening()
    {
        if (ui != null)
            ui.progressUpdated += UpdateProgress;
        if (scrubberController != null)
            scrubberController.dragged += OnScrubberDragged;
    }

    void StopListening()
    {
        if (ui != null)
            ui.progressUpdated -= UpdateProgress;
        if (scrubberController != null)
            scrubberController.dragged -= OnScrubberDragged;
    }
}
