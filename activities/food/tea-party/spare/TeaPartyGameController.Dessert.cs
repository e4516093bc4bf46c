namespace QUIB.Activities.TeaParty;

public sealed partial class TeaPartyGameController
{
    /// <summary>What the guest who asks now wants, on the tray.</summary>
    public TeaPartyOption GetRequestedDessert() =>
        Options.Find(option => option.ItemSprite == dessertSpriteShuffled.ElementAtOrDefault(requestDessertIndex - 1))
        ?? Options[0];
}
