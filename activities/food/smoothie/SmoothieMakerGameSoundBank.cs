/*
 * Ties the game's signals to sounds, in two ways. The public sources are bound to a signal as they
 * are created, while the spoken lines are played by handlers that StartListening attaches. A
 * handler that asks the child for something also stores its lines in request, and AskAgain speaks
 * from there when the controller reports waiting; handlers for a finished task clear it. Food and
 * decorations share one counter of encouragements, so it has to be zeroed between them.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.Smoothie.SmoothieMakerGameIngredientPhaseController;
using Customer = QUIB.Activities.Smoothie.SmoothieMakerCharacterAnimations;
using Decorating = QUIB.Activities.Smoothie.SmoothieMakerGameGlassDecoratingPhase;
using Drinking = QUIB.Activities.Smoothie.SmoothieMakerGameDrinkingPhase;

namespace QUIB.Activities.Smoothie;

/// <summary>What is heard at the booth. Quenby says what to do, each customer has a voice; one speaks at a time.</summary>
/// <param name="customer">Whose voice is heard.</param>
public sealed class SmoothieMakerGameSoundBank(SceneObject it, string customer)
    : GameSoundBank<SmoothieMakerGameSceneController>(it, "smoothie")
{
    /// <summary>An encouragement comes at the first of so many things that were added.</summary>
    const int numberBetweenEncouragement = 4;

    /// <summary>
    /// Counted from the signal: the customer laughs after 0.5 and Quenby after twice that, 1, so
    /// she joins in a little later. The apology for a burp waits 0.5, too.
    /// </summary>
    const float LaughAfter = 0.5f;
    const float StraightFaceChance = 0.03f;

    public readonly AudioSource itemPlacedCorrectly = it.Sound("smoothie/itemPlacedCorrectly",
        SmoothieMakerIngredient.CorrectSound);
    public readonly AudioSource pickUp = it.Sound("games/pick-up", SmoothieMakerIngredient.Touched);
    public readonly AudioSource itemPlacedIncorrectly = it.Sound("games/wrong", SmoothieMakerIngredient.IncorrectSound);
    public readonly AudioSource blenderDrop = it.Sound("smoothie/blenderDrop", BlenderDropSound, after: 0.4f);
    public readonly AudioSource swooshingIn = it.Sound("smoothie/swooshingIn", SwooshingInSound);
    public readonly AudioSource swooshingOut = it.Sound("smoothie/swooshingOut", SwooshingOutSound)
        .PlaysOn(Decorating.SwooshingInSound);
    public readonly AudioSource pouringIntoBlender = it.Sound("smoothie/pouringIntoBlender", PouringSound);
    public readonly AudioSource lidSpawn = it.Sound("smoothie/lidSpawn", SmoothieMakerBlendingPhase.SpawnLidSound);
    public readonly AudioSource buttonPress = it.Sound("smoothie/buttonPress", SmoothieMakerBlendingPhase.BlendSound);
    public readonly AudioSource blendingSound = it.Sound("smoothie/blendingSound", SmoothieMakerBlendingPhase.BlendSound);
    public readonly AudioSource pitcherSpawn = it.Sound("smoothie/pitcherSpawn",
        SmoothieMakerGamePouringPhase.PitcherSpawnSound).PlaysOn(Drinking.DrinkSpawnSound);
    public readonly AudioSource pouringIntoGlass = it.Sound("smoothie/pouringIntoGlass",
        SmoothieMakerGamePouringPhase.PouringIntoGlassSound, after: 0.35f);
    public readonly AudioSource smoothieShowOff = it.Sound("smoothie/smoothieShowOff", Decorating.ShowOffSound);
    public readonly AudioSource drinking = it.Sound("smoothie/drinking", Drinking.DrinkingSound);
    public readonly AudioSource slosh = it.Sound("smoothie/slosh", SmoothieMakerBlender.Poked);
    /// <summary>
    /// The unqualified signal is the ingredient phase's, through the static using; the decorating
    /// phase has its own of the same name. Both play this sound, but in StartListening they lead to
    /// different requests.
    /// </summary>
    public readonly AudioSource okButton = it.Sound("games/right", OkButtonPushedSound)
        .PlaysOn(Decorating.OkButtonPushedSound);

    public readonly AudioSource CharacterBurp = it.Sound($"smoothie/{customer}Burp", Customer.ChracterBurp);
    public readonly AudioSource CharacterLaugh = it.Sound($"smoothie/{customer}Laugh", Customer.CharacterLaugh,
        after: LaughAfter);
    public readonly AudioSource QuenbyLaugh = it.Sound("smoothie/QuenbyLaugh", Customer.CharacterLaugh, after: LaughAfter * 2);
    public readonly AudioSource CharacterGiggle = it.Sound($"smoothie/{customer}Giggle", Customer.Tickled);
    public readonly AudioSource tickled = it.Sound("games/pop3", Customer.Touched).PlaysOn(SmoothieMakerQuenby.Tickled);
    public readonly AudioSource QuenbyGiggle = it.Sound("smoothie/QuenbyGiggle", SmoothieMakerQuenby.Tickled);

    /// <summary>The names of things that a child taps.</summary>
    readonly AudioSource names = it.Child("Names").Add<AudioSource>();

    readonly AudioSource IntroCharacterVO = Mouth(it, customer).Sound($"smoothie/{customer}Hello");
    readonly AudioSource blenderIsLoudVO = Mouth(it, customer).Sound($"smoothie/{customer}Loud");
    readonly AudioSource OopsVO = Mouth(it, customer).Sound($"smoothie/{customer}Oops");
    readonly Variety<AudioSource> IngredientPhaseOnboardingVO = Mouth(it, "Quenby").Ways("smoothie/VOfood", 3);
    /// <summary>
    /// Three lines of the customer and two of Quenby in one variety, so Next picks the speaker
    /// along with the words.
    /// </summary>
    readonly Variety<AudioSource> IngredientPhaseEncouragementVO = new(
        [.. Mouth(it, customer).Sounds($"smoothie/{customer}Yum", 3), .. Mouth(it, "Quenby").Sounds("smoothie/VOwell", 2)]);
    readonly Variety<AudioSource> EnoughVO = Mouth(it, "Quenby").Ways("smoothie/VOenough", 2);
    readonly Variety<AudioSource> PourJuiceVO = Mouth(it, "Quenby").Ways("smoothie/VOjuice", 3);
    readonly Variety<AudioSource> PlaceBlenderLidVO = Mouth(it, "Quenby").Ways("smoothie/VOlid", 3);
    readonly Variety<AudioSource> QuenbyWillBlendNowVO = Mouth(it, "Quenby").Ways("smoothie/VOblend", 2);
    readonly Variety<AudioSource> PourVO = Mouth(it, "Quenby").Ways("smoothie/VOpour", 3);
    readonly Variety<AudioSource> DragItemsToDecorateVO = Mouth(it, "Quenby").Ways("smoothie/VOdecorate", 3);
    readonly Variety<AudioSource> DecorationEncouragementVO = new(Mouth(it, customer).Sound($"smoothie/{customer}Pretty1"),
        Mouth(it, customer).Sound($"smoothie/{customer}Yum2"), Mouth(it, "Quenby").Sound("smoothie/VOwell1"));
    /// <summary>
    /// Quenby speaks these, though the recordings are chosen by customer, so they belong under her
    /// mouth.
    /// </summary>
    readonly Variety<AudioSource> DragAndServeSmoothieVO = new(Mouth(it, "Quenby").Sound($"smoothie/{customer}Serve"),
        Mouth(it, "Quenby").Sound($"smoothie/{customer}Serve2"));
    readonly Variety<AudioSource> ComplementSmoothieVO = Mouth(it, customer).Ways($"smoothie/{customer}Pretty", 2);

    /// <summary>
    /// Counts the things that were added, food first and decorations later, not the encouragements
    /// actually spoken.
    /// </summary>
    int numberOfEncouragements;

    /// <summary>What the child was asked to do last; nothing while there is only something to see.</summary>
    Variety<AudioSource>? request;

    /// <summary>
    /// A request lasts until another replaces it or the child has acted: PitcherSpawnSound asks to
    /// pour, and PouringIntoGlassSound ends that. A new signal that asks for something needs such
    /// an end, or waiting brings up a task that is already done.
    /// </summary>
    protected override void StartListening()
    {
        base.StartListening();
        SmoothieMakerGameController.Waited += AskAgain;
        SmoothieMakerOkButton.Asked += AskWhetherThatWasAll;
        SmoothieMakerIngredient.Tapped += SayName;
        SmoothieMakerGameIntroPhase.CharacterStartsWalk += Greet;
        AddIngredientVO += AskForFood;
        IngredientsAddedVO += EncourageCook;
        CharacterCelebrate += Giggle;
        OkButtonPushedSound += AskForDrink;
        PouringSound += AskNoMore;
        SmoothieMakerBlendingPhase.SpawnLidSound += AskForLid;
        SmoothieMakerBlendingPhase.WillStartToBlendVO += AnnounceBlending;
        SmoothieMakerBlendingPhase.BlenderIsLoudVO += MarvelAtNoise;
        SmoothieMakerGamePouringPhase.PitcherSpawnSound += AskToPour;
        SmoothieMakerGamePouringPhase.PouringIntoGlassSound += AskNoMore;
        Decorating.CharacterStartWalk += AskForDecoration;
        Decorating.DecorationAdded += EncourageDecorator;
        Decorating.OkButtonPushedSound += AskNoMore;
        Decorating.ShowOffVO += Compliment;
        Drinking.DragAndServeVO += AskToServe;
        Drinking.DrinkingSound += AskNoMore;
        Customer.ChracterBurp += Apologise;
    }

    void Ask(Variety<AudioSource> ways)
    {
        request = ways;
        PlayVoiceOver(ways.Next());
    }

    void AskAgain()
    {
        if (request != null)
            PlayVoiceOver(request.Next());
    }

    /// <summary>From now on the hand shows the button, too.</summary>
    void AskWhetherThatWasAll() => request = EnoughVO;

    /// <summary>The child has done it.</summary>
    void AskNoMore() => request = null;

    void Greet() => PlayVoiceOver(IntroCharacterVO);

    void AskForFood() => Ask(IngredientPhaseOnboardingVO);

    void EncourageCook() => PlayEncouragementVO(IngredientPhaseEncouragementVO, Enough);

    void AskForDrink() => Ask(PourJuiceVO);

    void AskForLid() => Ask(PlaceBlenderLidVO);

    void AnnounceBlending()
    {
        // Blending is only watched, so the request for the lid has to go, or waiting would bring
        // it up again.
        request = null;
        PlayVoiceOver(QuenbyWillBlendNowVO.Next());
    }

    void MarvelAtNoise() => PlayVoiceOver(blenderIsLoudVO);

    void AskToPour() => Ask(PourVO);

    void AskForDecoration()
    {
        // The count still holds the food. After five foods, without this reset, the remainders
        // would run 1, 2, 3, 0 and only the fourth decoration would be cheered; from zero the
        // first one is.
        numberOfEncouragements = 0;
        Ask(DragItemsToDecorateVO);
    }

    void EncourageDecorator() => PlayEncouragementVO(DecorationEncouragementVO, 1);

    /// <summary>Cuts an encouragement only now and then.</summary>
    void Compliment()
    {
        // When nobody speaks the compliment is certain and no chance is drawn. Otherwise Next(10)
        // gives 0 to 9 and only 8 and 9 pass, two times out of ten.
        if (!IsSpeaking || Game.Chance.Next(10) >= 8)
            PlayVoiceOver(ComplementSmoothieVO.Next());
    }

    void AskToServe() => Ask(DragAndServeSmoothieVO);

    void Apologise()
    {
        // Ends whatever is being said, so that the customer's apology, 0.5 after the burp, does
        // not talk over it.
        StopVoiceOver();
        OopsVO.PlayDelayed(LaughAfter);
    }

    /// <param name="enough">After so many things the child may be content.</param>
    void PlayEncouragementVO(Variety<AudioSource> encouragements, int enough)
    {
        // The old count is tested and then raised, so the remainder is 0 for the 1st, 5th and 9th
        // thing.
        if (numberOfEncouragements++ % numberBetweenEncouragement == 0)
            PlayVoiceOver(encouragements.Next());
        // Here the count already includes the present thing: a limit of 1 is reached with the
        // first. From then on waiting asks whether that was enough instead of asking for more.
        if (numberOfEncouragements >= enough)
            request = EnoughVO;
    }

    /// <summary>Nobody laughs while speaking, and hardly anybody keeps a straight face.</summary>
    void Giggle()
    {
        // Only the customer's own speech holds the giggle back; Quenby may be talking. NextSingle
        // lies between 0 and 1, so about 97 of 100 celebrations that get this far giggle.
        if (!Speaks(customer) && Game.Chance.NextSingle() > StraightFaceChance)
            CharacterGiggle.Play();
    }

    void SayName(string name)
    {
        // A thing without a recording under look is tapped in silence, and no missing sound is
        // asked for.
        if (Resources.HasSound("look/" + name))
            Name(names, Resources.Sound("look/" + name));
    }
}
