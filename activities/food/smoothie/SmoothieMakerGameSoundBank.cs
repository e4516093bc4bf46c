using Engine;
using QUIB.Framework;
using static QUIB.Activities.Smoothie.SmoothieMakerGameIngredientPhaseController;
using Decorating = QUIB.Activities.Smoothie.SmoothieMakerGameGlassDecoratingPhase;
using Drinking = QUIB.Activities.Smoothie.SmoothieMakerGameDrinkingPhase;

namespace QUIB.Activities.Smoothie;

/// <summary>What is heard at the booth. Quenby says what to do, the customer has a voice of its own, and only one speaks at a time.</summary>
/// <param name="customer">Whose voice is heard.</param>
public sealed class SmoothieMakerGameSoundBank(SceneObject it, string customer)
    : GameSoundBank<SmoothieMakerGameSceneController>(it, "smoothie")
{
    /// <summary>An encouragement comes at the first of so many things that were added.</summary>
    const int numberBetweenEncouragement = 4;

    const float LaughAfter = 0.5f;

    public readonly AudioSource itemPlacedCorrectly = it.Sound("smoothie/itemPlacedCorrectly",
        play => SmoothieMakerIngredient.CorrectSound += play, play => SmoothieMakerIngredient.CorrectSound -= play);
    public readonly AudioSource pickUp = it.Sound("games/pick-up",
        play => SmoothieMakerIngredient.Touched += play, play => SmoothieMakerIngredient.Touched -= play);
    public readonly AudioSource itemPlacedIncorrectly = it.Sound("games/wrong",
        play => SmoothieMakerIngredient.IncorrectSound += play, play => SmoothieMakerIngredient.IncorrectSound -= play);
    public readonly AudioSource blenderDrop = it.Sound("smoothie/blenderDrop",
        play => BlenderDropSound += play, play => BlenderDropSound -= play, after: 0.4f);
    public readonly AudioSource swooshingIn = it.Sound("smoothie/swooshingIn", play => SwooshingInSound += play, play => SwooshingInSound -= play);
    public readonly AudioSource swooshingOut = it.Sound("smoothie/swooshingOut",
        play => SwooshingOutSound += play, play => SwooshingOutSound -= play);
    public readonly AudioSource pouringIntoBlender = it.Sound("smoothie/pouringIntoBlender",
        play => PouringSound += play, play => PouringSound -= play);
    public readonly AudioSource lidSpawn = it.Sound("smoothie/lidSpawn",
        play => SmoothieMakerBlendingPhase.SpawnLidSound += play, play => SmoothieMakerBlendingPhase.SpawnLidSound -= play);
    public readonly AudioSource buttonPress = it.Sound("smoothie/buttonPress",
        play => SmoothieMakerBlendingPhase.BlendSound += play, play => SmoothieMakerBlendingPhase.BlendSound -= play);
    public readonly AudioSource blendingSound = it.Sound("smoothie/blendingSound",
        play => SmoothieMakerBlendingPhase.BlendSound += play, play => SmoothieMakerBlendingPhase.BlendSound -= play);
    public readonly AudioSource pitcherSpawn = it.Sound("smoothie/pitcherSpawn", ListenToGlassware, StopListeningToGlassware);
    public readonly AudioSource pouringIntoGlass = it.Sound("smoothie/pouringIntoGlass",
        play => SmoothieMakerGamePouringPhase.PouringIntoGlassSound += play,
        play => SmoothieMakerGamePouringPhase.PouringIntoGlassSound -= play, after: 0.35f);
    public readonly AudioSource smoothieShowOff = it.Sound("smoothie/smoothieShowOff",
        play => Decorating.ShowOffSound += play, play => Decorating.ShowOffSound -= play);
    public readonly AudioSource drinking = it.Sound("smoothie/drinking", play => Drinking.DrinkingSound += play, play => Drinking.DrinkingSound -= play);
    public readonly AudioSource slosh = it.Sound("smoothie/slosh",
        play => SmoothieMakerBlender.Poked += play, play => SmoothieMakerBlender.Poked -= play);
    public readonly AudioSource okButton = it.Sound("games/right", ListenToOkButtons, StopListeningToOkButtons);

    public readonly AudioSource CharacterBurp = it.Sound($"smoothie/{customer}Burp",
        play => SmoothieMakerCharacterAnimations.ChracterBurp += play, play => SmoothieMakerCharacterAnimations.ChracterBurp -= play);
    public readonly AudioSource CharacterLaugh = it.Sound($"smoothie/{customer}Laugh",
        play => SmoothieMakerCharacterAnimations.CharacterLaugh += play, play => SmoothieMakerCharacterAnimations.CharacterLaugh -= play, LaughAfter);
    public readonly AudioSource QuenbyLaugh = it.Sound("smoothie/QuenbyLaugh",
        play => SmoothieMakerCharacterAnimations.CharacterLaugh += play, play => SmoothieMakerCharacterAnimations.CharacterLaugh -= play, LaughAfter * 2);
    public readonly AudioSource CharacterGiggle = it.Sound($"smoothie/{customer}Giggle",
        play => SmoothieMakerCharacterAnimations.Tickled += play, play => SmoothieMakerCharacterAnimations.Tickled -= play);
    public readonly AudioSource QuenbyGiggle = it.Sound("smoothie/QuenbyGiggle",
        play => SmoothieMakerQuenby.Tickled += play, play => SmoothieMakerQuenby.Tickled -= play);

    /// <summary>The names of things that a child taps.</summary>
    readonly AudioSource names = it.Child("Names").Add<AudioSource>();

    readonly AudioSource IntroCharacterVO = it.Sound($"smoothie/{customer}Hello");
    readonly AudioSource blenderIsLoudVO = it.Sound($"smoothie/{customer}Loud");
    readonly AudioSource PourVO = it.Sound("smoothie/VOpour1");
    readonly AudioSource DragAndServeSmoothieVO = it.Sound($"smoothie/{customer}Serve");
    readonly AudioSource OopsVO = it.Sound($"smoothie/{customer}Oops");
    readonly Variety<AudioSource> IngredientPhaseOnboardingVO = Ways(it, "VOfood1", "VOfood2");
    readonly Variety<AudioSource> IngredientPhaseEncouragementVO =
        Ways(it, customer + "Yum1", customer + "Yum2", customer + "Yum3", "VOwell1", "VOwell2");
    readonly Variety<AudioSource> PourJuiceVO = Ways(it, "VOjuice1", "VOjuice2");
    readonly Variety<AudioSource> PlaceBlenderLidVO = Ways(it, "VOlid1", "VOlid2");
    readonly Variety<AudioSource> QuenbyWillBlendNowVO = Ways(it, "VOblend1", "VOblend2");
    readonly Variety<AudioSource> DragItemsToDecorateVO = Ways(it, "VOdecorate1", "VOdecorate2");
    readonly Variety<AudioSource> DecorationEncouragementVO = Ways(it, customer + "Pretty1", customer + "Yum2", "VOwell1");
    readonly Variety<AudioSource> ComplementSmoothieVO = Ways(it, customer + "Pretty1", customer + "Pretty2");

    int numberOfEncouragements;

    bool IsSpeaking => _currentVoiceOverSource.OrNone() is { IsPlaying: true };

    protected override void StartListening()
    {
        base.StartListening();
        SmoothieMakerIngredient.Tapped += SayName;
        SmoothieMakerGameIntroPhase.CharacterStartsWalk += Greet;
        AddIngredientVO += AskForFood;
        IngredientsAddedVO += EncourageCook;
        CharacterCelebrate += Giggle;
        OkButtonPushedSound += AskForDrink;
        SmoothieMakerBlendingPhase.SpawnLidSound += AskForLid;
        SmoothieMakerBlendingPhase.WillStartToBlendVO += AnnounceBlending;
        SmoothieMakerBlendingPhase.BlenderIsLoudVO += MarvelAtNoise;
        SmoothieMakerGamePouringPhase.PitcherSpawnSound += AskToPour;
        Decorating.CharacterStartWalk += AskForDecoration;
        Decorating.DecorationAdded += EncourageDecorator;
        Decorating.ShowOffVO += Compliment;
        Drinking.DragAndServeVO += AskToServe;
        SmoothieMakerCharacterAnimations.ChracterBurp += Apologise;
    }

    protected override void StopListening()
    {
        base.StopListening();
        SmoothieMakerIngredient.Tapped -= SayName;
        SmoothieMakerGameIntroPhase.CharacterStartsWalk -= Greet;
        AddIngredientVO -= AskForFood;
        IngredientsAddedVO -= EncourageCook;
        CharacterCelebrate -= Giggle;
        OkButtonPushedSound -= AskForDrink;
        SmoothieMakerBlendingPhase.SpawnLidSound -= AskForLid;
        SmoothieMakerBlendingPhase.WillStartToBlendVO -= AnnounceBlending;
        SmoothieMakerBlendingPhase.BlenderIsLoudVO -= MarvelAtNoise;
        SmoothieMakerGamePouringPhase.PitcherSpawnSound -= AskToPour;
        Decorating.CharacterStartWalk -= AskForDecoration;
        Decorating.DecorationAdded -= EncourageDecorator;
        Decorating.ShowOffVO -= Compliment;
        Drinking.DragAndServeVO -= AskToServe;
        SmoothieMakerCharacterAnimations.ChracterBurp -= Apologise;
    }

    /// <summary>The customer says it all.</summary>
    protected override void GameStarted()
    {
    }

    void Greet() => PlayVoiceOver(IntroCharacterVO);

    void AskForFood() => PlayVoiceOver(IngredientPhaseOnboardingVO.Next());

    void EncourageCook() => PlayEncouragementVO(IngredientPhaseEncouragementVO);

    void AskForDrink() => PlayVoiceOver(PourJuiceVO.Next());

    void AskForLid() => PlayVoiceOver(PlaceBlenderLidVO.Next());

    void AnnounceBlending() => PlayVoiceOver(QuenbyWillBlendNowVO.Next());

    void MarvelAtNoise() => PlayVoiceOver(blenderIsLoudVO);

    void AskToPour() => PlayVoiceOver(PourVO);

    void AskForDecoration()
    {
        numberOfEncouragements = 0;
        PlayVoiceOver(DragItemsToDecorateVO.Next());
    }

    void EncourageDecorator() => PlayEncouragementVO(DecorationEncouragementVO);

    /// <summary>Cuts an encouragement only now and then.</summary>
    void Compliment()
    {
        if (!IsSpeaking || Random.Shared.Next(10) >= 8)
            PlayVoiceOver(ComplementSmoothieVO.Next());
    }

    void AskToServe() => PlayVoiceOver(DragAndServeSmoothieVO);

    void Apologise()
    {
        StopVoiceOver();
        OopsVO.PlayDelayed(LaughAfter);
    }

    void PlayEncouragementVO(Variety<AudioSource> encouragements)
    {
        if (numberOfEncouragements++ % numberBetweenEncouragement == 0)
            PlayVoiceOver(encouragements.Next());
    }

    /// <summary>Nobody laughs while speaking.</summary>
    void Giggle()
    {
        if (!IsSpeaking)
            CharacterGiggle.Play();
    }

    void SayName(string name)
    {
        if (!Resources.HasSound("names/" + name))
            return;
        names.Clip = Resources.Sound("names/" + name);
        PlayVoiceOver(names);
    }

    static Variety<AudioSource> Ways(SceneObject it, params string[] lines) => new([.. lines.Select(line => it.Sound("smoothie/" + line))]);

    static void ListenToGlassware(Action play)
    {
        SmoothieMakerGamePouringPhase.PitcherSpawnSound += play;
        Drinking.DrinkSpawnSound += play;
    }

    static void StopListeningToGlassware(Action play)
    {
        SmoothieMakerGamePouringPhase.PitcherSpawnSound -= play;
        Drinking.DrinkSpawnSound -= play;
    }

    static void ListenToOkButtons(Action play)
    {
        OkButtonPushedSound += play;
        Decorating.OkButtonPushedSound += play;
    }

    static void StopListeningToOkButtons(Action play)
    {
        OkButtonPushedSound -= play;
        Decorating.OkButtonPushedSound -= play;
    }
}
