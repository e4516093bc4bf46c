using Engine;

namespace QUIB.Activities.Smoothie;

/// <summary>Dresses the booth when it is opened without an activity, to look at it.</summary>
public sealed class SmoothieMakerGameMockData : Component
{
    public required Sprite mainBG;
    public required Sprite mainBooth;
    public required Sprite mainBanner;
    public required Colour backgroundColor;

    public void Dress(SmoothieMakerGameController game)
    {
        (game.mainBG.Sprite, game.mainBooth.Sprite, game.mainBanner.Sprite) = (mainBG, mainBooth, mainBanner);
        game.coloredBG.Colour = backgroundColor;
    }
}
