using Engine;

namespace QUIB.Activities.Motorhome.City;

/// <summary>Somebody or something that passes through the street, and comes back on its other side.</summary>
public sealed class BillboardNPC : Component
{
    const float Edge = 1400;

    /// <summary>In canvas units per second, to the left below 0.</summary>
    public required float speed;

    protected override void OnFrame()
    {
        var x = Transform.AnchoredX + speed * Game.StepSeconds;
        Transform.AnchoredX = x > Edge ? x - 2 * Edge : x < -Edge ? x + 2 * Edge : x;
    }
}
