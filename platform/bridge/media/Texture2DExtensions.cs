using System.Numerics;
using Engine;

namespace KVT.VornPlatform.Bridge;

public static class Texture2DExtensions
{
    /// <summary>The whole picture with its pivot at the lower left; the texture remains the caller's.</summary>
    public static Sprite ToSprite(this Texture texture) => new(texture, pivot: Vector2.Zero);
}
