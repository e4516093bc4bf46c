using Engine;

namespace QUIB.Framework;

/// <summary>Shows one of several pictures in an image.</summary>
public sealed class RandomSprite : Component
{
    public List<Sprite> randomSprites = [];
    public required Image targetImage;

    protected override void OnStart()
    {
        if (randomSprites.Count > 0)
            targetImage.Sprite = randomSprites[Game.Chance.Next(randomSprites.Count)];
    }
}
