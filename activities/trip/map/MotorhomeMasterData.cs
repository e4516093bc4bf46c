using Engine;

namespace QUIB.Activities.Motorhome;

/// <summary>What a trip knows of itself for as long as it lasts.</summary>
public sealed class MotorhomeMasterData
{
    /// <summary>The scenes of the stops in the order in which they were first chosen.</summary>
    public List<string> Visited { get; } = [];

    /// <summary>For stops that have no picture yet.</summary>
    public Colour BackgroundColour { get; set; } = Colour.Clear;

    /// <summary>Places that have been enjoyed without being stops of the journey.</summary>
    public HashSet<string> Enjoyed { get; } = [];

    /// <summary>Those whose tick the child has seen come.</summary>
    public HashSet<string> Ticked { get; } = [];
}
