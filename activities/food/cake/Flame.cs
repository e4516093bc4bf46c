using Engine;

namespace QUIB.Activities.Cake;

/// <summary>
/// Flickers when its candle is lit, and when everybody admires the cake. Then it burns quietly: on a full cake, dozens of
/// restless flames would make a slow machine stumble.
/// </summary>
public sealed class Flame : Component
{
    const float SecondsWhenLit = 2;
    const float SecondsWhenAdmired = 4;

    // Of the picture, from the wick
    const float Taller = 0.16f;
    const float Wider = 0.1f;
    const float Leans = 7;

    float left = SecondsWhenLit;

    protected override void OnCreate() => BirthdayCakeDecorationStage.ZoomOutBegins += Flicker;

    protected override void OnAnimate(float seconds)
    {
        if (left <= 0)
            return;
        left = MathF.Max(0, left - seconds);
        var restless = MathF.Min(1, left);
        Transform.Squeeze = new(1 + Wider * restless * MathF.Sin(left * 11), 1 + Taller * restless * MathF.Sin(left * 7.3f));
        Transform.Sway = Leans * restless * MathF.Sin(left * 4.1f);
    }

    void Flicker() => left = SecondsWhenAdmired + Game.Chance.NextSingle();
}
