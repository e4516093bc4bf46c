using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>A film before the first phase, for a scene that has one. It comes out of the dark and goes back there.</summary>
public sealed class SmoothieMakerVideoPlayer : SmoothieMakerPhase
{
    const float FadeSeconds = 1;

    bool isClosing;

    public required VideoPlayer videoPlayer;

    /// <summary>Covers the film.</summary>
    public required Image blackFade;

    public event Action? VideoComplete;

    public override void StartPhase()
    {
        base.StartPhase();
        FadeVideo(fadeIn: true);
        videoPlayer.EndReached += _ => CloseDown();
        // Nobody waits for a film that cannot be shown.
        videoPlayer.Failed += (_, _) => CloseDown();
        videoPlayer.Play();
    }

    public void SkipVideoButtonPushed() => CloseDown();

    Tween FadeVideo(bool fadeIn) => Tween.Alpha(blackFade, fadeIn ? 0 : 1, FadeSeconds);

    void CloseDown()
    {
        if (isClosing)
            return;
        isClosing = true;
        FadeVideo(fadeIn: false).OnComplete(() =>
        {
            videoPlayer.Stop();
            VideoComplete.Raise();
            Object.Destroy();
        });
    }
}
