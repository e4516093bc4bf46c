using Engine;

namespace QUIB.Framework;

/// <summary>One choice of level, with a look for selected and one for not selected.</summary>
public sealed class DifficultyVisual : Component
{
    const float SCALE_ON_SELECTED = 1.05f;
    const float PulseSeconds = 0.35f;

    Tween? SelectedPinpPong;

    public SceneObject? OnState;
    public SceneObject? OffState;

    /// <summary>Breathes while the choice is selected.</summary>
    public SceneObject? ObjectToPulse;

    /// <summary>Show something from the game that is about to be played.</summary>
    public Image[] Things = [];

    public void SetState(bool turnOn)
    {
        SelectedPinpPong ??= Tween.Value(Object, SCALE_ON_SELECTED, 1, PulseSeconds, Pulse).PingPong();
        OffState?.SetActive(!turnOn);
        OnState?.SetActive(turnOn);
        SelectedPinpPong.IsPaused = !turnOn;
        if (!turnOn && OnState != null)
            OnState.Transform.UniformScale = 1;
    }

    protected override void OnDestroy() => SelectedPinpPong?.Cancel();

    void Pulse(float scale)
    {
        if (ObjectToPulse.Exists())
            ObjectToPulse.Transform.UniformScale = scale;
    }
}
