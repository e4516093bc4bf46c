using Engine;

namespace QUIB.Framework;

/// <summary>
/// Gives what several games share one size on the screen, also where a canvas counts in units of its own. It is built for a
/// canvas 2048 units wide.
/// </summary>
public sealed class EquallyLarge : Component
{
    const float UsualWidth = 2048;

    protected override void OnCreate()
    {
        if (TopCanvas.Of(Object) is { } canvas)
            Transform.UniformScale *= canvas.Transform.Width / UsualWidth;
    }
}
