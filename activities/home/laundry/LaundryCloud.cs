using Engine;

namespace QUIB.Activities.Laundry;

/// <summary>Drifts across the sky, and comes again from the other side.</summary>
public sealed class LaundryCloud : Component
{
    const float LeftEnd = -1280;
    const float Round = 2460;

    /// <summary>In units per second.</summary>
    public float speed;

    protected override void OnFrame()
    {
        Transform.AnchoredX -= speed * Game.StepSeconds;
        if (Transform.AnchoredX < LeftEnd)
            Transform.AnchoredX += Round;
    }
}
