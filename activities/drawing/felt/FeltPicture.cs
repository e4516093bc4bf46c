using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Catches a finger only where there is felt, or nearly: pieces lie close together, and show through each other's gaps.
/// </summary>
public sealed class FeltPicture : Image
{
    /// <summary>How far beside the felt a finger may be, in own units.</summary>
    const float Margin = 22;

    const byte Solid = 128;

    protected override bool Covers(Vector2 point)
    {
        if (!base.Covers(point) || !Sprite.Exists())
            return false;
        for (var x = -Margin; x <= Margin; x += Margin)
        {
            for (var y = -Margin; y <= Margin; y += Margin)
            {
                if (IsFelt(point + new Vector2(x, y)))
                    return true;
            }
        }
        return false;
    }

    bool IsFelt(Vector2 point)
    {
        var (texture, rect) = (Sprite!.Texture, Transform.Rect);
        var place = (point - rect.Min) / rect.Size * new Vector2(texture.Width, texture.Height);
        if (place.X < 0 || place.Y < 0 || place.X >= texture.Width || place.Y >= texture.Height)
            return false;
        return texture.Pixels[((int)place.Y * texture.Width + (int)place.X) * 4 + 3] >= Solid;
    }
}
