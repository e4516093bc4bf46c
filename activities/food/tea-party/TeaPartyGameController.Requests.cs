using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>
/// Another way to serve dessert: the guests ask one after the other, each for something else, and eat it at once.
/// <see cref="SetupDessertRequests"/> begins it when the tray is full.
/// </summary>
public sealed partial class TeaPartyGameController
{
    const float NextRequestSeconds = 3;
    const float LastRequestSeconds = 2;

    List<Sprite> dessertSpriteShuffled = [];
    List<TeaPartyCharacter> charactersShuffled = [];
    int requestDessertIndex;

    public static Signal OnSoloEat = new();

    public void SetupDessertRequests()
    {
        foreach (var guest in Characters)
            guest.EndRequest();
        dessertSpriteShuffled =
            ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(ItemSprites.Values.Select(frames => frames[0]).ToList());
        charactersShuffled = ShuffleUtility.Fisher_Yates_CardDeck_Shuffle(Characters.ToList());
        requestDessertIndex = 0;
        RequestNextDessert();
    }

    public void RequestNextDessert()
    {
        if (requestDessertIndex >= Math.Min(dessertSpriteShuffled.Count, charactersShuffled.Count))
        {
            Delay(LastRequestSeconds, CheckForPhaseComplete);
            return;
        }
        charactersShuffled[requestDessertIndex].RequestItem(dessertSpriteShuffled[requestDessertIndex]);
        requestDessertIndex++;
    }

    /// <summary>Gives the guest who asks what is on the plate.</summary>
    public void DessertRequestCompleted(TeaPartyCharacter character)
    {
        character.HasItem = true;
        PlayCharacterGiggleSound(character);
        character.ConsumePlateDelayed(AppetiteSeconds);
        Delay(AppetiteSeconds, OnSoloEat.Raise);
        Delay(NextRequestSeconds, RequestNextDessert);
    }
}
