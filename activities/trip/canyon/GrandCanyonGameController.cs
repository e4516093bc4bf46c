using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>The stop in the canyon: the family arrives, and then flies over it in a helicopter.</summary>
public sealed class GrandCanyonGameController : MinigameController
{
    public required GrandCanyonIntroPhase introPhase;
    public required GrandCanyonFlyPhase flyPhase;

    /// <summary>Leads back to the map.</summary>
    public required MapButton mapButton;

    /// <summary>To try the flight without the arrival.</summary>
    public bool showFlyingFirst;

    /// <summary>Everything has been found; only the way back is left.</summary>
    public bool gameEnding { get; private set; }

    public override void StartMinigame()
    {
        base.StartMinigame();
        introPhase.PhaseEnded += StartFlyPhase;
        flyPhase.PhaseEnded += EndGame;
        if (showFlyingFirst)
            StartFlyPhase();
        else
            introPhase.StartPhase();
    }

    public void StartFlyPhase() => flyPhase.StartPhase();

    public void EndGame() => gameEnding = true;

    /// <summary>The helicopter flies back to the map by itself, so nobody else is told.</summary>
    public override void EndMinigame() => mapButton.OnClick();
}
