using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>Shakes the driver a little: the faster the truck, the more.</summary>
public sealed class FiretruckBumps : Component
{
    const float Height = 0.012f;

    float way;

    public required FiretruckGameController Controller;

    protected override void OnFrame()
    {
        way += Controller.Way;
        Transform.LocalY = Controller.FiretruckSpeed * Height * (MathF.Sin(way * 3.1f) + MathF.Sin(way * 1.7f));
    }
}
