using System.Numerics;
using Engine;

namespace QUIB.Activities.Jigsaw;

/// <summary>What one piece of a cut shows: the shape, and where the picture lies behind it.</summary>
public sealed class PuzzleData(float x, float y, Sprite? mask, Sprite? outline)
{
    readonly Vector2 mRectPos = new(x, y);
    readonly Sprite? mMask = mask;
    readonly Sprite? mOutline = outline;

    public Vector2 GetPos() => mRectPos;

    public Sprite? GetMask() => mMask;

    public Sprite? GetOutline() => mOutline;
}
