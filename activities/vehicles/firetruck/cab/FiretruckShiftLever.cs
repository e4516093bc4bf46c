using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// The gear lever: up is faster. A tap shifts to the next gear, and after the highest back to standing; a finger moves the ball
/// to any speed in between.
/// </summary>
public sealed class FiretruckShiftLever : FiretruckInteractible
{
    const float HighestSpeed = 2;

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
        Controller.SetFiretruckSpeed(HighestSpeed * value, init: false);
        OnSpeedChangedSmoothly.Raise(value);
    }

    public override void BeginDrag(PointerData pointer)
    {
        if (dragging)
            return;
        dragging = true;
        TellHint();
    }

    public override void EndDrag(PointerData pointer) => dragging = false;

    protected override void OnDisable() => dragging = false;
}
