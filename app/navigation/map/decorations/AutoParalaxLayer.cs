using Engine;

namespace QUIB.Framework;

/// <summary>A row that drifts by itself, at its speed in units per second.</summary>
public sealed class AutoParalaxLayer : ParallaxLayer
{
    public bool AutoScroll = true;

    protected override void OnFrame()
    {
        if (!AutoScroll)
            return;
        foreach (var element in _Elements)
            element.Transform.AnchoredX += _Speed * Game.StepSeconds;
        CheckAndRepositionGroupings();
    }
}
