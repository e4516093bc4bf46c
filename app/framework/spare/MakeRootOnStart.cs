using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>Takes its object out of its parent, to the middle of the world.</summary>
public sealed class MakeRootOnStart : Component
{
    protected override void OnStart()
    {
        Object.SetParent(null);
        Transform.Position = Vector3.Zero;
    }
}
