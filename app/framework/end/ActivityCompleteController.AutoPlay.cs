using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

// Left alone, the screen lets a play sign appear on the next frame, counts down and opens it. Whoever touches anything before
// that is still here: the touch counts, and the countdown begins anew after it.
public sealed partial class ActivityCompleteController
{
    const float AppearSeconds = 1.5f;
    const float VanishSeconds = 0.75f;
    const float ShadeAlpha = 0.25f;

    static readonly string[] VideoScenes = ["VideoPlayer", "DownloadVideoPlayer"];

    Routine? autoPlay;

    /// <summary>The screen shows, and the child has not chosen yet.</summary>
    bool waitsForChild;

    /// <summary>The frame that the countdown is about.</summary>
    ActivityCompleteNextGroup? offered;

    /// <summary>Seconds of the countdown.</summary>
    public float autoPlayWaitTime = 5;

    /// <summary>Seconds from the reveal to the countdown.</summary>
    public float activityAutoPlayWait = 10;

    public required SceneObject autoPlayIcon;

    /// <summary>A ring that fills while the time runs out.</summary>
    public required Image autoPlayRadialIcon;

    protected override void OnFrame()
    {
        if (Input.IsTouched)
            StopAutoPlay();
        else if (waitsForChild && autoPlay == null && !carouselInMotion && next.Count > 0 && MayFollow(next[carouselIndex]))
            autoPlay = Run(PlayNext(carouselIndex));
    }

    IEnumerator<Wait> PlayNext(int index)
    {
        offered = nextActivityContainers[index];
        foreach (var sign in new[] { autoPlayIcon, autoPlayRadialIcon.Object })
            sign.SetParent(offered.Object, keepWorld: false);
        var icon = autoPlayIcon.Get<Image>()!;
        var shade = offered.thumbnailParent.Shade;
        if (shade != null)
            shade.FillAmount = 1;
        if (!IsAfterFilm)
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
        ShowChoice(index);
        yield return Wait.Seconds(SecondsToLeave);
        waitsForChild = false;
        SetButtons(false);
        OpenChosen();
    }

    void StopAutoPlay()
    {
        if (autoPlay == null)
            return;
        autoPlay.Stop();
        autoPlay = null;
        HideSigns();
    }

    void HideSigns()
    {
        foreach (var sign in new[] { autoPlayRadialIcon, autoPlayIcon.Get<Image>(), offered?.thumbnailParent.Shade })
        {
            if (sign is { Object.ActiveSelf: true })
                Tween.Alpha(sign, 0, VanishSeconds);
        }
    }

    static bool IsAfterFilm => VideoScenes.Contains(Scenes.Current.Name);

    /// <summary>After a film only another one begins by itself, if the parents let it.</summary>
    static bool MayFollow(IActivityDataObject record) => !IsAfterFilm
        || record is IVideoDataObject && AppController.Instance.OrNone()?.PlayerPrefsManager.CanAutoPlayVideo == true;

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
