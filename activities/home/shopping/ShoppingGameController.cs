using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>
/// Shopping with Zorla: the child takes from the shelves what the list asks for, counts it at the register and packs it. This
/// class starts the three phases one after the other, keeps the list, and decides when help comes.
/// </summary>
public sealed partial class ShoppingGameController : TemplateGame
{
    const int WrongTriesUntilHelp = 3;

    readonly EverRarer request = new();

    int phaseIndex;
    ShoppingPhase? activePhase;
    float inactivityTimer;

    /// <summary>A hint shows for the present line.</summary>
    bool hintActive;

    /// <summary>The first line is still to be shown by the tutorial, so hints wait.</summary>
    bool onboardingActive;

    /// <summary>What belongs to the shelves and the cart; hidden at the register.</summary>
    public required SceneObject onboardingCanvas;

    /// <summary>What belongs to the register.</summary>
    public required SceneObject mCheckoutCanvas;

    /// <summary>In the order in which they are played.</summary>
    public required IReadOnlyList<ShoppingPhase> phases;

    public required ShoppingBanner banner;
    public required Image background;

    /// <summary>Seconds without a touch until help comes.</summary>
    public float inactivityThreshold = 7;

    /// <summary>Notices that nobody is there, or that somebody does not know how to go on.</summary>
    public required IdleClock idleClock;

    /// <summary>Whether time without a touch counts.</summary>
    public bool TrackInactivity { get; set; }

    /// <summary>The child holds something.</summary>
    public bool Interacting { get; set; }

    /// <summary>Wrong tries since the last right one.</summary>
    public int IncorrectInputCount { get; set; }

    public ShoppingGameLevel CurrentLevel { get; private set; } = new();

    public static Signal<ShoppingPhaseType> OnPhaseTransition = new();

    /// <summary>The child knows how this phase goes.</summary>
    public static Signal<ShoppingPhaseType> Onboarded = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var phase in phases)
            phase.Initialize();
        ShoppingCollectPhase.CharactersLeft += StartCheckout;
        ShoppingCollectPhase.ShowBanner += ShowFirstChallenge;
        HintButtonController.hintClicked += OnHintButtonClicked;
        ShoppingItemController.Tapped += CountAloud;
        ItemShelfController.Tapped += HandleTapped;
        ShoppingBanner.Tapped += PlayRemainingItemAudio;
        idleClock.Idled += AskAgain;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        HintButtonController.hintClicked -= OnHintButtonClicked;
        ShoppingItemController.Tapped -= CountAloud;
        ItemShelfController.Tapped -= HandleTapped;
        ShoppingBanner.Tapped -= PlayRemainingItemAudio;
    }

    public override void StartGame()
    {
        Log.Info("[ShoppingGameController] StartGame");
        if (CurrentLevel.challenges.Count == 0)
        {
            EndWithout("goods to buy");
            return;
        }
        base.StartGame();
        BeginPhase();
        EnableHintButton();
    }

    public override void EndGame()
    {
        Log.Info("[ShoppingGameController] EndGame");
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.MrGribble);
    }

    /// <summary>The child has found out how the present phase goes.</summary>
    public void CompleteOnboarding()
    {
        if (activePhase == null)
            return;
        activePhase.CompleteOnboarding();
        Onboarded.Raise(activePhase.Type);
    }

    void BeginPhase()
    {
        activePhase = phases[phaseIndex];
        activePhase.StartPhase();
        if (activePhase.Type == ShoppingPhaseType.Basket)
            ShowBasketPictures();
        OnPhaseTransition.Raise(activePhase.Type);
    }

    void StartNextPhase(float delay)
    {
        activePhase?.EndPhase();
        if (phaseIndex >= phases.Count - 1)
            return;
        // A finger may still hold something that is put away with the phase.
        TrackInactivity = Interacting = false;
        Run(EnableNextPhase(delay));
    }

    IEnumerator<Wait> EnableNextPhase(float delay)
    {
        yield return Wait.Seconds(delay);
        phaseIndex++;
        BeginPhase();
    }

    // Help

    protected override void OnFrame()
    {
        if (activePhase == null)
            return;
        if (Input.IsTouched)
            request.Restart();
        // Whoever touches something wants to see the shop again; the tutorial comes back if nothing follows.
        if (Input.IsTouched && activePhase.Onboarding is { } tutorial && tutorial.IsOnboardingRunning())
        {
            activePhase.EndOnboarding();
            TrackInactivity = true;
        }
        inactivityTimer = TrackInactivity && !Input.IsTouched ? inactivityTimer + Game.StepSeconds : 0;
        if (inactivityTimer < inactivityThreshold)
            return;
        inactivityTimer = 0;
        if (activePhase.AllowHints)
            ShowHint();
        else if (!Interacting)
            ShowTutorial();
    }

    void AskAgain()
    {
        if (activePhase == null || !request.Comes())
            return;
        if (checkoutAcceptingAnswers)
            AskHowMany(CurrentLevel.challenges[checkoutChallengeIndex]);
        else if (activePhase.Type == ShoppingPhaseType.Shopping)
            PlayRemainingItemAudio();
        else if (activePhase is ShoppingBagPhase { IsWaiting: true } packing)
            packing.Explain();
    }

    void ShowTutorial()
    {
        if (activePhase is not { Onboarded: false, Onboarding: { } tutorial } || tutorial.IsOnboardingRunning())
            return;
        TrackInactivity = false;
        IncorrectInputCount = 0;
        activePhase.StartOnboarding();
        HideContainerHint();
    }

    void Help()
    {
        if (onboardingActive)
            ShowTutorial();
        else
            ShowHint();
    }

    public override void ShowHint()
    {
        if (onboardingActive || !inCheckout && activePhase is not { AllowHints: true })
            return;
        hintActive = true;
        if (inCheckout)
        {
            if (checkoutChallenge < CurrentLevel.challenges.Count)
                checkoutMachine.ShowHint(CurrentLevel.challenges[checkoutChallenge].amount);
        }
        else if (currentItem != null && currentItem.ID == CurrentChallenge.item.id)
        {
            ShowCartHint();
        }
        else
        {
            ShowContainerHint();
        }
        base.ShowHint();
    }

    void OnHintButtonClicked()
    {
        if (activePhase is not { Type: ShoppingPhaseType.Shopping })
            return;
        Help();
        PlayRemainingItemAudio();
    }

    /// <summary>Unless a right move comes first.</summary>
    void HelpAfterAWhile()
    {
        CancelDelay(nameof(ShowHint));
        Delay(timeTillAutoTutorial, ShowHint);
        hintActive = false;
        IncorrectInputCount = 0;
    }
}
