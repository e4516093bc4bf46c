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
        introPhase.PhaseEnded += cookingPhase.StartPhase;
        cookingPhase.PhaseEnded += Celebrate;
        introPhase.StartPhase();
    }

    void Celebrate() => celebration.ShowEndMinigameCelebration(EndMinigame);
}

/// <summary>A part of the stop.</summary>
public abstract class DinerPhase : GamePhase
{
    protected static DinerSoundBank Sounds => DinerSoundBank.Instance;
}
