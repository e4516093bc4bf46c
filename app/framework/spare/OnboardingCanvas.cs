using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Builds the tutorial hand, with all that it needs, on a canvas of its own above the game.</summary>
public static class OnboardingCanvas
{
    const int Order = 900;
    const float HandScale = 0.85f;
    const float PulseSeconds = 0.9f;

    // In the picture, from the lower left; the hand turns about its wrist.
    static readonly Vector2 Wrist = new(0.5f, 20 / 320f);

    // Seen from the wrist of the pressing hand, its finger tip lies here.
    static readonly Vector2 FingerTip = new(45, 280);

    /// <summary>Ripples run out from under the finger.</summary>
    static readonly MotionClip Pulse = new(PulseSeconds,
        (ring, time) => ring.Transform.UniformScale = 0.25f + 0.85f * Ease.OutQuad.At(time / PulseSeconds));

    /// <summary>The same, where nobody else fades it.</summary>
    static readonly MotionClip FadingPulse = new(PulseSeconds, (ring, time) =>
    {
        Pulse.Pose(ring, time);
        ring.Get<CanvasGroup>()!.Alpha = 1 - time / PulseSeconds;
    });

    static readonly MotionClip Idle = new(0, (hand, _) => hand.At(0, 0));

    static readonly MotionClip TapAndHold = new(2, (hand, time) =>
    {
        var away = 1 - Ease.InOutSine.At(Math.Clamp(MathF.Min(time, 1.8f - time) / 0.3f, 0, 1));
        hand.At(24 * away, -36 * away);
    })
    { Loops = true };

    static readonly MotionClip HorizontalDrag = new(2.4f, (hand, time) =>
        hand.Transform.AnchoredX = 260 * Ease.InOutSine.At(Math.Clamp((time - 0.3f) / 1.4f, 0, 1)))
    { Loops = true };

    /// <summary>The hand that tutorials of games show: <c>onboarding = OnboardingCanvas.AddTo(root)</c>.</summary>
    public static Onboarding AddTo(SceneObject scene) => AddTo<Onboarding>(scene);

    public static T AddTo<T>(SceneObject scene) where T : Onboarding, new()
    {
        var it = scene.Child("Onboarding").With<Canvas>(canvas => canvas.Order = Order);
        var fade = it.Child("Fade").Stretched().Plain(Colour.Clear).Off();
        var highlights = it.Child("Highlighted").With<CanvasGroup>(LetThrough).Off();
        var carried = it.Child("Carried").With<CanvasGroup>(LetThrough).Off();
        var pulse = AddPulse(it, Pulse).Off();
        var hand = AddHand(it).Off();
        return it.Add<T>(tutorial =>
        {
            (tutorial.fade, tutorial.highlightItemClonesHolder, tutorial.draggedItemCloneHolder) = (fade, highlights, carried);
            (tutorial.pulse, tutorial.handController) = (pulse, hand);
        });
    }

    /// <summary>A hand for games that play its gestures themselves, with its finger tip on its place.</summary>
    public static OnboardingHand AddStandAlone(SceneObject parent)
    {
        var it = parent.Child("Tutorial Hand");
        var pulse = AddPulse(it, FadingPulse);
        pulse.Get<CanvasGroup>()!.Alpha = 0;
        var hand = it.Child("Hand").With<CanvasGroup>(LetThrough);
        hand.Child("Picture").Picture("ui/hand/point").Scaled(HandScale).Transform.Pivot = HintHand.FingerTip;
        hand.With<Animator>(animator => animator.Add("Idle", Idle).Add("TapAndHold", TapAndHold)
            .Add("HorizontalDrag", HorizontalDrag));
        return it.Add(new OnboardingHand { pulse = pulse.Get<Animator>()!, hand = hand.Get<Animator>()! });
    }

    static SceneObject AddPulse(SceneObject it, MotionClip clip) => it.Child("Pulse").Picture("ui/hand/ripple")
        .With<CanvasGroup>(LetThrough)
        .With<Animator>(animator => animator.Add("Still", new(0)).Add("PulseNoPause", clip));

    static SceneObject AddHand(SceneObject it)
    {
        var hand = it.Child("Hand").Scaled(HandScale).With<CanvasGroup>(LetThrough);
        hand.Child("Picture").Picture("ui/hand/point").At(-FingerTip.X, -FingerTip.Y).Transform.Pivot = Wrist;
        return hand;
    }

    static void LetThrough(CanvasGroup group) => group.BlocksTouch = false;
}
