using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Says that an activity cannot be played now, and leads back as the back button does. A touch leads back at once.
/// </summary>
public sealed class Apology : Component
{
    const float FadeSeconds = 0.3f;

    /// <summary>Time for the words.</summary>
    const float SecondsToLeave = 5;

    static readonly Blueprint Blueprint = new("Sorry", it =>
    {
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.EndScreen));
        var screen = it.Child("Screen").Stretched().Picture("loading/background").Touchable()
            .With<CanvasGroup>(group => group.Alpha = 0);
        screen.Child("Zorla").At(Anchor.Bottom, 0, 60).Sized(700, 800).Figure("Zorla", "sad");
        var apology = new Apology();
        screen.OnClick(apology.Leave);
        it.With(apology);
    });

    readonly VoiceOverAsset words = new("dialogs/offline");

    /// <summary>Covers the current scene.</summary>
    public static void Say()
    {
        if (Scenes.Find<Apology>() == null)
            Blueprint.CopyTo(null);
    }

    protected override void OnStart()
    {
        Tween.Alpha(Object.Find<CanvasGroup>()!, 1, FadeSeconds);
        words.Play();
        Run(LeaveSoon());
    }

    IEnumerator<Wait> LeaveSoon()
    {
        yield return Wait.Seconds(SecondsToLeave);
        yield return Wait.Until(() => !AppController.sceneTransitionInProgress);
        Leave();
    }

    void Leave() => AppController.Instance.OrNone()?.NavigateBack();
}
