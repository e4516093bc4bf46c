using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// Leads back from a video that cannot be played, or that has stood still for too long without anybody having paused it.
/// </summary>
public sealed class VideoRescue : Component
{
    public const float PatienceSeconds = 20;

    /// <summary>Time for the apology.</summary>
    public const float SecondsToLeave = 5;

    float stillSeconds;
    float lastTime;
    bool hasStarted;
    bool isOver;

    public required VideoPlayer video;
    public AudioSource? apology;

    /// <summary>Shown with the apology.</summary>
    public SceneObject? display;

    protected override void OnStart()
    {
        video.PlayingStarted += OnStarted;
        video.EndReached += OnEnded;
    }

    protected override void OnFrame()
    {
        if (isOver)
            return;
        var isStill = !hasStarted || video.IsPlaying && video.Time == lastTime;
        stillSeconds = isStill ? stillSeconds + Game.StepSeconds : 0;
        lastTime = video.Time;
        if (stillSeconds < PatienceSeconds)
            return;
        Log.Error($"The video {video.Source} does not go on.");
        GiveUp();
    }

    /// <summary>Says sorry, and goes back as the back button does.</summary>
    public void GiveUp()
    {
        if (isOver)
            return;
        isOver = true;
        video.Pause();
        display?.SetActive(true);
        apology?.Play();
        Run(Leave());
    }

    void OnStarted(VideoPlayer player) => hasStarted = true;

    void OnEnded(VideoPlayer player) => isOver = true;

    static IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(SecondsToLeave);
        yield return Wait.Until(() => !AppController.sceneTransitionInProgress);
        AppController.Instance.OrNone()?.NavigateBack();
    }
}
