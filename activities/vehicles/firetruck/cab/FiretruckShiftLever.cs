using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// The gear lever: up is faster. A tap shifts to the next gear, and after the highest back to standing; a finger moves the ball
/// to any speed in between.
/// </summary>
public sealed class FiretruckShiftLever : FiretruckInteractible
{
    const float HighestSpeed = 2;

    /// <summary>Lower than this the ball counts as down: a truck that creeps gets nowhere, and nobody helps it.</summary>
    const float LeastPlace = 0.12f;
    const float LeastSpeed = 0.6f;

    bool animating;
    bool dragging;

    public required Slider slider;

    /// <summary>What the child holds.</summary>
    public required SceneObject Ball;

    /// <summary>The upper end of the ball's way.</summary>
    public required SceneObject Fast;

    public FiretruckSpeed CurrentSpeed { get; private set; }

    public static Signal<FiretruckSpeed> OnSpeedChanged = new();

    /// <summary>Carries the place of the ball from 0 to 1.</summary>
    public static Signal<float> OnSpeedChangedSmoothly = new();

    /// <summary>A tap or a slide begins.</summary>
    public static Signal Seized = new();

    protected override bool HasDrag => true;

    protected override void OnCreate() => FiretruckGameController.OnDrivingEnded += TurnEngineOff;

    protected override void OnStart()
    {
        slider.Changed += OnValueChanged;
        TurnEngineOffAtStart();
    }

    public void TurnEngineOffAtStart() => Shift(FiretruckSpeed.Off, init: true);

    /// <summary>The truck rolls to a halt, and all that follows the lever with it.</summary>
    public void TurnEngineOff()
    {
        slider.Enabled = false;
        Shift(FiretruckSpeed.Off, init: false);
    }

    public override void OnClick()
    {
        Seized.Raise();
        UpdateSpeed();
        TellHint();
    }

    public void UpdateSpeed()
    {
        if (animating || dragging || !slider.Enabled)
            return;
        animating = true;
        // From where the ball stands, also when it was dragged there.
        Shift(slider.Value < 0.25f ? FiretruckSpeed.Low : slider.Value < 0.75f ? FiretruckSpeed.High : FiretruckSpeed.Off,
            init: false);
    }

    void Shift(FiretruckSpeed gear, bool init)
    {
        CurrentSpeed = gear;
        Apply(init);
        OnSpeedChanged.Raise(gear);
    }

    public void Apply(bool init)
    {
        var (speed, place, seconds) = CurrentSpeed switch
        {
            FiretruckSpeed.Low => (1, 0.5f, 0.25f),
            FiretruckSpeed.High => (HighestSpeed, 1f, 0.5f),
            _ => (0f, 0f, 0.5f),
        };
        Controller.SetFiretruckSpeed(speed, init);
        Tween.Value(Object, slider.Value, place, seconds, value => slider.Value = value).OnComplete(() => animating = false);
    }

    void OnValueChanged(float value)
    {
        if (animating)
            return;
        var speed = value < LeastPlace ? 0 : MathF.Max(LeastSpeed, HighestSpeed * value);
        Controller.SetFiretruckSpeed(speed, init: false);
        OnSpeedChangedSmoothly.Raise(speed / HighestSpeed);
    }

    public override void BeginDrag(PointerData pointer)
    {
        if (dragging)
            return;
        dragging = true;
        Seized.Raise();
        TellHint();
    }

    public override void EndDrag(PointerData pointer)
    {
        dragging = false;
        if (slider.Value is > 0 and < LeastPlace)
            Shift(FiretruckSpeed.Off, init: false);
    }

    protected override void OnDisable() => dragging = false;
}
