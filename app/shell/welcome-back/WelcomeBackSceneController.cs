/*
 * Runs the welcome-back show from reveal to conceal. Reveal starts a routine that brings in the
 * supporting transitions, plays the jumps, shows the blots, swaps the clean figures for muddy ones
 * and finally books Conceal. The close button cuts this short by dropping both the routine and the
 * booked Conceal, then concealing at once. Static signals mark the stages for listeners, and
 * ShowWelcomeBackScene decides beforehand whether the greeting is due. The scene must fill the
 * public fields before the controller is added, as OnCreate already uses the blot groups.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Greets a child who has been away for days: Zorla and Kelto jump into a puddle, and the mud flies at the screen
/// and slides down.
/// </summary>
public sealed class WelcomeBackSceneController : OverlaySceneController
{
    public const string SceneName = "WelcomeBack";

    const int DaysAway = 3;
    /// <summary>
    /// Seconds from the start of the jump to the splash; the blots' tweens and the routine both
    /// wait this long, so that they meet.
    /// </summary>
    const float SplashAfter = 0.875f;
    const float SplashSeconds = 0.5f;
    const float SlideSeconds = 0.75f;
    const float SlideStep = 0.15f;
    const float LastSlideSeconds = 0.5f;
    const float LastSlideStep = 0.05f;
    const float SecondsToConceal = 5;
    const float ConcealSeconds = 1;

    public SkeletalAnimationAction? keltoAnimation;
    public SkeletalAnimationAction? zorlaAnimation;
    public SceneObject? keltoMuddy;
    public SceneObject? zorlaMuddy;
    public Transition[] supportingTransitions = [];
    public CanvasGroup? coverSplatsParent;
    public List<WelcomeBackSplat> coverSplats = [];
    public CanvasGroup? backgroundSplatsParent;
    public List<WelcomeBackSplat> backgroundSplats = [];

    /// <summary>
    /// True while the greeting plays, so that a second Reveal does not start it over the first.
    /// </summary>
    bool animationRunning;
    Routine? revealProcess;

    // In the order in which they come.
    public static Signal revealBegins = new();
    public static Signal mudSplashStart = new();
    public static Signal mudSplashHitsScreen = new();
    public static Signal mudSplashSlidesAway = new();
    public static Signal concealBegins = new();
    public static Signal concealComplete = new();

    /// <summary>Whether the child has been away long enough; from now on the time away counts anew.</summary>
    public static bool ShowWelcomeBackScene()
    {
        var preferences = AppController.Instance!.PlayerPrefsManager;
        var away = DateTime.UtcNow - preferences.WelcomeBackAppOpenDate;
        // Written whatever the answer is, so a second call right after the first returns false.
        preferences.WelcomeBackAppOpenDate = DateTime.UtcNow;
        // Abs lets a clock that was set back count too: 3 days either way gives true, 2.9 gives
        // false.
        return Math.Abs(away.TotalDays) >= DaysAway;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // The blots stand in their places from the start, so their groups stay at alpha 0 until
        // the splash.
        HideSplats();
    }

    public override void Reveal()
    {
        revealBegins.Raise();
        base.Reveal();
        if (!animationRunning)
            revealProcess = Run(WelcomeBackAnimationProcess());
    }

    IEnumerator<Wait> WelcomeBackAnimationProcess()
    {
        animationRunning = true;
        yield return Wait.Seconds(0.1f);
        RevealSupporting();
        if (supportingTransitions is [var first, ..])
            yield return Wait.Seconds(first.transitionTime);

        keltoAnimation!.PlayAnimation("Kelto_PuddleJump");
        zorlaAnimation!.PlayAnimation("Zorla_Jumping");
        // Started while the groups are still invisible: each blot shrinks at once, unseen, and
        // grows only after SplashAfter.
        foreach (var splat in coverSplats.Concat(backgroundSplats))
            splat.AnimateIn(SplashSeconds, SplashAfter);
        yield return Wait.Seconds(SplashAfter);

        mudSplashStart.Raise();
        coverSplatsParent!.Alpha = backgroundSplatsParent!.Alpha = 1;
        yield return Wait.Seconds(SplashSeconds);

        mudSplashHitsScreen.Raise();
        yield return Wait.Frame;

        // Both swaps happen without a wait between them, so no frame passes with a figure missing
        // or doubled.
        keltoMuddy!.SetActive(true);
        zorlaMuddy!.SetActive(true);
        keltoAnimation.Object.SetActive(false);
        zorlaAnimation.Object.SetActive(false);
        // With five blots the starts lie at 0, 0.15, 0.3, 0.45 and 0.6 seconds, and the last one
        // is gone after 1.35.
        SlideAway(coverSplats, SlideSeconds, SlideStep);
        mudSplashSlidesAway.Raise();
        yield return Wait.Seconds(0.5f);

        // The far blots only creep for now; at 25 units a second they sink about 125 before
        // Conceal sends them off.
        foreach (var splat in backgroundSplats)
            splat.ToggleSlimeEffect();
        animationRunning = false;
        Delay(SecondsToConceal, Conceal);
    }

    void RevealSupporting()
    {
        foreach (var transition in supportingTransitions)
            transition.Reveal();
    }

    void ConcealSupporting()
    {
        foreach (var transition in supportingTransitions)
            transition.OrNone()?.Conceal();
    }

    public void CloseNowButtonPressed()
    {
        // The routine may still be running or may already have booked Conceal; dropping both keeps
        // it from concealing again later.
        CancelDelay(nameof(Conceal));
        revealProcess?.Stop();
        Conceal();
    }

    public override void Conceal()
    {
        base.Conceal();
        ConcealSupporting();
        // The last mud slides longer than the panel fades.
        CancelDelay(nameof(ConcealComplete));
        Delay(ConcealSeconds, ConcealComplete);
        // The last of five blots starts at 0.2 seconds and ends at 0.7, before ConcealComplete
        // hides the groups at 1.
        SlideAway(backgroundSplats, LastSlideSeconds, LastSlideStep);
        concealBegins.Raise();
    }

    protected override void ConcealComplete()
    {
        base.ConcealComplete();
        HideSplats();
        concealComplete.Raise();
    }

    void HideSplats() => coverSplatsParent!.Alpha = backgroundSplatsParent!.Alpha = 0;

    static void SlideAway(List<WelcomeBackSplat> splats, float seconds, float step)
    {
        for (var i = 0; i < splats.Count; i++)
        {
            // This only sets a flag, so blots that already creep simply go on.
            splats[i].ToggleSlimeEffect();
            splats[i].SlimeOut(seconds, i * step);
        }
    }
}
