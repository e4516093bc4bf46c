using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>Cuts the picture of a dish into the four that show it being eaten, from whole to nearly gone.</summary>
public static class TeaPartySpriteSheet
{
    const int Length = 1024;
    const int Half = Length / 2;

    /// <summary>In the order in which one reads. Nothing for a picture of any other size.</summary>
    public static List<Sprite> SplitTexturesIntoSheet(Texture? texture) =>
        texture is not { Width: Length, Height: Length }
            ? []
            : [Quarter(texture, 0, Half), Quarter(texture, Half, Half), Quarter(texture, 0, 0), Quarter(texture, Half, 0)];

    static Sprite Quarter(Texture texture, float x, float y) => new(texture, new(x, y, Half, Half));
}
