/*
 * Runs one visit at the table: StartPhase tidies the guinea pig, deals new things and starts the
 * tutorial, and EndPhase tidies up again. Leave is called for the back button, for a guinea pig
 * pushed off the table, and a second after the last thing is used. The first visit differs by a
 * delayed prompt and a lesson time.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// One guinea pig on the table, seen from near. It gets all that lies ready for it, one after the other; then, or when the child
/// wants it, the yard comes back.
/// </summary>
public sealed class GuineaPigGamePlayPhase : GuineaPigGamePhase
{
    const float SecondsToLesson = 5;
    const float SecondsToAdmire = 1;

    readonly VainTaps taps = new();
    bool firstTime = true;

    public required GuineaPigInteractablePanel interactablePanel;
    public required GuineaPigOnTable currentGuineaPig;
    public required Button backButton;

    protected override void OnCreate()
    {
        currentGuineaPig.ThrownOffTableEvent += Leave;
        currentGuineaPig.OnInteractionCompleted += CheckReturnToYardCondition;
        currentGuineaPig.Tapped += CountTap;
        GuineaPigInteractablePanel.Tapped += CountTap;
        backButton.Clicked += BackToYardPhase;
    }

    public void StartPhaseWithSelectedGuineaPig(GuineaPigAnimated.ColorType colorType)
    {
        StartPhase();
        currentGuineaPig.SetColorType(colorType);
    }

    public override void StartPhase()
    {
        base.StartPhase();
        currentGuineaPig.ResetToOriginal();
        // Must come before Tutorial.Guide, because an empty tray, or one left from a finished
        // visit, counts as all used.
        interactablePanel.RandomlyGenerateInteractableObjects();
        if (firstTime)
            Delay(1, PlayOptionVO);
        Tutorial.Guide(new GameStep
        {
            IsDone = interactablePanel.AreAllInteractableObjectsUsed,
            NextMove = () => !currentGuineaPig.IsInAnimationSequence
                && interactablePanel.GetUnusedInteractableObject() is { } item
                ? new Way.Drag(item.Object, currentGuineaPig.Object)
                : null,
            Say = PlayOptionVO,
            SecondsToLesson = firstTime ? SecondsToLesson : null,
        });
        // Cleared last, since the prompt and the lesson time above both read it.
        firstTime = false;
    }

    public override void EndPhase()
    {
        // Ends a reaction that is still running, and its sounds, when the visit is left in the
        // middle of it.
        currentGuineaPig.ResetToOriginal();
        base.EndPhase();
    }

    void PlayOptionVO() => soundBank.PlayVO(VoiceOver.Option);

    void BackToYardPhase()
    {
        soundBank.PlaySFX(SoundEffect.Confirm);
        Leave();
    }

    void CheckReturnToYardCondition()
    {
        if (interactablePanel.AreAllInteractableObjectsUsed())
            Delay(SecondsToAdmire, Leave);
    }

    /// <summary>
    /// Taps on the guinea pig and on the tray's things go into the same count.
    /// </summary>
    void CountTap()
    {
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }
}
