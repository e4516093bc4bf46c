using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>The small hand that points at what to touch next. Its finger tip lies on the object's place.</summary>
public static class HintHand
{
    const float Scale = 0.6f;

    /// <summary>In the picture, from the lower left.</summary>
    public static readonly Vector2 FingerTip = new(140 / 288f, 304 / 320f);

    public static readonly Blueprint Blueprint = new("Hint", Build);

    static readonly MotionClip Tapping = new(1.1f, Tap) { Loops = true };

    static void Build(SceneObject it)
    {
        var hand = it.Child("Hand").Picture("ui/hand/point").Scaled(Scale).With<EquallyLarge>()
            .With<Animator>(animator => animator.Add("Tapping", Tapping));
        hand.Transform.Pivot = FingerTip;
    }

    /// <summary>Comes near twice, then rests a moment.</summary>
    static void Tap(SceneObject hand, float time)
    {
        var away = MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(time / 0.4f, 2)), 2);
        hand.Transform.Anchored = new(14 * away, -22 * away);
    }
}
