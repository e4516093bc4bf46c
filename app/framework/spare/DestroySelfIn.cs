using Engine;

namespace QUIB.Framework;

/// <summary>Ends its object after a while.</summary>
public sealed class DestroySelfIn : Component
{
    public float _TimeTillDestruction = 10;

    protected override void OnStart() => Delay(_TimeTillDestruction, DestroySelf);

    public void DestroySelf() => Object.DestroyNow();
}
