using Engine;

namespace QUIB.Framework;

/// <summary>A tutorial hand that comes back less and less often, and leaves the screen bright meanwhile.</summary>
public sealed class OnboardingConsecutiveLoop : Onboarding
{
    int numloops;

    /// <summary>Seconds until the gesture shows again: the first wait, the second and so on; the last one stays.</summary>
    public float[] LoopTimes = [];

    public override void EndOnboarding()
    {
        base.EndOnboarding();
        numloops = 0;
    }

    protected override IEnumerator<Wait> HideHand()
    {
        var wait = LoopTimes.Length == 0 ? pauseBetweenLoop : LoopTimes[Math.Min(numloops, LoopTimes.Length - 1)];
        numloops++;
        Tween.Alpha(Hand, 0, FadeSeconds).Ease(Ease.InOutSine);
        if (fadeBackground)
            Tween.Alpha(Dim, 0, FadeSeconds);
        yield return Wait.Seconds(wait);
        if (fadeBackground)
            Tween.Alpha(Dim, DimAlpha, FadeSeconds);
    }

    protected override IEnumerator<Wait> HideItem()
    {
        if (showHideItemSmoothly)
            Tween.Alpha(Carried, 0, FadeSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(FadeSeconds);
    }
}
