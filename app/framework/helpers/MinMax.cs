using Engine;

namespace QUIB.Framework;

/// <summary>The limits of a number that is drawn by chance.</summary>
public sealed record MinMax(float Minimum, float Maximum)
{
    public float Draw() => Between(Minimum, Maximum);

    public static float Between(float least, float most) => least + (most - least) * Game.Chance.NextSingle();
}
