using Engine;

namespace QUIB.Activities.Dots;

/// <summary>Shows off: swells once, and turns to one angle after the other.</summary>
static class Wiggling
{
    public const float TurnSeconds = 0.35f;

    const float SwellSeconds = 0.5f;
    const float Swollen = 1.15f;

    /// <returns>The last turn, for what shall come with it.</returns>
    public static void Begin(SceneObject it, params ReadOnlySpan<float> angles)
    {
        Tween.Scale(it, Swollen, SwellSeconds).Ease(Ease.OutCubic);
        Tween.Scale(it, 1, SwellSeconds).Ease(Ease.InCubic).After(SwellSeconds);
        for (var i = 0; i < angles.Length; i++)
        {
            var ease = i == 0 ? Ease.InCubic : i == angles.Length - 1 ? Ease.OutCubic : Ease.InOutCubic;
            Tween.RotateTo(it, angles[i], TurnSeconds).Ease(ease).After(i * TurnSeconds);
        }
    }
}
