namespace Engine;

/// <summary>How strongly bodies fall while it is on, for a world that is not measured in metres.</summary>
public sealed class Gravity : Component
{
    /// <summary>World units per second, each second.</summary>
    public float Strength = Simulation.UsualGravity;

    protected override void OnEnable() => Simulation.Gravity = Strength;

    protected override void OnDisable() => Simulation.Gravity = Simulation.UsualGravity;
}
