using Engine;

namespace QUIB.Framework;

/// <summary>What read-along books tell the frame around them.</summary>
public static class ReadalongBookEvents
{
    public static Signal bookStarted = new();

    /// <summary>The reader has turned past the last page, and the celebration is over.</summary>
    public static Signal bookCompleted = new();

    /// <summary>Somebody wants to read the book again from its first page.</summary>
    public static Signal bookReplayRequested = new();

    public static void RaiseStarted() => bookStarted.Raise();

    public static void RaiseCompleted() => bookCompleted.Raise();
}
