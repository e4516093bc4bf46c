using Engine;

namespace QUIB.Activities.Motorhome;

/// <summary>What a trip knows of itself for as long as it lasts.</summary>
public sealed class MotorhomeMasterData
{
    /// <summary>The scenes of the stops in the order in which they were first chosen.</summary>
    public List<string> Visited { get; } = [];

    /// <summary>For stops that have no picture yet.</summary>
    public Colour BackgroundColour { get; set; } = Colour.Clear;
}
