namespace QUIB.Framework;

/// <summary>
/// One thing that a child has to do: <c>yield return Tutorial.Guide(new GameStep { ... })</c> goes on when it is done. The game tells
/// what the next move is; when and how it is shown is the same everywhere.
/// </summary>
public sealed class GameStep
{
    /// <summary>Left out for what lasts until the next step begins, or the game ends.</summary>
    public Func<bool> IsDone = () => false;

    /// <summary>Nothing while the child can only look on. The hand goes as soon as this answers with another move.</summary>
    public required Func<Way?> NextMove;

    /// <summary>Says what to do. It is not called while somebody speaks.</summary>
    public Action? Say;

    /// <summary>How long nobody touches anything before help comes.</summary>
    public float SecondsToHelp = 7;

    /// <summary>For what is new to the child: the first move is shown so soon, unless the child tries it first.</summary>
    public float? SecondsToLesson;
}
