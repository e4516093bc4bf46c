namespace QUIB.Activities.Motorhome;

/// <summary>What a trip knows of itself for as long as it lasts.</summary>
public sealed class MotorhomeMasterData
{
    /// <summary>The scenes of the stops in the order in which they were first chosen.</summary>
    public List<string> Visited { get; } = [];
}
