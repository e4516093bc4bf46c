using Engine;

namespace QUIB.Framework;

/// <summary>Lets its canvas lie among the others for a moment before it takes its own place in the drawing order.</summary>
public sealed class SetLayerAfterStart : Component
{
    const float SecondsToWait = 2;

    int? order;

    protected override void OnStart()
    {
        var canvas = Get<Canvas>()!;
        (order, canvas.Order) = (canvas.Order, null);
        Delay(SecondsToWait, TurnOn);
    }

    public void TurnOn() => Get<Canvas>()!.Order = order;
}
