using Engine;

namespace QUIB.Framework;

/// <summary>Lets its object breathe, to say "touch me".</summary>
public sealed class ImagePulser : Component
{
    /// <summary>The scale at the height of a breath.</summary>
    public float pulseFactor;

    /// <summary>Breaths in or out per second.</summary>
    public float pulseSpeed;

    protected override void OnStart() => Tween.Scale(Object, pulseFactor, 1 / pulseSpeed).Ease(Ease.OutBack).PingPong();
}
