using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

// Left alone, the screen lets a play sign appear on the first frame, counts down and opens it.
public sealed partial class ActivityCompleteController
{
    const float AppearSeconds = 1.5f;
    const float VanishSeconds = 0.75f;
    const float ShadeAlpha = 0.25f;

    static readonly string[] VideoScenes = ["VideoPlayer", "DownloadVideoPlayer"];

    Routine? autoPlay;

    /// <summary>Seconds of the countdown.</summary>
    public float autoPlayWaitTime = 5;

    /// <summary>Seconds from the reveal to the countdown.</summary>
    public float activityAutoPlayWait = 10;

    public required SceneObject autoPlayIcon;

    /// <summary>A ring that fills while the time runs out.</summary>
    public required Image autoPlayRadialIcon;

    void StartAutoPlay()
    {
        StopAutoPlay();
        if (next.Count > 0)
            autoPlay = Run(PlayNext());
    }

    IEnumerator<Wait> PlayNext()
    {
        var icon = autoPlayIcon.Get<Image>()!;
        var shade = nextActivityContainers[0].thumbnailParent.Shade;
        if (!ContinuesAtOnce)
        {
            yield return Wait.Seconds(activityAutoPlayWait - AppearSeconds);
            Appear(icon, 1);
            Appear(shade, ShadeAlpha);
            yield return Wait.Seconds(AppearSeconds);
        }

        Show(icon, 1);
        Show(shade, ShadeAlpha);
        Show(autoPlayRadialIcon, 1);
        for (var time = 0f; time < autoPlayWaitTime; time += Game.StepSeconds)
        {
            autoPlayRadialIcon.FillAmount = time / autoPlayWaitTime;
            if (shade != null)
                shade.FillAmount = 1 - time / autoPlayWaitTime;
            yield return Wait.Frame;
        }
        autoPlayRadialIcon.FillAmount = 1;
        GoOn(0);
    }

    void StopAutoPlay()
    {
        if (autoPlay is not { IsDone: false })
            return;
        autoPlay.Stop();
        HideSigns();
    }

    void HideSigns()
    {
        if (next.Count == 0)
            return;
        foreach (var sign in new[] { autoPlayRadialIcon, autoPlayIcon.Get<Image>(), nextActivityContainers[0].thumbnailParent.Shade })
        {
            if (sign is { Object.ActiveSelf: true })
                Tween.Alpha(sign, 0, VanishSeconds);
        }
    }

    /// <summary>One film follows the other, if the parents allow it.</summary>
    static bool ContinuesAtOnce => VideoScenes.Contains(Scenes.Current.Name)
        && AppController.Instance.OrNone()?.PlayerPrefsManager.CanAutoPlayVideo == true;

    static void Appear(Image? sign, float alpha)
    {
        Show(sign, 0);
        if (sign != null)
            Tween.Alpha(sign, alpha, AppearSeconds);
    }

    static void Show(Image? sign, float alpha)
    {
        if (sign == null)
            return;
        Tween.CancelAll(sign.Object);
        sign.Object.SetActive(true);
        sign.Alpha = alpha;
    }
}
