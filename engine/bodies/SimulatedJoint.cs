using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Engine;

/// <summary>
/// Lets a point of one body follow another body. It gives way where something bars the road: a rigid joint would push blocks
/// through the floor, and tremble between two fingers that come closer to each other.
/// </summary>
sealed class SimulatedJoint
{
    /// <summary>How quickly the point catches up.</summary>
    const float Frequency = 20;

    /// <summary>The most that it may speed up what it holds, in world units per second, each second.</summary>
    const float Strength = 900;

    // What has not arrived so many steps after the pull is barred by something. Pressed on with full strength, it would tremble.
    const int StepsToArrive = 20;
    const float StrengthAtRest = 300;
    const float LeastSpeed = 1;

    readonly SimulatedBody own;
    readonly SimulatedBody held;
    readonly FixedMouseJoint real;

    public SimulatedJoint(SimulatedBody own, SimulatedBody held)
    {
        (this.own, this.held) = (own, held);
        real = new(held.Real, own.Real.Position) { Frequency = Frequency, DampingRatio = 1 };
        SimulatedBody.Space.Add(real);
        Simulation.Add(this);
        held.Real.Awake = true;
    }

    /// <summary>Draws toward where its own body arrives with this step.</summary>
    public void Prepare()
    {
        if (real.World == null)
            return;
        if (own.Velocity.Length() > LeastSpeed)
            held.LastPull = Game.StepNumber;
        var isPulled = Game.StepNumber - held.LastPull < StepsToArrive;
        real.MaxForce = (isPulled ? Strength : StrengthAtRest) * held.Real.Mass;
        var goal = own.Real.Position + own.Real.LinearVelocity * Game.StepSeconds;
        if (real.WorldAnchorB != goal)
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
