/*
 * Answers the signals of the game and its phases with effects and speech. Effects are mostly tied
 * to a signal where their field is made, while speech goes through the handlers that
 * StartListening subscribes. These end in SayAfter, which stops the present sentence and starts
 * another, or in SayNext, which only exchanges the words still waiting. Both share the queue and
 * the routine with Speak, which takes its words from the field one at a time.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Shopping.ShoppingGameController;

namespace QUIB.Activities.Shopping;

/// <summary>
/// What is heard in the shop. Sentences such as "Can you find three apples?" are put together from single words; one voice speaks
/// at a time.
/// </summary>
public sealed class ShoppingGameSoundBank(SceneObject it) : GameSoundBank<ShoppingGameSceneController>(it, "shopping")
{
    const float SecondsUntilGreeting = 1;
    const float SecondsUntilCart = 1.2f;

    /// <summary>Quenby laughs once the number and the name are spoken.</summary>
    const float SecondsUntilLaugh = 1.6f;

    const double ChanceOfPraise = 0.4;

    public readonly AudioSource ShoppingGrab = it.Sound("games/pick-up", OnItemPickUp);
    public readonly AudioSource itemCorrect = it.Sound("shopping/itemCorrect", ProgressBanner);
    public readonly AudioSource itemIncorrect = it.Sound("games/wrong", OnIncorrectCartDrop);
    public readonly AudioSource cashCorrect = it.Sound("shopping/cashCorrect", OnCorrectRegisterEntry);
    public readonly AudioSource quenbyLaugh = it.Sound("shopping/quenbyLaugh", OnCorrectRegisterEntry, SecondsUntilLaugh);
    public readonly AudioSource cashIncorrect = it.Sound("shopping/cashIncorrect", OnIncorrectRegisterEntry);
    public readonly AudioSource puttingItemIntoBag = it.Sound("shopping/puttingItemIntoBag", ShoppingBagPhase.ItemsPlacedInBag);
    public readonly AudioSource key = it.Sound("shopping/key", ShoppingCheckoutButtonController.buttonClicked);
    public readonly AudioSource tap = it.Sound("games/pop", ShoppingItemController.Tapped);
    public readonly AudioSource listTap = it.Sound("games/pop", ShoppingBanner.Tapped);
    public readonly AudioSource shelfTap = it.Sound("games/pop", ItemShelfController.Tapped);
    /// <summary>
    /// Has no signal; PhaseStarted plays it with a delay of its own.
    /// </summary>
    public readonly AudioSource shoppingCartShort = it.Sound("shopping/shoppingCartShort");
    public readonly AudioSource characterLaugh = it.Sound("shopping/characterLaugh");

    /// <summary>Everything that is said, except for laughs.</summary>
    readonly AudioSource voice = it.Child("Voice").Add<AudioSource>();

    /// <summary>
    /// Begins with the word for 1, so number n is at n - 1. A number outside 1 to
    /// ShoppingCheckout.Keys makes the handlers that look it up throw.
    /// </summary>
    readonly SoundClip?[] numbers =
        [.. Enumerable.Range(1, ShoppingCheckout.Keys).Select(number => Resources.Sound($"numbers/{number}"))];
    readonly Variety<SoundClip?> canYouFind = Lines("shopping/canYouFind", "shopping/weNeed");
    readonly SoundClip? shoppingAddToTrolley = Resources.Sound("shopping/shoppingAddToTrolley");
    readonly SoundClip? shoppingAddOne = Resources.Sound("shopping/shoppingAddOne");
    readonly SoundClip? howMany = Resources.Sound("shopping/howMany");
    readonly SoundClip? canYouSee = Resources.Sound("shopping/canYouSee");
    readonly Variety<SoundClip?> VOshopping = Lines("shopping/VOshopping", 3);
    readonly Variety<SoundClip?> encouragementVO = Lines("shopping/encouragementVO", 5);
    readonly SoundClip? giggle = Resources.Sound("shopping/characterLaugh");
    readonly Variety<SoundClip?> completeShoppingPhase = Lines("shopping/completeShoppingPhase", 2);
    readonly Variety<SoundClip?> registerOnboardingVO = Lines("shopping/registerOnboardingVO", 2);
    readonly Variety<SoundClip?> registerTryVO = Lines("shopping/registerTryVO", 3);
    readonly Variety<SoundClip?> registerThanksVO = Lines("shopping/registerThanksVO", 2);
    readonly Variety<SoundClip?> baggingOnboardingVO = Lines("shopping/baggingOnboardingVO", 2);
    readonly Variety<SoundClip?> endOfBagging = Lines("shopping/endOfBagging", 2);
    readonly NowAndThen comfort = new(0, 1);

    /// <summary>What is left of the present sentence, word by word.</summary>
    Queue<SoundClip?> words = [];

    ShoppingPhaseType phase;

    /// <summary>Where everything goes is said with the first line only.</summary>
    bool hasExplained;

    Routine? sentence;

    /// <summary>
    /// Also true during the delay before the first word and until the last word has died away,
    /// because Speak waits for both.
    /// </summary>
    public override bool IsSpeaking => sentence is { IsDone: false };

    protected override void StartListening()
    {
        base.StartListening();
        OnPhaseTransition += PhaseStarted;
        OnShoppingObjectiveRequest += AskToFind;
        OnShoppingHintRequest += Remind;
        OnItemNameRequest += Name;
        OnCorrectCartDrop += Praise;
        ShoppingPhaseDone += SendToRegister;
        OnRegisterChallengeAudioRequest += AskHowMany;
        OnItemAudioRequest += SayNumberAndName;
        OnIncorrectRegisterEntry += Comfort;
        OnNumberVO += Count;
        ShoppingCountPhase.CharacterStartsLeaving += SayGoodbye;
        ShoppingBagPhase.StartOnboardingVO += ExplainPacking;
        ShoppingBagPhase.EncouragementVO += LaughSoon;
        ShoppingBagPhase.OnAllItemsBagged += Thank;
    }

    protected override void OnActivityComplete()
    {
        base.OnActivityComplete();
        ambience?.Stop();
    }

    void PhaseStarted(ShoppingPhaseType phase)
    {
        // Kept for Count, which waits for a chime except at the register. The basket needs no
        // branch below, as its explanation comes with StartOnboardingVO.
        this.phase = phase;
        if (phase == ShoppingPhaseType.Shopping)
        {
            SayAfter(SecondsUntilGreeting, VOshopping.Next());
            // Runs on its own source, so it may sound together with the greeting, which begins 0.2
            // seconds earlier.
            shoppingCartShort.PlayDelayed(SecondsUntilCart);
        }
        else if (phase == ShoppingPhaseType.CashRegister)
        {
            SayNext(registerOnboardingVO.Next());
        }
    }

    // In the shop

    void AskToFind(int amount, SoundClip name)
    {
        // The first request for three is "can you find", numbers[2], the name and
        // shoppingAddToTrolley; later ones pass null at the end, which Speak leaves out.
        var explanation = hasExplained ? null : amount == 1 ? shoppingAddOne : shoppingAddToTrolley;
        SayNext(canYouFind.Next(), numbers[amount - 1], name, explanation);
        hasExplained = true;
    }

    void Remind(int amount, SoundClip name)
    {
        // A reminder is dropped rather than queued while something is being said, and it never
        // carries the explanation.
        if (!IsSpeaking)
            Say(canYouFind.Next(), numbers[amount - 1], name);
    }

    void Name(SoundClip name)
    {
        if (!IsSpeaking)
            Say(name);
    }

    /// <summary>Follows the number, which is always said.</summary>
    void Praise()
    {
        // Four in ten right drops are praised: about 13 in 100 with the giggle, 27 with an
        // encouragement. The number has to be started before this, because SayAfter would throw
        // away praise that is still waiting.
        if (Game.Chance.NextDouble() < ChanceOfPraise)
            SayNext(Game.Chance.Next(3) == 0 ? giggle : encouragementVO.Next());
    }

    /// <summary>Once it is said how many were packed.</summary>
    void LaughSoon() => Delay(SecondsUntilLaugh, LaughSometimes);

    void LaughSometimes()
    {
        // Checked only after the delay, so speech that has begun meanwhile keeps her quiet.
        // Otherwise she laughs every second time on average.
        if (!IsSpeaking && Game.Chance.Next(2) == 0)
            characterLaugh.Play();
    }

    void SendToRegister() => SayNext(completeShoppingPhase.Next());

    // At the register

    void AskHowMany(SoundClip name) => SayNext(howMany, name, canYouSee);

    void SayNumberAndName(int amount, SoundClip name) => SayAfter(ChimeSeconds, numbers[amount - 1], name);

    /// <summary>The cart chimes first. At the register the number itself answers the finger.</summary>
    void Count(int number) => SayAfter(phase == ShoppingPhaseType.CashRegister ? 0 : ChimeSeconds, numbers[number - 1]);

    void Comfort()
    {
        // The wrong number has its sound from cashIncorrect in any case; only the spoken comfort
        // is left to chance.
        if (comfort.Comes())
            SayNext(registerTryVO.Next());
    }

    void SayGoodbye() => SayAfter(SecondsUntilGreeting, registerThanksVO.Next());

    // At the basket

    void ExplainPacking() => Say(baggingOnboardingVO.Next());

    void Thank() => Say(endOfBagging.Next());

    // Speaking

    void Say(params SoundClip?[] words) => SayAfter(0, words);

    /// <summary>Lets the present word come to its end, also one that waits for its chime.</summary>
    void SayNext(params SoundClip?[] words)
    {
        // Replaces the waiting words and does not add to them. If praise comes during "can you
        // find", the number and the name are no longer said, and of two calls during one word only
        // the second is heard.
        if (IsSpeaking)
            this.words = new(words);
        else
            Say(words);
    }

    /// <summary>The word before is heard until then: quick hands are counted aloud, too.</summary>
    void SayAfter(float seconds, params SoundClip?[] words)
    {
        sentence?.Stop();
        // Has to be filled before Run, because Speak begins by taking a word from it.
        this.words = new(words);
        sentence = Run(Speak(seconds));
    }

    IEnumerator<Wait> Speak(float delay)
    {
        // The delay applies once, before the first word, as each round sets it to 0. The queue is
        // asked again only after a word has ended, so words that SayNext brings during the last
        // one are still spoken.
        for (; words.TryDequeue(out var word); delay = 0)
        {
            if (delay > 0)
                yield return Wait.Seconds(delay);
            // Words left out on purpose and recordings that were not found are passed over without
            // a pause.
            if (word == null)
                continue;
            voice.Clip = word;
            voice.Play();
            // Each word ends with a short silence of its own.
            yield return Wait.Seconds(word.Length);
        }
    }
}
