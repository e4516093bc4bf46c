/*
 * Turns the events of the dress-up game into sound effects and speech. StartListening subscribes
 * the handlers, and CharacterLoaded then fills the pools of lines from which greeting, praise,
 * reminders, explanations and laughs are drawn. What the figure says goes through Speak, which
 * passes over an absent line. A garment's own sound has a source of its own and does not wait for
 * the figure to finish.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.DressUp.DressUpGameController;

namespace QUIB.Activities.DressUp;

/// <summary>What is heard while somebody is dressed: they speak themselves, and garments have sounds of their own.</summary>
public sealed class DressUpGameSoundBank(SceneObject it) : GameSoundBank<DressUpGameSceneController>(it, "dressup")
{
    /// <summary>Garments that were dropped somewhere before there is praise.</summary>
    const int MovesBeforePraise = 10;

    /// <summary>The cloth is heard first.</summary>
    const float GarmentDelay = 0.25f;

    public readonly AudioSource laundryBasket = it.Sound("dressup/laundryBasket", laundryBasketUsed);
    public readonly AudioSource inventoryRefresh = it.Sound("dressup/inventoryRefresh", inventoryItemRefreshed);
    public readonly AudioSource pop = it.Sound("games/pop3");
    public readonly AudioSource wiggle = it.Sound("dressup/wiggle");
    public readonly AudioSource putOnClothing = it.Sound("dressup/putOnClothing");

    /// <summary>Says what the last garment says.</summary>
    readonly AudioSource garment = it.Child("Garment").Add<AudioSource>();

    /// <summary>Of whoever is dressed.</summary>
    readonly AudioSource voice = it.Child("Voice").Add<AudioSource>();

    readonly Variety<AudioSource> pickupClothing = new(it.Sounds("dressup/pickupClothing0", 3));
    readonly Variety<AudioSource> dropClothing = new(it.Sounds("dressup/dropClothing0", 3));

    /// <summary>Whoever misses often has heard it, and wants to play.</summary>
    readonly EverRarer explanation = new();

    // Those who have no voice here are silent.
    Variety<SoundClip?> intro = new();
    Variety<SoundClip?> feedback = new();
    Variety<SoundClip?> more = new();
    Variety<SoundClip?> laughs = new();
    readonly Dictionary<DressUpClothesType, Variety<SoundClip?>> explanations = [];

    /// <summary>
    /// Finished drags since the last praise; ClothingDragEnds alone counts it up and resets it.
    /// </summary>
    int timesMoved;

    protected override void StartListening()
    {
        base.StartListening();
        characterLoaded += CharacterLoaded;
        clothingDragBegins += ClothingDragBegins;
        clothingDragEnds += ClothingDragEnds;
        inventorySnapBackEnds += ClothingSnapEnds;
        characterSnapBackEnds += ClothingSnapEnds;
        DressUpGameClothesPosition.clothingAttachedToCharacter += ClothesAttachedToCharacter;
        Missed += Explain;
        GarmentTapped += Wiggle;
        CharacterTickled += Giggle;
        Forgotten += AskForMore;
    }

    protected override void GameStarted() => Speak(intro.Next());

    void CharacterLoaded(DressUpCharacterType who)
    {
        var words = $"dressup/{who}";
        // The first intro line stands for the whole set of recordings. Without it no pool is
        // replaced and explanations gets no entry, so Explain finds nothing to say.
        if (!Resources.HasSound(words + "Intro1"))
            return;
        intro = Lines(words + "Intro", 2);
        feedback = Lines(words + "Feedback", 6);
        more = Lines(words + "More", 3);
        laughs = Lines($"laughs/{who}", 3);
        explanations[DressUpClothesType.hat] = Lines(words + "Hat", 2);
        explanations[DressUpClothesType.torso] = Lines(words + "Torso", 2);
        explanations[DressUpClothesType.shoe] = Lines(words + "Shoe", 2);
    }

    void ClothingDragBegins() => pickupClothing.Next()!.Play();

    void ClothingDragEnds()
    {
        // The value before the increment is compared: drags one to ten only count, and the
        // eleventh sets the counter back to 0 and brings praise.
        if (timesMoved++ < MovesBeforePraise)
            return;
        timesMoved = 0;
        Speak(feedback.Next());
    }

    void ClothingSnapEnds() => dropClothing.Next()!.Play();

    void ClothesAttachedToCharacter(DressUpClothingData piece)
    {
        putOnClothing.Play();
        LetSpeak(piece);
    }

    void Wiggle(DressUpClothingData piece)
    {
        wiggle.Play();
        LetSpeak(piece);
    }

    void LetSpeak(DressUpClothingData piece)
    {
        // Tested before the clip is replaced, so a garment without a skin or a recording leaves
        // the source as it is.
        if (piece.skin == null || !Resources.HasSound("dressup/" + piece.skin))
            return;
        garment.Clip = Resources.Sound("dressup/" + piece.skin);
        garment.PlayDelayed(GarmentDelay);
    }

    /// <summary>Where it belongs.</summary>
    void Explain(DressUpClothesType type)
    {
        // The order of the conditions matters: a miss during speech never reaches
        // explanation.Comes, while one for a type without lines does.
        if (!IsSpeaking && explanation.Comes() && explanations.TryGetValue(type, out var ways))
            Speak(ways.Next());
    }

    void Giggle()
    {
        // A tickle during speech is answered with a pop, so that no second line is started.
        if (IsSpeaking)
            pop.Play();
        else
            Speak(laughs.Next());
    }

    void AskForMore() => Speak(more.Next());

    void Speak(SoundClip? line)
    {
        if (line != null)
            Say(voice, line);
    }
}
