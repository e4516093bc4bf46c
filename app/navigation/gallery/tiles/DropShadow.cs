using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// The shadow of something that stands out from the wall: the higher it stands, the further away lies its shadow.
/// </summary>
public sealed class DropShadow : Image
{
    public Vector2 Distance
    {
        get => Transform.Anchored;
        set => Transform.Anchored = value;
    }
}
