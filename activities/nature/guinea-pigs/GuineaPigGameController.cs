using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// A day with five guinea pigs: the family comes, hands are washed, whoever is carried onto the table is fed and played with, and
/// in the evening all go to bed. Each of these is a phase, and the end of one starts the next.
/// </summary>
public sealed class GuineaPigGameController : TemplateGame
{
    const float SecondsToFirstPhase = 0.5f;

    public required GuineaPigGamePhase introPhase;
    public required GuineaPigGamePhase washHandPhase;
    public required GuineaPigGameYardPhase yardPhase;
    public required GuineaPigGamePlayPhase playPhase;
    public required GuineaPigGamePhase sleepPhase;

    public override void LoadGame()
    {
        introPhase.PhaseEnded += washHandPhase.StartPhase;
        washHandPhase.PhaseEnded += yardPhase.StartPhase;
        yardPhase.TransitionToPlayPhaseWithGuineaPig += playPhase.StartPhaseWithSelectedGuineaPig;
        yardPhase.TransitionToSleepPhase += sleepPhase.StartPhase;
        playPhase.PhaseEnded += yardPhase.ReturnFromPlayPhase;
        sleepPhase.PhaseEnded += EndGame;
        base.LoadGame();
    }

    public override void StartGame()
    {
        base.StartGame();
        Delay(SecondsToFirstPhase, StartFirstPhase);
    }

    public void StartFirstPhase() => introPhase.StartPhase();

    public override void EndGame() => CelebrateAndEnd();
}
