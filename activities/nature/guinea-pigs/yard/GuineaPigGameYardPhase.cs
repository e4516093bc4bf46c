/*
 * Runs the yard between two ways out: a guinea pig put on the table leads to play, the bed button
 * to sleep. StartPhase shuts the yard behind interactionStopper, and whichever opening routine it
 * runs, the walk-in or the way back from play, opens it again when its movement ends. A drop on
 * the table sets guineaPigOnTable, and EndPhase reads that field to choose the event it raises.
 * The field stays set during play, because ComeBack needs it to let the same guinea pig jump down.
 * Meanwhile Guide supplies the tutorial with the next move, judged by who has played.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// The guinea pigs live here, each with a mind of its own. The child carries one onto the table to play with it, and comes back
/// as often as it likes; from then on a button leads to bed.
/// </summary>
public sealed class GuineaPigGameYardPhase : GuineaPigGamePhase
{
    const float SunSeconds = 2;
    const float SunsetDepth = 160;
    const float SecondsToLesson = 6;
    const float SecondsToAdmire = 0.75f;

    /// <summary>From then on the hand points to bed.</summary>
    const int VisitsUntilTired = 3;

    /// <summary>
    /// A set, so that playing twice with the same one counts once towards VisitsUntilTired.
    /// </summary>
    readonly HashSet<GuineaPigInYard> played = [];
    readonly VainTaps taps = new();

    public required Table table;
    public required GuineaPigInYard[] guineaPigsInYard;
    public required YardCharacter zorla;
    public required YardCharacter kelto;
    public required JumpOffPath guineaPigJumpOffPath;
    public required SortingManager sortingManager;
    public required SceneObject sun;

    /// <summary>While it is there, fingers reach nothing in the yard.</summary>
    public required SceneObject interactionStopper;

    public required Button sleepButton;

    GuineaPigInYard? guineaPigOnTable;

    /// <summary>Whom the hand would carry.</summary>
    GuineaPigInYard? shown;
    bool returnedFromPlayPhase;

    public event Action? TransitionToSleepPhase;

    public event Action<GuineaPigAnimated.ColorType>? TransitionToPlayPhaseWithGuineaPig;

    protected override void OnCreate()
    {
        table.GuineaPigPlacedOnTable += GuineaPigPlacedOnTable;
        sleepButton.Clicked += OnTransitionToSleepPhase;
        foreach (var guineaPig in guineaPigsInYard)
            guineaPig.Tapped += CountTap;
    }

    protected override void OnFrame()
    {
        // Whoever the hand would carry stands still during onboarding, so that the drag it shows
        // keeps its starting point.
        foreach (var guineaPig in guineaPigsInYard)
            guineaPig.HoldsStill = guineaPig == shown && Tutorial.IsOnboardingRunning();
    }

    public override void StartPhase()
    {
        base.StartPhase();
        DisableInteraction();
        foreach (var guineaPig in guineaPigsInYard)
            guineaPig.StartMoving();
        sleepButton.Object.SetActive(returnedFromPlayPhase);
        sortingManager.enableSorting = true;
        Run(returnedFromPlayPhase ? ComeBack() : CharacterWalksIn());
        zorla.RandomIdleActions();
        kelto.RandomIdleActions();
    }

    public override void EndPhase()
    {
        foreach (var guineaPig in guineaPigsInYard)
            guineaPig.StopMoving();
        sortingManager.enableSorting = false;
        base.EndPhase();
        // Raised last, when roaming and sorting have stopped and the base has ended, so that
        // listeners do not start the next phase on top of a running one.
        if (guineaPigOnTable != null)
            TransitionToPlayPhaseWithGuineaPig.Raise(guineaPigOnTable.GuineaPigColorType);
        else
            TransitionToSleepPhase.Raise();
    }

    /// <summary>
    /// Only after a visit to the table: ComeBack relies on guineaPigOnTable being set.
    /// </summary>
    public void ReturnFromPlayPhase()
    {
        returnedFromPlayPhase = true;
        StartPhase();
    }

    public void OnTransitionToSleepPhase()
    {
        soundBank.PlaySFX(SoundEffect.Confirm);
        DisableInteraction();
        Leave();
    }

    IEnumerator<Wait> CharacterWalksIn()
    {
        Tween.LocalY(sun, sun.Transform.LocalY - SunsetDepth, SunSeconds).Ease(Ease.InOutSine);
        kelto.WalkIn();
        yield return Wait.Seconds(0.5f);
        // With the default walk of 1.25 seconds, the yard opens 1.75 seconds after the start, when
        // Zorla arrives.
        zorla.WalkIn(EnableInteraction);
        soundBank.PlayVO(VoiceOver.PlayWithGuineaPig);
        Guide(SecondsToLesson);
    }

    IEnumerator<Wait> ComeBack()
    {
        guineaPigOnTable!.JumpOffFromTable(guineaPigJumpOffPath, EnableInteraction);
        guineaPigOnTable = null;
        // Until this is false, the table refuses every drop.
        table.guineaPigOnTable = false;
        soundBank.PlayVO(VoiceOver.WellDone);
        Guide();
        // The speech about bed comes while only one has played, and is repeated if that same one
        // visits the table again.
        if (played.Count > 1)
            yield break;
        yield return Wait.Until(() => !soundBank.IsSpeaking);
        soundBank.PlayVO(VoiceOver.PlayOrSleep);
        PressAnimation.SquashAndStretch(sleepButton.Object);
    }

    void Guide(float? secondsToLesson = null) => Tutorial.Guide(new GameStep
    {
        NextMove = NextMove,
        Say = () => soundBank.PlayVO(played.Count < VisitsUntilTired ? VoiceOver.PickUp : VoiceOver.PlayOrSleep),
        SecondsToLesson = secondsToLesson,
    });

    /// <summary>Somebody who has not played yet goes to the table, or whoever is held already.</summary>
    Way? NextMove()
    {
        shown = null;
        if (interactionStopper.ActiveSelf)
            return null;
        shown = Array.Find(guineaPigsInYard, guineaPig => guineaPig.IsHeld);
        // Whoever is held comes first, so even after three visits the hand finishes that drag
        // before it points to bed.
        if (shown == null && played.Count >= VisitsUntilTired)
            return new Way.Tap(sleepButton.Object);
        shown ??= Array.Find(guineaPigsInYard, guineaPig => guineaPig.IsGrounded() && !played.Contains(guineaPig));
        return shown != null ? new Way.Drag(shown.Object, table.Target.Spot!) : null;
    }

    void GuineaPigPlacedOnTable(GuineaPigInYard guineaPig)
    {
        // Shut before the pause of 0.75 seconds, so that neither another guinea pig nor the bed
        // button can be touched during it.
        DisableInteraction();
        taps.Restart();
        guineaPigOnTable = guineaPig;
        played.Add(guineaPig);
        soundBank.PlaySFX(SoundEffect.Confirm);
        soundBank.PlayVO(VoiceOver.NiceChoice);
        Delay(SecondsToAdmire, Leave);
    }

    void CountTap()
    {
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }

    void EnableInteraction() => interactionStopper.SetActive(false);

    void DisableInteraction() => interactionStopper.SetActive(true);
}
