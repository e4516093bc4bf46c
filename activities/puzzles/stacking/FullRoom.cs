using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Stacking;

/// <summary>Explains, on the button for new blocks, why none come any more.</summary>
public sealed class FullRoom : Component, IPointerClick
{
    readonly VoiceOverAsset VOFull = new("stacking/VOFull");

    public required StackingBlocksGameController game;

    public void OnPointerClick(PointerData pointer)
    {
        if (!game.IsFull)
            return;
        Wobble.Shake(game.creationHoseGO);
        game.Say(VOFull);
    }
}
