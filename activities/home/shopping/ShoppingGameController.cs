using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shopping;

/// <summary>
/// Shopping with Zorla: the child takes from the shelves what the list asks for, counts it at the register and packs it. This
/// class starts the three phases one after the other, and keeps the list.
/// </summary>
public sealed partial class ShoppingGameController : TemplateGame
{
    const int WrongTriesUntilHelp = 3;

    int phaseIndex;
    ShoppingPhase? activePhase;

    /// <summary>Since the last right move.</summary>
    int mistakes;

    /// <summary>Says what the child has to do now.</summary>
    Action? request;

    /// <summary>What belongs to the shelves and the cart; hidden at the register.</summary>
    public required SceneObject onboardingCanvas;

    /// <summary>What belongs to the register.</summary>
    public required SceneObject mCheckoutCanvas;

    /// <summary>In the order in which they are played.</summary>
    public required IReadOnlyList<ShoppingPhase> phases;

    public required ShoppingBanner banner;
    public required Image background;

    public ShoppingGameLevel CurrentLevel { get; private set; } = new();

    public static Signal<ShoppingPhaseType> OnPhaseTransition = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var phase in phases)
            phase.Initialize();
        ShoppingCollectPhase.CharactersLeft += StartCheckout;
        ShoppingCollectPhase.ShowBanner += ShowFirstChallenge;
        HintButtonController.hintClicked += Ask;
        ShoppingItemController.Tapped += CountAloud;
        ItemShelfController.Tapped += HandleTapped;
        ShoppingBanner.Tapped += PlayRemainingItemAudio;
    }

    public override void StartGame()
    {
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
        CelebrateAndEnd((int)CongratulationsScreen.CharacterType.MrGribble);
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
        Tutorial.End();
        activePhase?.EndPhase();
        if (phaseIndex >= phases.Count - 1)
            return;
        Run(EnableNextPhase(delay));
    }

    IEnumerator<Wait> EnableNextPhase(float delay)
    {
        yield return Wait.Seconds(delay);
        phaseIndex++;
        BeginPhase();
    }

    // Help

    public void Guide(Func<Way?> nextMove, Action say, float? secondsToLesson = null)
    {
        request = say;
        Tutorial.Guide(new GameStep
        {
            NextMove = nextMove, Say = say, SecondsToHelp = timeTillAutoTutorial, SecondsToLesson = secondsToLesson,
        });
    }

    void Ask() => request?.Invoke();

    /// <summary>Something new begins.</summary>
    public void ForgetMistakes() => mistakes = 0;

    /// <summary>For who errs again and again, or only taps.</summary>
    public void CountMistake()
    {
        if (++mistakes >= WrongTriesUntilHelp)
            Tutorial.ShowMove();
    }
}
