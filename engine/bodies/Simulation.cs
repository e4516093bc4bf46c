using System.Numerics;

namespace Engine;

/// <summary>The space in which all bodies move. It advances once in each step and stands still when it is empty.</summary>
static class Simulation
{
    public const float UsualGravity = 9.81f;

    /// <summary>
    /// After so many steps without a visible movement all bodies rest. Jammed ones would go on to creep for long.
    /// </summary>
    const int StepsToRest = 30;

    static readonly List<SimulatedBody> Bodies = [];
    static readonly List<SimulatedJoint> Joints = [];
    static readonly List<(Body One, Body Other, Vector2 Velocity)> Impacts = [];
    static int calmSteps;

    public static float Gravity { get; set; } = UsualGravity;

    public static void Add(SimulatedBody body) => Bodies.Add(body);

    public static void Remove(SimulatedBody body) => Bodies.Remove(body);

    public static void Add(SimulatedJoint joint) => Joints.Add(joint);

    public static void Remove(SimulatedJoint joint) => Joints.Remove(joint);

    public static void Note(Body one, Body other, Vector2 velocity) => Impacts.Add((one, other, velocity));

    public static void Advance()
    {
        // Most scenes have none; they never load the library behind it.
        if (Bodies.Count > 0)
            Move();
    }

    static void Move()
    {
        foreach (var body in Bodies)
            body.Prepare(Gravity);
        foreach (var joint in Joints)
            joint.Prepare();
        SimulatedBody.Space.Step(Game.StepSeconds);
        calmSteps++;
        foreach (var body in Bodies)
        {
            if (body.Show())
                calmSteps = 0;
        }
        if (calmSteps == StepsToRest)
        {
            foreach (var body in Bodies)
                body.Rest();
        }

        // Told afterwards, since listeners may destroy what has met.
        for (var i = 0; i < Impacts.Count; i++)
        {
            var (one, other, velocity) = Impacts[i];
            foreach (var listener in one.Object.Components.OfType<IImpact>().ToArray())
            {
                if (one.IsDestroyed || other.IsDestroyed)
                    break;
                try
                {
                    listener.OnImpact(other, velocity);
                }
                catch (Exception error)
                {
                    Log.Error($"{listener}: an impact failed", error);
                }
            }
        }
        Impacts.Clear();
    }

    public static void Reset()
    {
        Bodies.Clear();
        Joints.Clear();
        Impacts.Clear();
        Gravity = UsualGravity;
        calmSteps = 0;
    }
}
