using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>One page of a book: reads its lines aloud, one after the other, and waits for its next button.</summary>
public class ReadalongPageController : StandardController
{
    const float SecondsWithoutTransition = 0.01f;

    /// <summary>After the last word. A hand that comes earlier teaches children to cut the story off.</summary>
    const float SecondsToHint = 5;

    /// <summary>The page that was shown last.</summary>
    public static ReadalongPageController? activePage;

    /// <summary>A page begins to turn.</summary>
    public static Signal transitioning = new();

    public Transition? transition;
    public ReadalongTextReader[] readers = [];

    /// <summary>The line that is read now; past the last one when all is read.</summary>
    public int readingIndex;

    /// <summary>Between its reveal and its concealment.</summary>
    public bool active;

    public SceneObject? nextButton;

    /// <summary>Shows where to tap to whoever waits at the end of the page.</summary>
    public Tutorial? onboarding;

    public event Action<ReadalongPageController>? concealed;
    public event Action<ReadalongPageController>? revealed;
    public event Action<ReadalongPageController>? nextButtonPressed;

    /// <summary>The last word of the page has been spoken.</summary>
    public event Action? read;

    /// <summary>Somebody reads aloud right now.</summary>
    public static bool IsVoiceHeard =>
        activePage != null && Array.Exists(activePage.readers, reader => reader.audioController is { IsPlaying: true });

    public bool IsReading => active && readingIndex < readers.Length;

    protected override void SetupProps()
    {
        base.SetupProps();
        transition ??= Get<Transition>();
        if (readers.Length == 0)
            readers = [.. Object.FindAll<ReadalongTextReader>(inactive: true)];
    }

    protected override void StartListening()
    {
        base.StartListening();
        foreach (var reader in readers)
            reader.complete += OnReaderComplete;
        if (transition == null)
            return;
        transition.revealCompleted += OnTransitionRevealed;
        transition.concealCompleted += OnPageConcealed;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (activePage == this)
            activePage = null;
    }

    public void Reveal(bool useAnimation)
    {
        SetupProps();
        // Before the page is pictured: it comes in with its words unread.
        foreach (var reader in readers)
            reader.Reset();
        readingIndex = 0;
        // What a quick finger did before it lies there would be laid out anew, or read twice.
        Get<CanvasGroup>()!.BlocksTouch = false;
        LayOut();
        if (useAnimation && !active && transition is PageAnimatorTransition flip)
        {
            flip.PageReveal(useCapture: true);
            transitioning.Raise();
        }
        else
        {
            Delay(transition?.transitionTime ?? SecondsWithoutTransition, OnPageRevealed);
        }
        active = true;
        activePage = this;
    }

    public void Conceal(bool useAnimation)
    {
        StopOnboarding();
        // A page that turns by itself soon was left before.
        CancelDelay(nameof(OnNextButtonPressed));
        nextButton.OrNone()?.SetActive(false);
        if (useAnimation && active && transition is PageAnimatorTransition flip)
        {
            flip.PageConceal(useCapture: true);
            transitioning.Raise();
        }
        else
        {
            Delay(transition?.transitionTime ?? SecondsWithoutTransition, OnPageConcealed);
        }
        PauseReaders();
        active = false;
    }

    public void PauseReaders()
    {
        foreach (var reader in readers)
            reader.StopReading();
    }

    public void ResumeReaders() => StartReader(readingIndex);

    /// <summary>Reads the page from its first word.</summary>
    public void StartPage()
    {
        foreach (var reader in readers)
            reader.Reset();
        readingIndex = 0;
        StartReader(0);
    }

    public void StartReader(int index)
    {
        if (index >= 0 && index < readers.Length)
            readers[index].StartReading();
    }

    public void OnNextButtonPressed() => nextButtonPressed.Raise(this);

    public void StopOnboarding() => onboarding.OrNone()?.End();

    /// <summary>Puts everything in its place, before the page is seen.</summary>
    protected virtual void LayOut() { }

    protected virtual void OnPageRevealed()
    {
        if (activePage == this)
        {
            revealed.Raise(this);
            Get<CanvasGroup>()!.BlocksTouch = true;
            readingIndex = 0;
            StartReader(0);
            if (readers.Length == 0)
                OnRead();
        }
        nextButton.OrNone()?.SetActive(true);
    }

    protected virtual void OnPageConcealed()
    {
        if (activePage != this)
            concealed.Raise(this);
    }

    /// <summary>Nothing is left to be read.</summary>
    protected virtual void OnRead()
    {
        read.Raise();
        // Whoever is read to may stay as long as they like; where something else is to be done, the story waits for it.
        onboarding.OrNone()?.Guide(new() { NextMove = NextMove, SecondsToLesson = SecondsToHint, IsPlay = NextMove() == ReadOn });
    }

    /// <summary>What a hand shows to whoever waits.</summary>
    protected virtual Way? NextMove() => ReadOn;

    Way? ReadOn => nextButton is { IsActive: true } button && !IsReading ? new Way.Tap(button) : null;

    /// <summary>One transition serves all pages: only the one on show answers.</summary>
    void OnTransitionRevealed()
    {
        if (activePage == this)
            OnPageRevealed();
    }

    void OnReaderComplete()
    {
        readingIndex++;
        if (readingIndex < readers.Length)
            StartReader(readingIndex);
        else
            OnRead();
    }
}
