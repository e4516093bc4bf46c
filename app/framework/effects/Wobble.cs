using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets its object grow and rock as long as something hovers over it, or shake for a moment: <c>Wobble.Shake(basket)</c>. It
/// always ends as it stood, whatever else moves it meanwhile.
/// </summary>
public sealed class Wobble : Component
{
    const float GrowSeconds = 0.2f;

    /// <summary>From one side to the other and back.</summary>
    const float RockSeconds = 0.7f;

    const float ShakeSeconds = 0.45f;
    const float ShakeAngle = 9;
    const int Shakes = 3;

    float grown;
    float rocked;
    float toShake;
    float size = 1;
    float tilt;

    /// <summary>How much larger it is while something hovers.</summary>
    public float Growth = 1.3f;

    /// <summary>How far it rocks to each side, in degrees.</summary>
    public float Angle = 5;

    public bool IsHovered { get; set; }

    /// <summary>Answers a tap, or says no.</summary>
    public static void Shake(SceneObject it) => it.GetOrAdd<Wobble>().toShake = 1;

    protected override void OnAnimate(float seconds)
    {
        if (!IsHovered && grown == 0 && toShake == 0)
            return;
        var change = seconds / GrowSeconds;
        grown = Math.Clamp(grown + (IsHovered ? change : -change), 0, 1);
        rocked = grown == 0 ? 0 : rocked + seconds / RockSeconds;
        toShake = MathF.Max(0, toShake - seconds / ShakeSeconds);
        Show(1 + (Growth - 1) * Ease.InOutSine.At(grown),
            Angle * grown * MathF.Sin(rocked * MathF.Tau) + ShakeAngle * toShake * MathF.Sin(toShake * Shakes * MathF.Tau));
    }

    protected override void OnDisable()
    {
        IsHovered = false;
        grown = rocked = toShake = 0;
        Show(1, 0);
    }

    // Others may squeeze and sway the same object, so each changes only its own part.
    void Show(float newSize, float newTilt)
    {
        Transform.Squeeze *= newSize / size;
        Transform.Sway += newTilt - tilt;
        (size, tilt) = (newSize, newTilt);
    }
}
