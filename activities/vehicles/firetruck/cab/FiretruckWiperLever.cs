/*
 * Runs the wipers in one routine that reads IsOn only between full strokes out and back. Taps,
 * drags and the end of the drive merely flip IsOn, so the controller hears of the stop when the
 * routine ends, not when the lever moves.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Switches the wipers on and off. They always finish their stroke.</summary>
public sealed class FiretruckWiperLever : FiretruckStalk
{
    const float onRotation = 295, OnBelow = 300, offRotation = 305;

    /// <summary>How far the wipers swing.</summary>
    const float StrokeAngle = 105;

    const float StrokeSeconds = 0.75f;
    const float PauseSeconds = 0.8f;

    Routine? wiping;

    public required SceneObject wiper1;
    public required SceneObject wiper2;

    public bool IsOn { get; private set; }

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += SwitchOff;

    protected override void Switch()
    {
        ToggleWiper();
        TurnLeverTo(IsOn ? onRotation : offRotation);
    }

    protected override void MoveLever(float angle)
    {
        // The comparison with OnBelow is made first, then held against IsOn: 297 while off
        // toggles, 297 while on does nothing.
        if (Push(angle, onRotation, offRotation) < OnBelow != IsOn)
            ToggleWiper();
    }

    void ToggleWiper()
    {
        IsOn = !IsOn;
        // Switched on again during the last stroke, the running routine simply carries on; a
        // second one would fight over the same wipers.
        if (IsOn && wiping is not { IsDone: false })
            wiping = Run(RunWipers());
    }

    void SwitchOff()
    {
        if (IsOn)
            Switch();
    }

    IEnumerator<Wait> RunWipers()
    {
        Controller.WiperLeverToggled(true);
        while (IsOn)
        {
            Swing(StrokeAngle);
            // Slightly longer than the stroke of 0.75 seconds, so one swing ends before the next
            // begins.
            yield return Wait.Seconds(PauseSeconds);
            Swing(0);
            yield return Wait.Seconds(PauseSeconds);
        }
        ResetWipers();
        Controller.WiperLeverToggled(false);
    }

    /// <summary>Lays them down.</summary>
    public void ResetWipers() => wiper1.Transform.LocalAngle = wiper2.Transform.LocalAngle = 0;

    void Swing(float angle)
    {
        Tween.RotateTo(wiper1, angle, StrokeSeconds).Ease(Ease.OutBack);
        Tween.RotateTo(wiper2, angle, StrokeSeconds).Ease(Ease.OutBack);
    }
}
