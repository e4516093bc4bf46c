using SkiaSharp;

namespace Engine;

/// <summary>Remembers what the last paintings of a picture touched, so that only so much of the screen is drawn anew.</summary>
sealed class PaintedParts
{
    // As many as fast fingers reach between two frames of a slow machine. What asks for older ones draws all.
    const int Most = 64;

    readonly Queue<(int Change, SKRect Area)> parts = [];

    /// <summary>Notes a change and what it touched; null when that may be all of the picture.</summary>
    public void Add(int change, SKRect? area)
    {
        if (area is not { } part)
        {
            parts.Clear();
            return;
        }
        parts.Enqueue((change, part));
        if (parts.Count > Most)
            parts.Dequeue();
    }

    /// <summary>What all changes after that one touched; null when it may be all.</summary>
    public IEnumerable<SKRect>? Since(int change) =>
        parts.TryPeek(out var oldest) && oldest.Change <= change + 1
            ? parts.Where(part => part.Change > change).Select(part => part.Area)
            : null;
}
