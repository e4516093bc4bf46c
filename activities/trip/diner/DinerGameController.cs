using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>Breakfast on the way: the family drives up to a diner, and the child cooks an egg for each of them.</summary>
public sealed class DinerGameController : MinigameController
{
    public required DinerPhase introPhase;
    public required DinerPhase cookingPhase;
    public required MinigameCelebration celebration;

    public override void StartMinigame()
    {
        base.StartMinigame();
        Run(Play());
    }

    IEnumerator<Wait> Play()
    {
        yield return introPhase.StartPhase();
        introPhase.EndPhase();
        yield return cookingPhase.StartPhase();
        celebration.ShowEndMinigameCelebration(EndMinigame);
    }
}

/// <summary>A part of the stop with a place of its own.</summary>
public abstract class DinerPhase : Component
{
    protected static DinerSoundBank Sounds => DinerSoundBank.Instance;

    /// <summary>The routine lasts until the part is over.</summary>
    public Routine StartPhase()
    {
        Object.SetActive(true);
        return Run(Play());
    }

    public void EndPhase() => Object.SetActive(false);

    protected abstract IEnumerator<Wait> Play();
}
