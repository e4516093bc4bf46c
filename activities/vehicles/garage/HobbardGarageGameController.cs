using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// Tells one story in phases: the car has broken down, the tow truck fetches it, it is repaired and washed, and the family rides
/// away in it.
/// </summary>
public sealed class HobbardGarageGameController : TemplateGame
{
    const float SecondsToBegin = 1;
    const float SecondsToHandOver = 1;
    const float FadeSeconds = 0.4f;

    Routine? story;
    HobbardGaragePhase? current;

    public required HobbardGarageSoundBank Sounds;

    /// <summary>In the order of the story.</summary>
    public required IReadOnlyList<HobbardGaragePhase> gamePhases;

    public override void StartGame()
    {
        base.StartGame();
        Delay(SecondsToBegin, Begin);
    }

    /// <summary>The story goes on from here.</summary>
    public void StartPhase(HobbardGaragePhase.Phases phase)
    {
        story?.Stop();
        current?.StopRoutines();
        story = Run(TellFrom(phase));
    }

    void Begin()
    {
        if (gamePhases.Any(phase => !phase.Exists()))
        {
            Log.Error("Hobbard Garage Phase is null. Aborting...");
            return;
        }
        if (gamePhases.DistinctBy(phase => phase.phase).Count() < gamePhases.Count)
        {
            Log.Error("Hobbard Garage Phase Error: Same phase type are set multiple times. "
                + "Only the first instance will be used.");
        }
        Sounds.PlayBackgroundMusic();
        StartPhase(HobbardGaragePhase.Phases.Intro);
    }

    IEnumerator<Wait> TellFrom(HobbardGaragePhase.Phases first)
    {
        foreach (var phase in gamePhases.DistinctBy(phase => phase.phase).Where(phase => phase.phase >= first))
        {
            Show(phase);
            phase.StartPhase();
            yield return Wait.Until(() => !phase.IsUnderWay);
            yield return Wait.Seconds(SecondsToHandOver);
        }
        // The last place stays in view under the celebration.
        Sounds.StopBackgroundMusic();
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.MrGribble);
    }

    void Show(HobbardGaragePhase phase)
    {
        var last = current;
        current = phase;
        if (last == null || last == phase)
            return;
        var curtain = phase.Object.GetOrAdd<CanvasGroup>();
        curtain.Alpha = 0;
        Tween.Alpha(curtain, 1, FadeSeconds).OnComplete(() => last.Object.SetActive(false));
    }
}
