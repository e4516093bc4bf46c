using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>
/// Lets a point of one body follow another body. It gives way where something bars the road: a rigid joint would push blocks through
/// the floor, and tremble between two fingers that come closer to each other.
/// </summary>
sealed class SimulatedJoint
{
    /// <summary>How quickly the point catches up.</summary>
    const float Frequency = 20;

    /// <summary>The most that it may speed up what it holds, in world units per second, each second.</summary>
    const float Strength = 1500;

    readonly SimulatedBody own;
    readonly FixedMouseJoint real;

    public SimulatedJoint(SimulatedBody own, SimulatedBody other)
    {
        this.own = own;
        real = new(other.Real, own.Real.Position) { Frequency = Frequency, DampingRatio = 1, MaxForce = Strength * other.Real.Mass };
        SimulatedBody.Space.Add(real);
        Simulation.Add(this);
        other.Real.Awake = true;
    }

    /// <summary>Draws toward where its own body arrives with this step.</summary>
    public void Prepare()
    {
        var goal = own.Real.Position + own.Real.LinearVelocity * Game.StepSeconds;
        if (real.World != null && real.WorldAnchorB != goal)
            real.WorldAnchorB = goal;
    }

    public void Remove()
    {
        Simulation.Remove(this);
        // It has gone already if one of its bodies has.
        if (real.World != null)
            SimulatedBody.Space.Remove(real);
    }
}
