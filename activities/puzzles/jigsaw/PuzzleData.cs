using System.Numerics;
using Engine;

namespace QUIB.Activities.Jigsaw;

/// <summary>What one piece of a cut shows: the shape, and where the picture lies behind it.</summary>
public sealed class PuzzleData(float x, float y, Sprite? mask, Sprite? outline)
{
    public Vector2 GetPos() => new(x, y);

    public Sprite? GetMask() => mask;

    public Sprite? GetOutline() => outline;
}
