using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>Breakfast on the way: the family drives up to a diner, and the child cooks an egg for each of them.</summary>
public sealed class DinerGameController : TripStop
{
    public required DinerPhase introPhase;
    public required DinerPhase cookingPhase;

    /// <summary>To try the kitchen without the arrival.</summary>
    public bool showCookingFirst;

    public override void StartMinigame()
    {
        base.StartMinigame();
        introPhase.PhaseEnded += StartCooking;
        cookingPhase.PhaseEnded += EndGame;
        if (showCookingFirst)
            StartCooking();
        else
            introPhase.StartPhase();
    }

    public void StartCooking() => cookingPhase.StartPhase();
}

/// <summary>A part of the stop.</summary>
public abstract class DinerPhase : GamePhase
{
    public required DinerSoundBank Sounds;
}
