using Engine;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>A part of the stop in the canyon. Its object is on while it lasts.</summary>
public abstract class GrandCanyonPhase : Component
{
    public GrandCanyonGameController GameController { get; set; } = null!;

    public virtual void StartPhase() => Object.SetActive(true);

    public virtual void EndPhase() => Object.SetActive(false);
}
