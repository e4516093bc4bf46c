using Engine;

namespace QUIB.Framework;

/// <summary>Shows one of several pictures in the image on its own object.</summary>
public sealed class SetRandomSprite : Component
{
    public Sprite[] Sprites = [];

    protected override void OnStart() => Get<Image>()!.Sprite = Sprites[Game.Chance.Next(Sprites.Length)];
}
