using Engine;

namespace QUIB.Activities.WoodBlock;

public sealed class RandomWoodBlockHole : Component
{
    public required Image holeBackground;

    /// <summary>A faint print of the piece on the ground of its hole.</summary>
    public required Image holeForeground;

    public void SetImageSprites(Sprite backgroundSprite, Sprite foregroundSprite) =>
        (holeBackground.Sprite, holeForeground.Sprite) = (backgroundSprite, foregroundSprite);
}
