using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Lets the slider on its object follow a video, and the video a finger on the slider.</summary>
public sealed class SeekSlider : Component, IPointerDown, IPointerUp
{
    /// <summary>The video needs a moment to get to its new place; the slider must not jump back meanwhile.</summary>
    const float SecondsToArrive = 0.3f;

    float _currentPlayTimeSliderValue;
    Slider _seekSlider = null!;

    public VimeoPlayer? vimeoPlayer;
    public bool isSeeking;

    /// <summary>The slider moves under a finger.</summary>
    public static Signal Seeking = new();

    public static Signal SeekForward = new();
    public static Signal SeekBackward = new();

    protected override void OnCreate()
    {
        VimeoPlayerController.VideoCompleted += Destroy;
        _seekSlider = Get<Slider>()!;
        _seekSlider.Changed += OnValueChanged;
    }

    protected override void OnFrame()
    {
        if (vimeoPlayer != null && !isSeeking)
            _seekSlider.Share = vimeoPlayer.Progress;
    }

    public void OnPointerDown(PointerData pointer)
    {
        CancelDelay(nameof(Arrive));
        _currentPlayTimeSliderValue = _seekSlider.Share;
        vimeoPlayer?.Pause();
        isSeeking = true;
    }

    public void OnPointerUp(PointerData pointer)
    {
        var value = _seekSlider.Share;
        if (value < _currentPlayTimeSliderValue)
            SeekBackward.Raise();
        else if (value > _currentPlayTimeSliderValue)
            SeekForward.Raise();
        vimeoPlayer?.Seek(value);
        vimeoPlayer?.Play();
        Delay(SecondsToArrive, Arrive);
    }

    public void OnValueChanged(float value)
    {
        if (isSeeking)
            Seeking.Raise();
    }

    void Arrive() => isSeeking = false;
}
