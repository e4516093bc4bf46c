using System.Numerics;

namespace Engine;

/// <summary>The space in which all bodies move. It advances once in each step and stands still when it is empty.</summary>
static class Simulation
{
    const float Gravity = -9.81f;

    static readonly List<SimulatedBody> Bodies = [];
    static readonly List<(Body One, Body Other, Vector2 Velocity)> Impacts = [];

    public static void Add(SimulatedBody body) => Bodies.Add(body);

    public static void Remove(SimulatedBody body) => Bodies.Remove(body);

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
        SimulatedBody.Space.Step(Game.StepSeconds);
        foreach (var body in Bodies)
            body.Show();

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
        Impacts.Clear();
    }
}
