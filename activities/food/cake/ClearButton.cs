using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Empties the cake with the second of two taps, so that no cake is lost to a curious finger.</summary>
public sealed class ClearButton : Component
{
    const float SecondsToTapAgain = 5;
    const float PulseScale = 1.25f;
    const float PulseSeconds = 0.35f;

    Tween? pulse;

    public required BirthdayCakeDecorationStage stage;

    /// <summary>The first tap: the button asks whether it is meant.</summary>
    public static Signal Asks = new();

    protected override void OnStart() => Get<Button>()!.Clicked += Press;

    protected override void OnDisable() => Calm();

    void Press()
    {
        if (stage.Decorations == 0)
        {
            Nudge.It(Object);
            return;
        }
        if (pulse != null)
        {
            Calm();
            stage.ClearCake();
            return;
        }
        pulse = Tween.Scale(Object, PulseScale, PulseSeconds).Ease(Ease.InOutSine).PingPong();
        Delay(SecondsToTapAgain, Calm);
        Asks.Raise();
    }

    void Calm()
    {
        CancelDelays();
        pulse?.Cancel();
        pulse = null;
        Transform.UniformScale = 1;
    }
}
