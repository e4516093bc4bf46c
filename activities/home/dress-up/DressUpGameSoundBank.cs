using Engine;
using QUIB.Framework;
using static QUIB.Activities.DressUp.DressUpGameController;

namespace QUIB.Activities.DressUp;

/// <summary>What is heard while somebody is dressed: they speak themselves, and garments have sounds of their own.</summary>
public sealed class DressUpGameSoundBank(SceneObject it) : GameSoundBank<DressUpGameSceneController>(it, "dressup")
{
    /// <summary>Garments that were dropped somewhere before there is praise.</summary>
    const int MovesBeforePraise = 10;

    /// <summary>The slipping over comes first.</summary>
    const float GarmentDelay = 0.25f;

    public readonly AudioSource laundryBasket =
        it.Sound("dressup/laundryBasket", play => laundryBasketUsed += play, play => laundryBasketUsed -= play);
    public readonly AudioSource inventoryRefresh =
        it.Sound("dressup/inventoryRefresh", play => inventoryItemRefreshed += play, play => inventoryItemRefreshed -= play);
    public readonly AudioSource wiggle = it.Sound("dressup/wiggle", play => GarmentTapped += play, play => GarmentTapped -= play);
    public readonly AudioSource putOnClothing = it.Sound("dressup/putOnClothing");

    /// <summary>Says what the last garment says.</summary>
    readonly AudioSource garment = it.Child("Garment").Add<AudioSource>();

    readonly Variety<AudioSource> pickupClothing = new(it.Sounds("dressup/pickupClothing0", 3));
    readonly Variety<AudioSource> dropClothing = new(it.Sounds("dressup/dropClothing0", 3));
    readonly NowAndThen explanation = new(0, 2);

    string who = "";
    Variety<AudioSource> feedback = new();
    Variety<AudioSource> more = new();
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
        CharacterTickled += Giggle;
        Forgotten += AskForMore;
    }

    protected override void StopListening()
    {
        base.StopListening();
        characterLoaded -= CharacterLoaded;
        clothingDragBegins -= ClothingDragBegins;
        clothingDragEnds -= ClothingDragEnds;
        inventorySnapBackEnds -= ClothingSnapEnds;
        characterSnapBackEnds -= ClothingSnapEnds;
        DressUpGameClothesPosition.clothingAttachedToCharacter -= ClothesAttachedToCharacter;
        Missed -= Explain;
        CharacterTickled -= Giggle;
        Forgotten -= AskForMore;
    }

    protected override void GameStarted() => Say("Intro");

    void CharacterLoaded(DressUpCharacterType type)
    {
        who = type.ToString();
        if (!Resources.HasSound($"dressup/{who}Intro"))
            return;
        feedback = new(Object.Sounds($"dressup/{who}Feedback0", 4));
        more = new(Object.Sounds($"dressup/{who}More", 2));
    }

    void ClothingDragBegins() => pickupClothing.Next()!.Play();

    void ClothingDragEnds()
    {
        if (timesMoved++ < MovesBeforePraise)
            return;
        timesMoved = 0;
        Say(feedback.Next());
    }

    void ClothingSnapEnds() => dropClothing.Next()!.Play();

    void ClothesAttachedToCharacter(DressUpClothingData piece)
    {
        putOnClothing.Play();
        if (piece.skin == null || !Resources.HasSound("dressup/" + piece.skin))
            return;
        garment.Clip = Resources.Sound("dressup/" + piece.skin);
        garment.PlayDelayed(GarmentDelay);
    }

    /// <summary>Where it belongs; not each time.</summary>
    void Explain(DressUpClothesType type)
    {
        if (!IsSpeaking && explanation.Comes())
            Say(type switch { DressUpClothesType.hat => "Hat", DressUpClothesType.torso => "Torso", _ => "Shoe" });
    }

    void Giggle()
    {
        if (!IsSpeaking)
            Say("Giggle");
    }

    void AskForMore() => Say(more.Next());

    /// <summary>Those who have no voice here are silent.</summary>
    void Say(string line)
    {
        var sound = $"dressup/{who}{line}";
        if (Resources.HasSound(sound))
            Say(Object.FindChild(who + line)?.Get<AudioSource>() ?? Object.Sound(sound));
    }

    void Say(AudioSource? line)
    {
        if (line != null)
            PlayVoiceOver(line);
    }
}
