/*
 * Maps linear progress to eased progress, one formula for each named movement. Most families
 * define a single direction, and Out and InOut derive the others by calling At again with the
 * opposite or half movement. A new enum member needs its own arm in At, which otherwise throws.
 */
namespace Engine;

/// <summary>How a movement runs from 0 to 1. Back, elastic and spring go beyond 1 on the way.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
    Spring,
}

public static class Easing
{
    /// <summary>
    /// Makes InBack negative until t is about 0.63, with its lowest value near -0.1 at t = 0.42.
    /// </summary>
    const float Overshoot = 1.70158f;

    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.OutQuad => Out(Ease.InQuad, t),
        Ease.InOutQuad => InOut(Ease.InQuad, t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => Out(Ease.InCubic, t),
        Ease.InOutCubic => InOut(Ease.InCubic, t),
        Ease.InQuart => t * t * t * t,
        Ease.OutQuart => Out(Ease.InQuart, t),
        Ease.InOutQuart => InOut(Ease.InQuart, t),
        Ease.InQuint => t * t * t * t * t,
        Ease.OutQuint => Out(Ease.InQuint, t),
        Ease.InOutQuint => InOut(Ease.InQuint, t),
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.OutExpo => Out(Ease.InExpo, t),
        Ease.InOutExpo => InOut(Ease.InExpo, t),
        Ease.InCirc => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.OutCirc => Out(Ease.InCirc, t),
        Ease.InOutCirc => InOut(Ease.InCirc, t),
        Ease.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Ease.OutBack => Out(Ease.InBack, t),
        Ease.InOutBack => InOut(Ease.InBack, t),
        Ease.InElastic => Out(Ease.OutElastic, t),
        Ease.OutElastic => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, -10 * t) * MathF.Sin((t * 10 - 0.75f) * MathF.Tau / 3) + 1,
        Ease.InOutElastic => InOut(Ease.InElastic, t),
        Ease.InBounce => Out(Ease.OutBounce, t),
        Ease.OutBounce => Bounce(t),
        Ease.InOutBounce => InOut(Ease.InBounce, t),
        Ease.Spring => Spring(t),
        _ => throw new NotImplementedException($"{ease} has no movement yet."),
    };

    /// <summary>
    /// Turns a movement half round, so OutQuad at 0.25 is 1 - 0.75 * 0.75 = 0.4375. It works in
    /// both directions, which is how InElastic and InBounce come from their Out forms.
    /// </summary>
    static float Out(Ease opposite, float t) => 1 - opposite.At(1 - t);

    /// <summary>
    /// Both halves meet at 0.5. InOutQuad at 0.75 is 1 - 0.25 / 2 = 0.875.
    /// </summary>
    static float InOut(Ease half, float t) => t < 0.5f ? half.At(t * 2) / 2 : 1 - half.At(2 - t * 2) / 2;

    /// <summary>
    /// Four parabolas that touch 1 where they join, with low points of 0, 0.75, 0.9375 and 0.984375
    /// between.
    /// </summary>
    static float Bounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };

    static float Spring(float t)
    {
        // Beyond 1 the power below would have a negative base and give NaN.
        if (t is <= 0 or >= 1)
            return t <= 0 ? 0 : 1;
        // The swing fades out as t nears 1, leaving t itself. At 0.5 it gives about 0.66, which
        // the factor 1.6 below lifts to about 1.05.
        var swing = MathF.Sin(t * MathF.PI * (0.2f + 2.5f * t * t * t)) * MathF.Pow(1 - t, 2.2f) + t;
        return swing * (1 + 1.2f * (1 - t));
    }
}
