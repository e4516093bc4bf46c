/*
 * Turns the needle on two signals of the gear lever: a gear change swings it to a fixed angle, a
 * sliding ball sets it directly. Both share turn, so that the latest signal wins.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Its needle follows the gear lever.</summary>
public sealed class FiretruckSpeedometer : Component
{
    const float off = 85, low = 35, high = -75;

    Tween? turn;

    public required SceneObject speedNeedle;

    protected override void OnCreate()
    {
        FiretruckShiftLever.OnSpeedChanged += UpdateSpeed;
        FiretruckShiftLever.OnSpeedChangedSmoothly += UpdateSpeedSmoothly;
    }

    void UpdateSpeed(FiretruckSpeed gear)
    {
        var angle = gear switch { FiretruckSpeed.High => high, FiretruckSpeed.Low => low, _ => off };
        turn?.Cancel();
        turn = Tween.RotateTo(speedNeedle, angle, 0.5f).Ease(Ease.OutBack);
    }

    void UpdateSpeedSmoothly(float value)
    {
        // A swing still running would pull the needle away from the angle set here.
        turn?.Cancel();
        // The angle falls as speed grows: 0.25 gives 85 - 40 = 45.
        speedNeedle.Transform.LocalAngle = float.Lerp(off, high, Math.Clamp(value, 0, 1));
    }
}
