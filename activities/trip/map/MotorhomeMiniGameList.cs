using Engine;

namespace QUIB.Activities.Motorhome;

/// <summary>The map: its stops in the order in which they open, and the road that leads from one to the next.</summary>
public sealed class MotorhomeMiniGameList : Component
{
    /// <summary>At least four.</summary>
    public required List<MotorhomeSceneButton> MotorhomeMiniGames;

    /// <summary>What is always open and never counts: the ticks of those places, by their scenes.</summary>
    public required Dictionary<string, MapTick> OtherPlaces;

    /// <summary>Takes a second for each leg and pauses at every stop.</summary>
    public required SequencePlayer Road;

    public required MapMotorhome Token;

    /// <summary>Leads home once all stops have been visited.</summary>
    public required Button OutroButton;

    /// <summary>Where the journey goes on; nothing while the motor-home is on its way.</summary>
    public SceneObject? NextPlace =>
        Token.IsDriving ? null
        : OutroButton.Object.IsActive ? OutroButton.Object
        : MotorhomeMiniGames.Find(stop => stop.Object.IsActive && !stop.WasVisited)?.Object;
}
