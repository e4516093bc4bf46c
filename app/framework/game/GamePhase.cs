using Engine;

namespace QUIB.Framework;

/// <summary>One part of a game. Its object is on from the start of the phase to its end.</summary>
public abstract class GamePhase : Component
{
    public event Action? PhaseEnded;

    public virtual void StartPhase() => Object.SetActive(true);

    /// <summary>The next phase may have started when this returns.</summary>
    public virtual void EndPhase()
    {
        Object.SetActive(false);
        PhaseEnded.Raise();
    }
}
