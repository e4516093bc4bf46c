using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>Two bodies held together at one point.</summary>
sealed class SimulatedJoint
{
    readonly RevoluteJoint real;

    public SimulatedJoint(SimulatedBody own, SimulatedBody other)
    {
        real = new(own.Real, other.Real, own.Real.Position, useWorldCoordinates: true) { CollideConnected = false };
        SimulatedBody.Space.Add(real);
        other.Real.Awake = true;
    }

    public void Remove()
    {
        // It has gone already if one of its bodies has.
        if (real.World != null)
            SimulatedBody.Space.Remove(real);
    }
}
