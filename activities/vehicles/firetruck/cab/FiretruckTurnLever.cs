/*
 * Steers the blinking arrows by tap or by dragging the lever. Both ways end in SetMode, which
 * stops the old blinking, darkens both arrows and then either reports off or starts a new routine
 * that reports on. A tap also turns the lever to match, while a drag derives the mode from the
 * angle. The end of the drive switches a lit indicator off.
 */
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The indicators: a tap lets the left arrow blink, the next but one the right arrow.</summary>
public sealed class FiretruckTurnLever : FiretruckStalk
{
    public enum TurnMode { Off, Left, Right }

    /// <summary>The lever's ends, and its places for left and right between them, in degrees.</summary>
    const float LowestAngle = 45, RightBelow = 50, offRotation = 55, LeftAbove = 60, HighestAngle = 65;

    const float BlinkSeconds = 0.5f;

    TurnMode lastMode;
    Routine? blinking;
    int count;

    /// <summary>The lit arrows.</summary>
    public required SceneObject leftEffect;

    public required SceneObject rightEffect;

    public TurnMode Mode { get; private set; }

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += SwitchOff;

    void SwitchOff()
    {
        if (Mode != TurnMode.Off)
            Switch();
    }

    /// <summary>
    /// Any lit side goes off first. From off, lastMode picks the other side: it starts as Off, so
    /// taps give left, off, right, off, left. Dragging leaves lastMode alone.
    /// </summary>
    protected override void Switch()
    {
        if (Mode == TurnMode.Off)
            SetMode(lastMode = lastMode == TurnMode.Left ? TurnMode.Right : TurnMode.Left);
        else
            SetMode(TurnMode.Off);
        TurnLeverTo(Mode switch { TurnMode.Left => HighestAngle, TurnMode.Right => LowestAngle, _ => offRotation });
    }

    protected override void MoveLever(float angle)
    {
        var z = Push(angle, LowestAngle, HighestAngle);
        // 62 gives left, 47 right, and 50 to 60 inclusive off.
        var mode = z > LeftAbove ? TurnMode.Left : z < RightBelow ? TurnMode.Right : TurnMode.Off;
        if (mode != Mode)
            SetMode(mode);
    }

    void SetMode(TurnMode mode)
    {
        Mode = mode;
        // Stop comes before the darkening, since a routine halted mid-blink leaves its arrow lit.
        blinking?.Stop();
        leftEffect.SetActive(false);
        rightEffect.SetActive(false);
        if (mode == TurnMode.Off)
            Controller.TurnLeverToggled(false);
        else
            blinking = Run(SignalBlink(mode == TurnMode.Left ? leftEffect : rightEffect));
    }

    IEnumerator<Wait> SignalBlink(SceneObject effect)
    {
        Log.Note($"Toggling turn lever on: {++count}");
        Controller.TurnLeverToggled(true);
        while (true)
        {
            effect.SetActive(true);
            yield return Wait.Seconds(BlinkSeconds);
            effect.SetActive(false);
            yield return Wait.Seconds(BlinkSeconds);
        }
    }
}
