using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Motorhome;

/// <summary>
/// Opens the scenes of the trip one after the other, and outlives them. Between two of them the screen is dark for a moment.
/// </summary>
public sealed class MotorhomeSceneController : ActivitySceneController
{
    const float FadeSeconds = 0.25f;

    /// <summary>Lies over everything, and catches no touch while it cannot be seen.</summary>
    public required CanvasGroup Dark;

    protected override void OnEnable() => OnMinigameSceneLoaded += Uncover;

    protected override void OnDisable() => OnMinigameSceneLoaded -= Uncover;

    protected override IEnumerator<Wait> Cover()
    {
        foreach (var source in Scenes.Current.Root.FindAll<AudioSource>())
            source.FadeOut(FadeSeconds);
        Fade(1);
        yield return Wait.Seconds(FadeSeconds);
    }

    void Uncover(string scene) => Run(Uncover());

    IEnumerator<Wait> Uncover()
    {
        while (Engine.Drawing.IsGettingReady)
            yield return Wait.Frame;
        Fade(0);
    }

    void Fade(float alpha)
    {
        Dark.BlocksTouch = alpha > 0;
        Tween.Alpha(Dark, alpha, FadeSeconds).AcrossScenes();
    }
}
