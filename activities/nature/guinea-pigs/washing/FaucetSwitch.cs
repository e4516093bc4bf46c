using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>The tap. It turns once; later taps only let it tremble.</summary>
public sealed class FaucetSwitch : Component, IPointerDown
{
    const float TurnSeconds = 0.4f;

    public required SceneObject Handle;

    public bool interacted { get; private set; }

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        if (interacted)
        {
            Wobble.Shake(Handle);
            return;
        }
        interacted = true;
        Tween.RotateBy(Handle, -180, TurnSeconds).Ease(Ease.OutBack);
    }
}
