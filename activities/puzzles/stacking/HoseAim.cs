using System.Numerics;
using Engine;

namespace QUIB.Activities.Stacking;

/// <summary>
/// Aims new blocks at free floor, so that none falls onto what a child has built. In a full room they fall where least lies.
/// </summary>
public sealed class HoseAim
{
    /// <summary>To both sides of a new block, for small fingers and steady towers.</summary>
    const float Air = 0.3f;

    /// <summary>So near may a block fly past another one.</summary>
    const float Margin = 0.15f;

    /// <summary>A block is small in the hose, and grows as it comes out.</summary>
    public const float SizeInHose = 0.6f;

    public const float SecondsToGrow = 0.09f;

    const float Step = 0.25f;
    const int PointsOfAFlight = 16;

    /// <summary>
    /// Parts of the usual speed down. Most blocks have landed before the next one comes; some must go up first, over others.
    /// </summary>
    static readonly float[] PartsOfSpeed = [0.1f, 0.5f, 1, -0.3f, -0.7f];

    /// <summary>Where blocks come out.</summary>
    public required Vector2 Hose;

    /// <summary>The speed with which they do when no place can be reached.</summary>
    public required Vector2 Usual;

    /// <summary>How strongly things fall.</summary>
    public required float Gravity;

    /// <summary>From wall to wall.</summary>
    public required Box Floor;

    /// <summary>
    /// The speed that brings a block of this size to the best place. The farthest comes first: later ones need not fly over it.
    /// </summary>
    public Vector2 SpeedFor(Vector2 size, Box[] others)
    {
        var half = size / 2;
        var (best, lowest) = (Usual, float.PositiveInfinity);
        for (var x = Floor.Min.X + half.X + Air; x <= Floor.Max.X - half.X - Air; x += Step)
        {
            var ground = others.Where(block => IsOver(block, x, half.X)).Select(block => block.Max.Y)
                .Append(Floor.Max.Y).Max();
            if (ground >= lowest || Array.Exists(others, block => block.Max.Y > ground && IsOver(block, x, half.X + Air)))
                continue;
            foreach (var part in PartsOfSpeed)
            {
                if (SpeedTo(new(x, ground), Usual.Y * part, half, others) is not { } speed)
                    continue;
                (best, lowest) = (speed, ground);
                break;
            }
        }
        return best;
    }

    static bool IsOver(Box block, float x, float half) => MathF.Abs(block.Center.X - x) < block.Size.X / 2 + half;

    /// <summary>Nothing when the way there is not free.</summary>
    Vector2? SpeedTo(Vector2 place, float speedUp, Vector2 half, Box[] blocks)
    {
        var height = Hose.Y - place.Y - half.Y;
        if (height <= 0)
            return null;
        var seconds = (MathF.Sqrt(speedUp * speedUp + 2 * Gravity * height) + speedUp) / Gravity;
        var speed = new Vector2((place.X - Hose.X) / seconds, speedUp);
        var last = Hose;
        for (var i = 1; i < PointsOfAFlight; i++)
        {
            var time = seconds * i / PointsOfAFlight;
            var next = Hose + (speed - new Vector2(0, Gravity * time / 2)) * time;
            var reach = half * MathF.Min(1, SizeInHose + (1 - SizeInHose) * time / SecondsToGrow) + new Vector2(Margin);
            var lowest = Vector2.Min(last, next) - reach;
            var passed = new Box(lowest, Vector2.Max(last, next) + reach - lowest);
            if (Array.Exists(blocks, block => block.Max.Y > place.Y && block.Overlaps(passed)))
                return null;
            last = next;
        }
        return speed;
    }
}
