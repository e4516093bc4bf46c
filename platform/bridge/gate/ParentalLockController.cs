using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// The gate before everything that is meant for grown-ups. It asks for a year of birth; for a minute after a right answer it
/// stays open.
/// </summary>
public sealed class ParentalLockController : StandardController
{
    const float SecondsToSupporting = 0.7f;
    const float SecondsOpen = 60;
    const int maxIncorrectAnswers = 3;

    static ParentalLockController? instance;

    int incorrectAnswers;
    bool isConcealing;
    bool isRevealedOneTime;
    bool isOneTimeAnswerSubmitted;

    /// <summary>
    /// The game's clock stands still while the computer sleeps or the app is minimised, so the wall's counts too.
    /// </summary>
    (double Game, DateTime Wall)? lastPass;

    Action? OneTimeSuccessHandler;
    Action? OneTimeFailHandler;

    public Transition? transition;

    /// <summary>Come a little after the panel and go with it.</summary>
    public Transition[] supportingTransitions = [];

    public KeypadQuestionController? questionController;
    public bool revealOnStart;

    /// <summary>Whether <see cref="Completed"/> is raised.</summary>
    public bool dispatchCompletedEvent;

    /// <summary>Shows the gate.</summary>
    public Action? RevealParentalLock;

    /// <summary>From the moment at which it begins to come until it begins to go.</summary>
    public bool IsRevealed { get; private set; }

    bool IsStillOpen => lastPass is { } pass && Game.Time - pass.Game is >= 0 and <= SecondsOpen
        && (DateTime.UtcNow - pass.Wall).TotalSeconds is >= 0 and <= SecondsOpen;

    public event Action? Revealed;

    // Answers outside a one-time check.
    public static Signal CorrectAnswerReceived = new();
    public static Signal IncorrectAnswerReceived = new();

    /// <summary>The gate was cancelled.</summary>
    public static Signal Closed = new();

    /// <summary>The gate has gone.</summary>
    public static Signal Completed = new();

    /// <summary>The last of the wrong answers that are allowed.</summary>
    public static Signal Failed = new();

    protected override void OnCreate()
    {
        if (instance.Exists() && instance != this)
        {
            Enabled = false;
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
        base.OnCreate();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Run(RevealWhenWanted());
        foreach (var piece in supportingTransitions)
            piece.Object.SetActive(true);
    }

    IEnumerator<Wait> RevealWhenWanted()
    {
        yield return Wait.EndOfFrame;
        if (revealOnStart)
            Reveal();
    }

    protected override void StartListening()
    {
        base.StartListening();
        RevealParentalLock += Reveal;
        questionController!.CorrectAnswerReceived += OnCorrectAnswer;
        questionController.IncorrectAnswerReceived += OnIncorrectAnswer;
        transition!.concealCompleted += ConcealComplete;
    }

    protected override void StopListening()
    {
        base.StopListening();
        RevealParentalLock -= Reveal;
        questionController!.CorrectAnswerReceived -= OnCorrectAnswer;
        questionController.IncorrectAnswerReceived -= OnIncorrectAnswer;
        transition!.concealCompleted -= ConcealComplete;
    }

    /// <summary>
    /// Asks once, for one action; either handler may be missing. Right after a pass nobody is asked again. A second request takes
    /// the place of one that is still open.
    /// </summary>
    public void RevealForOneTimeVerification(Action? onSuccessHandler, Action? onFailHandler)
    {
        if (IsStillOpen)
        {
            onSuccessHandler?.Invoke();
            return;
        }
        OneTimeSuccessHandler = onSuccessHandler;
        OneTimeFailHandler = onFailHandler;
        questionController!.answerController!.ClearAnswer();
        isRevealedOneTime = true;
        isOneTimeAnswerSubmitted = false;
        Reveal();
    }

    public void Reveal()
    {
        if (!this.Exists())
            return;
        IsRevealed = true;
        isConcealing = false;
        CancelDelays();
        transition!.Reveal();
        Delay(SecondsToSupporting, RevealSupporting);
        incorrectAnswers = 0;
        Revealed.Raise();
    }

    void RevealSupporting()
    {
        foreach (var piece in supportingTransitions)
            piece.Reveal();
    }

    void ConcealSupporting()
    {
        foreach (var piece in supportingTransitions)
            piece.OrNone()?.Conceal();
    }

    public void Conceal()
    {
        if (!this.Exists())
            return;
        IsRevealed = false;
        isConcealing = true;
        // Nothing that was still to come may happen behind a closed gate: no piece slides in, no answer counts.
        CancelDelay(nameof(RevealSupporting));
        questionController!.answerController!.ClearAnswer();
        if (isRevealedOneTime)
            OneTimeConcealComplete();
        transition!.Conceal();
        ConcealSupporting();
        Delay(transition.transitionTime, ConcealComplete);
    }

    /// <summary>For the cancel button.</summary>
    public void Close()
    {
        if (!IsRevealed)
            return;
        Conceal();
        Closed.Raise();
    }

    /// <summary>Comes by the transition's own word or after its time, whichever is first.</summary>
    void ConcealComplete()
    {
        if (isConcealing && dispatchCompletedEvent)
            Completed.Raise();
        isConcealing = false;
    }

    void OneTimeConcealComplete()
    {
        var answer = isOneTimeAnswerSubmitted ? OneTimeSuccessHandler : OneTimeFailHandler;
        OneTimeSuccessHandler = OneTimeFailHandler = null;
        isRevealedOneTime = false;
        answer?.Invoke();
    }

    void OnCorrectAnswer()
    {
        if (isRevealedOneTime)
            isOneTimeAnswerSubmitted = true;
        else
            CorrectAnswerReceived.Raise();
        lastPass = (Game.Time, DateTime.UtcNow);
        Conceal();
    }

    void OnIncorrectAnswer()
    {
        if (isRevealedOneTime)
            isOneTimeAnswerSubmitted = false;
        else
            IncorrectAnswerReceived.Raise();
        if (++incorrectAnswers < maxIncorrectAnswers)
            return;
        Failed.Raise();
        Conceal();
    }
}
